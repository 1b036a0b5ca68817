import { type BarcodeType, CameraView as Camera } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';

import type { CameraViewProps, CodeKind } from './cameraTypes';

const BAR_CODES: BarcodeType[] = [
  ...([
    'code128',
    'code39',
    'code93',
    'codabar',
    'ean13',
    'ean8',
    'itf14',
    'upc_a',
    'upc_e',
  ] as const),
  ...(['datamatrix', 'pdf417', 'aztec'] as const),
];
const CODES: Record<CodeKind, BarcodeType[]> = { qr: ['qr'], all: ['qr', ...BAR_CODES] };

export function CameraView({
  ref,
  codes = 'qr',
  torch,
  onReady,
  onError,
  onCode,
  ...view
}: CameraViewProps) {
  const camera = useRef<Camera>(null);
  useImperativeHandle(ref, () => ({
    async takePicture() {
      const { uri, width, height } = await camera.current!.takePictureAsync();
      return { uri, width, height };
    },
  }));
  return (
    <Camera
      {...view}
      ref={camera}
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: CODES[codes] }}
      onCameraReady={onReady}
      onMountError={onError}
      onBarcodeScanned={onCode && (({ data }) => onCode(data))}
    />
  );
}

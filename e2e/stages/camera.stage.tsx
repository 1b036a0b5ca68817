import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageCropper } from '@/components/media/ImageCropper';
import { ImageUri } from '@/components/media/ImageUri';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { SignPad, type SignPadHandle } from '../../src/pages/merchant/apply/SignPad';
import { FaceId } from '@/components/pay/FaceId';
import { QRScanner } from '@/components/QRScanner';

import { Buttons, useLog } from './Buttons';

export default function CameraPage() {
  const { log, note } = useLog();
  const [picture, setPicture] = useState('');
  const pad = useRef<SignPadHandle>(null);
  const tell = (...what: unknown[]) => note(JSON.stringify(what));

  const crop = (settings: object) => () =>
    RNImagePicker.launchImageLibrary(async ({ uri }) => {
      const cropped = await ImageCropper.open({ uri, ...settings }).catch(() => 'unreadable');
      if (!cropped || typeof cropped === 'string') return tell('crop', cropped);
      setPicture(cropped.path);
      tell('crop', cropped.width, cropped.height);
    });
  const scan = (options: object) => () =>
    QRScanner.open(
      (text) => tell('read', text),
      options,
      (text) => tell('camera', text),
      (text) => tell('photo', text),
    );
  const actions: Record<string, () => unknown> = {
    扫码: scan({ title: '扫一扫' }),
    扫条码: scan({ isBarCode: true, isPhotoScan: false }),
    人脸: () => FaceId.open({ type: 'face_init' }, ({ msg }) => tell('face', msg)),
    裁头像: crop({ width: 500, height: 500 }),
    裁照片: crop({ maxWidth: 1280, maxHeight: 1280 }),
    重新签名: () => pad.current!.clear(),
    撤销一笔: () => pad.current!.revoke(),
    完成签名: () =>
      pad.current!.save((address) => {
        if (address) setPicture(address);
        tell('sign', typeof address === 'string' ? 'saved' : address);
      }),
  };
  return (
    <View style={styles.page}>
      <HeaderBar centerTitle="相机" leftBar={null} />
      <View style={styles.row}>
        <Buttons actions={actions} />
      </View>
      <Text testID="log">{log.join('')}</Text>
      {picture !== '' && (
        <ImageUri source={{ uri: picture }} resizeMode="contain" style={styles.picture} />
      )}
      <SignPad ref={pad} hasTools style={styles.pad} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 10 },
  picture: { height: 120, backgroundColor: '#dde' },
  pad: { backgroundColor: '#fff' },
});

// Shows the camera's picture, reads codes and takes photos.
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CameraViewProps } from './cameraTypes';
import { readCode } from './readCode';
import { forgive } from '../system/faults';

const PAUSE_BETWEEN_READS = 150;

async function openCamera(facing: CameraViewProps['facing']) {
  return navigator.mediaDevices.getUserMedia({
    audio: false,
    video: {
      facingMode: facing === 'front' ? 'user' : 'environment',
      width: { ideal: 1920 },
      height: { ideal: 1080 },
    },
  });
}

export function CameraView(props: CameraViewProps) {
  const { facing = 'back', zoom = 0, torch = false, codes = 'qr', style } = props;
  const video = useRef<HTMLVideoElement>(null);
  const [stream, setStream] = useState<MediaStream | null>(null);
  const latest = useRef(props);
  latest.current = props;

  useEffect(() => {
    let isGone = false;
    let opened: MediaStream | undefined;
    const close = () => opened?.getTracks().forEach((track) => track.stop());
    async function open() {
      opened = await openCamera(facing);
      if (isGone) return close();
      video.current!.srcObject = opened;
      await video.current!.play();
      setStream(opened);
      latest.current.onReady?.();
    }
    open().catch(() => {
      if (!isGone) latest.current.onError?.();
    });
    return () => {
      isGone = true;
      close();
    };
  }, [facing]);

  useEffect(() => {
    const track = stream?.getVideoTracks()[0];
    if (track) void setLens(track, zoom, torch);
  }, [stream, zoom, torch]);

  const isReading = Boolean(stream && props.onCode);
  useEffect(() => {
    if (!isReading) return;
    let timer: ReturnType<typeof setTimeout>;
    let isGone = false;
    async function read() {
      const { videoWidth: width, videoHeight: height } = video.current!;
      const text = width ? await readCode(video.current!, { width, height }, codes) : '';
      if (isGone) return;
      timer = setTimeout(read, PAUSE_BETWEEN_READS);
      if (text) latest.current.onCode?.(text);
    }
    void read();
    return () => {
      isGone = true;
      clearTimeout(timer);
    };
  }, [isReading, codes]);

  useImperativeHandle(props.ref, () => ({ takePicture: () => takePicture(video.current!) }));

  return (
    <View style={[styles.box, style]} testID={props.testID}>
      <video
        ref={video}
        muted
        playsInline
        style={{
          width: '100%',
          height: '100%',
          objectFit: 'cover',
          // Users expect to see themselves as in a mirror.
          transform: facing === 'front' ? 'scaleX(-1)' : undefined,
        }}
      />
    </View>
  );
}

/** Most cameras of computers have neither zoom nor light. */
async function setLens(track: MediaStreamTrack, zoom: number, torch: boolean) {
  const can = track.getCapabilities?.() as { zoom?: { min: number; max: number }; torch?: boolean };
  const settings: object[] = [];
  if (can?.zoom) settings.push({ zoom: can.zoom.min + zoom * (can.zoom.max - can.zoom.min) });
  if (can?.torch) settings.push({ torch });
  if (settings.length)
    await track.applyConstraints({ advanced: settings }).catch(forgive('camera'));
}

async function takePicture(video: HTMLVideoElement) {
  const { videoWidth: width, videoHeight: height } = video;
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  canvas.getContext('2d')!.drawImage(video, 0, 0);
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', 0.9),
  );
  if (!blob) throw new Error('The camera gave no picture');
  return { uri: URL.createObjectURL(blob), width, height };
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: '#000' } });

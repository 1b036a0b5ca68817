import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/components/icon';
import { VideoPopPlay } from '@/components/video/VideoPopPlay';

import { Buttons, useLog } from './Buttons';

const WIDTH = 360;
const HEIGHT = 640;
const LENGTH = 2000;

/** Records a short video of a sunrise. */
async function film(): Promise<string> {
  const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT });
  const pen = canvas.getContext('2d')!;
  const recorder = new MediaRecorder(canvas.captureStream(25), { mimeType: 'video/webm' });
  const pieces: Blob[] = [];
  recorder.ondataavailable = ({ data }) => pieces.push(data);
  const isDone = new Promise((resolve) => (recorder.onstop = resolve));
  recorder.start();
  const start = performance.now();
  while (performance.now() - start < LENGTH) {
    const share = (performance.now() - start) / LENGTH;
    pen.fillStyle = `hsl(${20 + share * 180}, 70%, ${35 + share * 30}%)`;
    pen.fillRect(0, 0, WIDTH, HEIGHT);
    pen.fillStyle = '#ffd45e';
    pen.beginPath();
    pen.arc(WIDTH / 2, HEIGHT * (0.8 - share / 2), 50, 0, 2 * Math.PI);
    pen.fill();
    pen.fillStyle = '#17517e';
    pen.fillRect(0, HEIGHT * 0.75, WIDTH, HEIGHT);
    await new Promise(requestAnimationFrame);
  }
  recorder.stop();
  await isDone;
  return URL.createObjectURL(new Blob(pieces, { type: 'video/webm' }));
}

export default function Video() {
  const [uri, setUri] = useState('');
  const { log, note } = useLog();
  const actions: Record<string, () => unknown> = {
    拍摄: async () => setUri(await film()),
    播放: () => {
      VideoPopPlay.open({ source: { uri } });
      note(VideoPopPlay.open({ source: { uri } }));
    },
    预览: () =>
      VideoPopPlay.open({
        source: { uri },
        enableDownload: false,
        button: [
          {
            label: (
              <View accessibilityLabel="删除">
                <Icon name="icon-df-destroy" size={18} color="#fff" wrapSize={34} />
              </View>
            ),
            callback() {
              VideoPopPlay.close();
              note('删除');
            },
          },
        ],
      }),
    换片: () => {
      VideoPopPlay.open({ source: { uri } });
      VideoPopPlay.close();
      VideoPopPlay.open({ source: { uri: `${uri}#2` } });
    },
    坏片: () => VideoPopPlay.open({ source: { uri: '/missing.mp4' } }),
  };
  return (
    <View style={styles.buttons}>
      <Buttons actions={actions} />
      <Text testID="log">{`${uri ? '有片' : '无片'} ${log.join('，')}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16 },
});

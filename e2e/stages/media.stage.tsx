import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageSelect, type ImageSelectHandle } from '@/components/media/ImageSelect';
import { ImageUri } from '@/components/media/ImageUri';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { RNImagePicker } from '@/components/media/RNImagePicker';

import { Buttons, useLog } from './Buttons';

const picture = (kind: string, seed: string, size: string) =>
  `${location.origin}/picture/${kind}/${seed}.svg?s=${size}`;

export default function MediaPage() {
  const { log, note } = useLog();
  const [avatar, setAvatar] = useState('');
  const grid = useRef<ImageSelectHandle>(null);
  const card = useRef<View>(null);
  const tell = (...what: unknown[]) => note(JSON.stringify(what));
  const post = picture('post', 'tea', '600-600');
  const photos = [post, picture('shop', 'bakery', '600-400'), picture('banner', 'sea', '750-320')];

  const actions: Record<string, () => unknown> = {
    图库: () => ImageZoomViewer.show(photos, 1, true),
    坏图: () => ImageZoomViewer.show([`${location.origin}/nothing.png`]),
    上传头像: () =>
      RNImagePicker.upload(
        (src) => {
          setAvatar(`${GOD.OSS.ossHost}/${src}`);
          tell('avatar', src);
        },
        { config: { path: 'user' }, fail: (code) => tell('fail', code) },
      ),
    拍照: () => RNImagePicker.launchCamera(({ width, height, type }) => tell(width, height, type)),
    保存卡片: () => RNImagePicker.saveViewShot(card.current, (isSaved) => tell(isSaved)),
    已有图片: () => grid.current!.setList([post]),
    提交图片: () =>
      grid.current!.upload(
        (all) => tell('ok', ...all),
        (none) => tell('fail', none),
      ),
  };
  return (
    <View style={styles.page}>
      <HeaderBar centerTitle="图片" leftBar={null} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <Buttons actions={actions} />
        </View>
        <Text testID="log">{log.join('')}</Text>
        <View ref={card} collapsable={false} style={styles.card}>
          <ImageUri source={{ uri: post }} thumb={100} radius={25} style={styles.avatar} />
          <ImageUri source={{ uri: avatar }} style={styles.avatar} />
          <ImageUri source={{ uri: photos[1] }} auto="width" style={styles.tall} />
          <Text>茶与面包</Text>
        </View>
        <ImageSelect ref={grid} path="community" />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 10, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    backgroundColor: '#fff',
  },
  avatar: { width: 50, height: 50 },
  tall: { height: 50 },
});

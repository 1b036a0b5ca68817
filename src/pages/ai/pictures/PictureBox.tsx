// The field for the user's photo, which the user crops before it is uploaded.
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageCropper } from '@/components/media/ImageCropper';
import { ImageUri } from '@/components/media/ImageUri';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { storedAt, uploadFiles } from '@/components/media/uploadFiles';
import { Touch } from '@/components/Touch';

interface Props {
  /** Called with the address of the uploaded photo. */
  onUploaded(src: string): void;
}

const LONGEST_SIDE = 1280;

/** Returns null if the user cancels, or if the picture cannot be read. */
const crop = (uri: string) =>
  ImageCropper.open({ uri, maxWidth: LONGEST_SIDE, maxHeight: LONGEST_SIDE }).catch(() => null);

export function PictureBox({ onUploaded }: Props) {
  const [picture, setPicture] = useState('');

  const upload = async (uri: string) => {
    const cropped = await crop(uri);
    if (!cropped?.path) {
      GOD.fn.msg('图片裁剪失败', 'warning');
      return;
    }
    const { path, name, type } = cropped;
    const src = storedAt(await uploadFiles({ file: path, name, type }, { path: 'aliai' }));
    if (!src) {
      GOD.fn.msg('lang.system.upload_text1', 'error');
      return;
    }
    setPicture(cropped.path);
    onUploaded(src);
  };

  return (
    <Touch
      accessibilityLabel="点击上传图片"
      onPress={() => RNImagePicker.open(({ uri }) => void upload(uri))}
      style={styles.box}
    >
      {picture ? (
        <ImageUri source={{ uri: picture }} resizeMode="contain" style={styles.picture} />
      ) : (
        <View style={styles.invitation}>
          <Icon name="icon-shangchuan" size={38} color={tint.hint} />
          <Text style={styles.text}>点击上传图片</Text>
          <Text style={styles.hint}>支持图片格式：JPG、PNG，最大5M</Text>
        </View>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  box: { height: 150, borderRadius: 10, overflow: 'hidden', backgroundColor: tint.white },
  picture: { width: '100%', height: '100%' },
  invitation: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6 },
  text: { fontSize: 14, color: tint.soft },
  hint: { fontSize: 12, color: tint.faint },
});

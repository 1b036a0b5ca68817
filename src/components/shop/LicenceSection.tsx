// The photo of a shop's business licence, below a title with a button to hide it.
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { ImageZoomViewer } from '../media/ImageZoomViewer';
import { Touch } from '../Touch';
import { LicencePicture } from './LicencePicture';

interface Props {
  /** Address of the photo; "" shows a drawing instead. */
  picture: string;
  /** Text beside the title while the photo is visible. */
  note: string;
  /** Text below the photo. */
  caption?: string;
}

const FOLDED_NOTE = '（营业执照照片）';

export function LicenceSection({ picture, note, caption }: Props) {
  const [isShow, setIsShow] = useState(true);
  return (
    <View>
      <View style={styles.head}>
        <Text style={styles.title}>
          营业执照
          <Text style={styles.note}>
            {'\u2003\u00a0'}
            {isShow ? note : FOLDED_NOTE}
          </Text>
        </Text>
        <Touch hitSlop={space.near} style={styles.toggle} onPress={() => setIsShow(!isShow)}>
          <Text style={styles.toggleText}>{isShow ? '收起' : '展开'}</Text>
          <Icon name={isShow ? 'icon-top-copy' : 'icon-down'} size={12} color={tint.faint} />
        </Touch>
      </View>
      {isShow && (
        <LicencePicture
          picture={picture}
          caption={caption}
          onPress={picture === '' ? undefined : () => void ImageZoomViewer.show([picture], 0, true)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.apart,
    minHeight: 32,
  },
  title: { flexShrink: 1, fontSize: 15, lineHeight: 22, fontWeight: '600', color: tint.ink },
  note: { fontSize: 12, fontWeight: '400', color: tint.faint },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  toggleText: { fontSize: 13, color: tint.faint },
});

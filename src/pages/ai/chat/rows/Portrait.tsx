import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

interface Props {
  address?: string;
  /** Of the logo that stands in for a missing picture. */
  logoSize: number;
}

export const Portrait = ({ address, logoSize }: Props) =>
  address ? (
    <ImageUri
      source={{ uri: GOD.fn.thumb(address, 100) }}
      style={styles.portrait}
      radius={SIZE / 2}
    />
  ) : (
    <View style={[styles.portrait, styles.empty]}>
      <Icon name="icon-diy-logo" size={logoSize} />
    </View>
  );

const SIZE = 32;

const styles = StyleSheet.create({
  portrait: { width: SIZE, height: SIZE },
  empty: { alignItems: 'center', justifyContent: 'center' },
});

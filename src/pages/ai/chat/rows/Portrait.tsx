import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

interface Props {
  address?: string;
  /** Size of the logo that replaces a missing picture. */
  logoSize: number;
}

export const Portrait = ({ address, logoSize }: Props) =>
  address ? (
    <ImageUri
      source={{ uri: GOD.fn.thumb(address, 100) }}
      style={styles.picture}
      radius={SIZE / 2}
    />
  ) : (
    <View style={styles.logo}>
      <Icon name="icon-diy-logo" size={logoSize} />
    </View>
  );

const SIZE = 32;

const styles = StyleSheet.create({
  picture: { width: SIZE, height: SIZE, backgroundColor: tint.blank },
  logo: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
});

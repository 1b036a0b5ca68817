// Shows a link of the app as a QR code, with the app's logo in the middle.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Icon } from './icon';
import { QrCode } from './QrCode';

interface Props {
  text: string;
  size: number;
  color?: string;
  /** Size of the logo. */
  mark?: number;
  /** Width of the white border around the logo. */
  edge?: number;
}

export const BrandCode = ({ text, size, color = tint.ink, mark = 50, edge = 2 }: Props) => (
  <QrCode value={text} size={size} color={color}>
    <View style={[styles.patch, { padding: edge, borderRadius: Math.max(5, 2 * edge) }]}>
      <Icon name="icon-diy-logo" size={mark} />
    </View>
  </QrCode>
);

const styles = StyleSheet.create({
  patch: { backgroundColor: tint.white },
});

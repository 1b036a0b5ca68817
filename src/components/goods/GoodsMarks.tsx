// Small marks on products: gift, price for members, points.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { fittingPrice } from '../pay/figures';
import { goodsTint } from './goodsTint';

/** Shown on the corner of the product's picture. */
export const GiftMark = ({ size = 34 }: { size?: number }) => (
  <Icon
    name="icon-diy-gift-triangle"
    size={size}
    color={[goodsTint.red, tint.white]}
    style={styles.corner}
  />
);

/** Width left for the price beside the icon, in a grid of two columns. */
const ROOM = 112;

interface MemberPriceProps {
  /** The price; without the membership icon it includes a text such as "会员价". */
  text: string;
  hasIcon?: boolean;
  /** Width of the text in the narrowest window. */
  room?: number;
  style?: StyleProp<ViewStyle>;
}

export const MemberPrice = ({ text, hasIcon, room = ROOM, style }: MemberPriceProps) => (
  <View style={[styles.member, style]}>
    {hasIcon && <Icon name="icon-f-vip" size={16} color={goodsTint.gold} />}
    <Text numberOfLines={1} style={[styles.memberText, fittingPrice(text, 11, room)]}>
      {text}
    </Text>
  </View>
);

export const PointsPill = ({ text }: { text: string }) => (
  <Text numberOfLines={1} style={styles.points}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
  member: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 18,
    paddingHorizontal: 6,
    borderRadius: 9,
    backgroundColor: tint.ink,
  },
  memberText: { flexShrink: 1, lineHeight: 18, color: goodsTint.gold },
  points: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: space.near,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 18,
    color: goodsTint.red,
    backgroundColor: 'rgba(225,75,74,.1)',
  },
});

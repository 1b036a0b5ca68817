// The price of a product, over the whole width of its page.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Icon } from '../icon';
import { fittingPrice } from '../pay/figures';
import { Touch } from '../Touch';
import { MemberPrice } from './GoodsMarks';
import { goodsTint } from './goodsTint';

interface Props {
  price: string;
  /** Shown before the price. */
  sign?: string;
  /** Includes a text such as "会员价"; "" if members pay the same price. */
  memberPrice: string;
  isGift?: boolean;
  /** Two lines of text at the right end. */
  words: readonly [string, string];
  onShare?(): void;
}

export const PriceBand = ({ price, sign, memberPrice, isGift, words, onShare }: Props) => (
  <LinearGradient
    colors={['#f2605c', goodsTint.red, '#d23a3b']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={styles.band}
  >
    <Icon name="icon-diy-logo" size={120} color={tint.white} style={styles.mark} />
    {isGift && (
      <Icon
        name="icon-diy-gift-triangle"
        size={34}
        color={[tint.white, goodsTint.red]}
        style={styles.gift}
      />
    )}
    <View style={[styles.prices, isGift && styles.besideGift]}>
      <Text numberOfLines={1} style={[styles.price, fittingPrice(price, 25, PRICE_ROOM)]}>
        {sign && <Text style={styles.sign}>{sign} </Text>}
        {price}
      </Text>
      {memberPrice !== '' && <MemberPrice text={memberPrice} />}
    </View>
    <Touch accessibilityLabel={onShare && '分享'} style={styles.share} onPress={onShare}>
      <View>
        <Text style={styles.word}>{words[0]}</Text>
        <Text style={styles.word}>{words[1]}</Text>
      </View>
      {onShare && <Icon name="icon-diy-share" size={24} />}
    </Touch>
  </LinearGradient>
);

/** Width left for the price beside the gift mark and the share button. */
const PRICE_ROOM = 140;

const styles = StyleSheet.create({
  band: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    marginTop: -space.near,
    paddingHorizontal: space.edge,
    overflow: 'hidden',
  },
  mark: { position: 'absolute', right: 60, top: -20, opacity: 0.12 },
  gift: { position: 'absolute', top: 0, left: 0 },
  prices: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space.near,
  },
  besideGift: { paddingLeft: space.near },
  price: { maxWidth: '100%', lineHeight: 32, fontWeight: '700', color: tint.white },
  sign: { fontSize: 15 },
  share: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingVertical: space.tight,
    paddingLeft: space.apart,
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    // One colour for all sides: with different ones iOS does not draw the dashes.
    borderColor: 'rgba(255,255,255,.6)',
  },
  word: { textAlign: 'center', fontSize: 12, lineHeight: 16, fontWeight: '600', color: tint.white },
});

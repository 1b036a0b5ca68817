// The bar at the end of a purchase page: the price, the agreement and the button.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Routes } from '@/app/routes';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Touch } from '../Touch';
import { fittingFigures } from './figures';

interface Props {
  /** Shown before the price. */
  name: string;
  price: string;
  /** The text before the link, the text of the link, and the agreement that the link opens. */
  note: string;
  link: string;
  agreement: Routes['RuleView'];
  /** The whole note opens the agreement, not only the link. */
  isNoteLink?: boolean;
  button: string;
  /** False disables the button, until the offer has loaded. */
  isKnown?: boolean;
  onPress(): void;
}

export function PayBar(props: Props) {
  const { name, price, note, link, agreement, isNoteLink, isKnown = true, ...main } = props;
  const openAgreement = () => GOD.navigationRef?.navigate('RuleView', agreement);
  return (
    <LinearGradient colors={[GOD.Theme.start, GOD.Theme.end]} style={styles.bar}>
      <View style={styles.texts}>
        <View style={styles.sum}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={[styles.price, fittingFigures(price, 19, PRICE_ROOM)]}>{price}</Text>
        </View>
        {note + link !== '' && (
          <Text
            numberOfLines={2}
            style={styles.note}
            onPress={isNoteLink ? openAgreement : undefined}
          >
            {isNoteLink ? note : `${note} `}
            <Text accessibilityRole="link" style={styles.link} onPress={openAgreement}>
              {link}
            </Text>
          </Text>
        )}
      </View>
      <Touch
        disabled={!isKnown}
        onPress={main.onPress}
        style={[styles.button, !isKnown && styles.disabled]}
      >
        <Text style={styles.buttonText}>{main.button}</Text>
      </Touch>
    </LinearGradient>
  );
}

const PRICE_ROOM = 90;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingVertical: 10,
    paddingHorizontal: space.edge,
  },
  texts: { flex: 1, gap: 2 },
  sum: { flexDirection: 'row', alignItems: 'baseline', gap: space.near },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '600', color: tint.white },
  price: { color: tint.white },
  note: { fontSize: 11, lineHeight: 15, color: tint.white },
  link: { fontWeight: '600', textDecorationLine: 'underline', color: '#fff6c2' },
  button: {
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: space.edge,
    borderRadius: 22,
    backgroundColor: tint.white,
  },
  disabled: { opacity: 0.5 },
  buttonText: { fontSize: 15, fontWeight: '700', color: tint.link },
});

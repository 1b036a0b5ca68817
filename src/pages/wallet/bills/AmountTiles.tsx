// The amounts to choose from, and the field for any other amount.
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { PopKeyboardInput } from './PopKeyboardInput';
import { Touch } from '@/components/Touch';
import { rowShare } from '@/utils/rowPart';

interface Tile {
  money_show: string;
  /** Short text in the corner of the tile. */
  money_dis?: string;
}

interface Props<Amount> {
  tiles: readonly Amount[];
  chosen?: Amount;
  onChoose(tile: Amount): void;
}

export const AmountTiles = <Amount extends Tile>({ tiles, chosen, onChoose }: Props<Amount>) => (
  <View style={styles.tiles}>
    {tiles.map((tile, index) => {
      const isChosen = tile === chosen;
      return (
        <View key={index} style={styles.place}>
          <Touch
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={[styles.tile, isChosen && { backgroundColor: GOD.Theme.end }]}
            onPress={() => onChoose(tile)}
          >
            <Text numberOfLines={1} style={[styles.amount, isChosen && styles.chosenAmount]}>
              {tile.money_show}
            </Text>
          </Touch>
          {Boolean(tile.money_dis) && (
            <View style={styles.label}>
              <Text numberOfLines={1} style={styles.labelText}>
                {tile.money_dis}
              </Text>
            </View>
          )}
        </View>
      );
    })}
  </View>
);

interface OwnAmountProps {
  ref: Ref<PopKeyboardInput>;
  /** The user has just chosen to type an amount. */
  autoFocus: boolean;
  getValue(text: string): void;
}

export const OwnAmount = ({ ref, autoFocus, getValue }: OwnAmountProps) => (
  <View style={styles.own}>
    <PopKeyboardInput
      ref={ref}
      theme="number"
      length={15}
      replace="money-0"
      format="money-0"
      placeholder="请输入充值金额"
      allowClear={<Icon name="icon-Close" size={16} color={tint.hint} />}
      autoFocus={autoFocus}
      inputProps={{ accessibilityLabel: '充值金额' }}
      itemTextStyle={styles.digit}
      style={styles.field}
      getValue={getValue}
    />
    <Text style={styles.unit}>元</Text>
  </View>
);

const GAP = 5;

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', padding: space.apart - GAP },
  place: { width: rowShare(3), padding: GAP, paddingTop: GAP + 4 },
  tile: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: tint.panel,
  },
  amount: { fontSize: 16, fontWeight: '600', color: tint.ink },
  chosenAmount: { color: tint.white },
  label: {
    position: 'absolute',
    top: 0,
    right: GAP,
    maxWidth: '85%',
    paddingHorizontal: 5,
    borderRadius: 6,
    borderBottomLeftRadius: 0,
    backgroundColor: tint.orange,
    pointerEvents: 'none',
  },
  labelText: { fontSize: 10, lineHeight: 14, color: tint.white },
  own: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    marginHorizontal: space.apart,
    marginBottom: space.apart,
    paddingHorizontal: space.apart,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: tint.line,
  },
  field: { flex: 1, height: '100%' },
  digit: { fontSize: 20, fontWeight: '600', color: tint.ink },
  unit: { fontSize: 15, color: tint.ink },
});

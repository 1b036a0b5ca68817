// The card on which the buyer chooses how to pay.
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import { type PayTypeItem, withWayToCards } from './payType';
import { PayTypePick } from './PayTypePick';

interface Props {
  ref?: Ref<PayTypePick>;
  rows: readonly PayTypeItem[];
  chosen?: PayTypeItem;
  onChoose(row: PayTypeItem): void;
}

export const PaySection = ({ ref, rows, chosen, onChoose }: Props) =>
  rows.length > 0 && (
    <PayTypePick
      ref={ref}
      theme={2}
      data={rows.map(withWayToCards)}
      chosen={chosen}
      style={styles.card}
      onPress={onChoose}
    />
  );

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: 12, backgroundColor: tint.white },
});

// Chooses between a normal product and a presale. Fixed once the product is released.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import { ROW_HEIGHT, SideLabel } from '../form/formRows';

interface Props {
  isPresale: boolean;
  isFixed: boolean;
  onChange(isPresale: boolean): void;
}

const TYPES = [
  { title: '普通商品', isPresale: false },
  { title: '新品预售', isPresale: true },
];

export const GoodsTypeRow = ({ isPresale, isFixed, onChange }: Props) => (
  <View style={styles.row}>
    <SideLabel title="商品类型" />
    <View accessibilityRole="radiogroup" style={styles.types}>
      {TYPES.map((type) => {
        const isChosen = type.isPresale === isPresale;
        return (
          <Touch
            key={type.title}
            accessibilityRole="radio"
            aria-checked={isChosen}
            disabled={isFixed || isChosen}
            hitSlop={space.near}
            style={[styles.type, isFixed && !isChosen && styles.faint]}
            onPress={() => onChange(type.isPresale)}
          >
            <Icon
              name="icon-df-diy-checked"
              size={16}
              color={isChosen ? ['', goodsTint.red] : 'transparent'}
            />
            <Text style={styles.text}>{type.title}</Text>
          </Touch>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    minHeight: ROW_HEIGHT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  types: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.edge,
    rowGap: space.near,
    paddingVertical: space.near,
  },
  type: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  faint: { opacity: 0.2 },
  text: { fontSize: 14, lineHeight: 20, color: tint.ink },
});

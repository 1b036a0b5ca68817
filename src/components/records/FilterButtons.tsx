// The buttons above a list of records, which filter it by day and by kind.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import {
  ALL_TYPES,
  type RecordFilter,
  selectTime,
  selectType,
  type TradeTypeItem,
} from './recordFilter';

interface Props {
  filter: RecordFilter;
  tradeTypeGroup: readonly TradeTypeItem[];
  onChange(change: Partial<RecordFilter>): void;
}

export function FilterButtons({ filter, tradeTypeGroup, onChange }: Props) {
  const { date, date2, type, type_name } = filter;
  const hasRange = date !== '' && date2 !== '';
  return (
    <View style={styles.buttons}>
      <FilterButton
        label="日期"
        text={hasRange ? `${date}\n${date2}` : '当天'}
        isSmall={hasRange}
        onPress={() => selectTime(filter, onChange)}
      />
      <FilterButton
        label="类型"
        text={type === '' ? ALL_TYPES.name : type_name}
        onPress={() => selectType(tradeTypeGroup, onChange)}
      />
    </View>
  );
}

interface ButtonProps {
  label: string;
  text: string;
  isSmall?: boolean;
  onPress(): void;
}

const FilterButton = ({ label, text, isSmall, onPress }: ButtonProps) => (
  <Touch
    accessibilityLabel={`${label} ${text}`}
    hitSlop={6}
    onPress={onPress}
    style={styles.button}
  >
    <Text numberOfLines={2} style={isSmall ? styles.smallText : styles.text}>
      {text}
    </Text>
    <Icon name="icon-down" size={10} color={tint.faint} />
  </Touch>
);

const styles = StyleSheet.create({
  buttons: { flexShrink: 1, flexDirection: 'row', gap: space.near },
  button: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    minHeight: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: tint.panel,
  },
  text: { flexShrink: 1, fontSize: 13, color: tint.soft },
  smallText: { fontSize: 10, lineHeight: 12, color: tint.soft },
});

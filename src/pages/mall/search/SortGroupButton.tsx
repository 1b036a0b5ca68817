// A row of sort buttons. Each press switches a button to its next order.
import { useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { tint } from '@/app/look';

import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { pressSortButton, type SortEntry, type SortOrder } from './sortOrder';

export interface SortButton extends SortEntry {
  title: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface Props {
  /** If titles, fields or orders change, the buttons forget what the user has pressed. */
  data?: readonly SortButton[];
  /** The orders of buttons without their own `loop`. */
  loop?: readonly SortOrder[];
  /** Only one button can have an order at a time. */
  isOnly?: boolean;
  onPress?: (
    order: SortOrder | undefined,
    field: string,
    item: SortButton,
    index: number,
    data: readonly SortButton[],
  ) => unknown;
  activeColor?: string;
  inactiveColor?: string;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

type Orders = readonly (SortOrder | undefined)[];

export function SortGroupButton({ data = [], loop, isOnly, onPress, ...look }: Props) {
  const { activeColor = tint.white, inactiveColor = '#99A9C4' } = look;
  const given = JSON.stringify(data.map(({ title, field, order }) => [title, field, order]));
  const [pressed, setPressed] = useState<{ given: string; orders: Orders } | null>(null);
  const orders = pressed?.given === given ? pressed.orders : data.map(({ order }) => order);
  const buttons = data.map((button, index) => ({ ...button, order: orders[index] }));
  const press = (index: number) => {
    const next = pressSortButton(buttons, index, loop, isOnly);
    const item = next[index]!;
    setPressed({ given, orders: next.map(({ order }) => order) });
    onPress?.(item.order, item.field!, item, index, next);
  };
  const colorOf = (isActive: boolean) => (isActive ? activeColor : inactiveColor);
  return (
    <View style={[styles.row, look.style]}>
      <View style={[styles.buttons, look.itemStyle]}>
        {buttons.map(({ title, field, order, style, textStyle }, index) => (
          <Touch
            key={title}
            accessibilityRole={field ? 'button' : undefined}
            disabled={!field}
            style={[styles.button, look.buttonStyle, style]}
            onPress={() => press(index)}
          >
            <Text numberOfLines={1} style={[styles.title, look.textStyle, textStyle]}>
              {title}
            </Text>
            {Boolean(field) && (
              <Icon
                name="icon-sort"
                size={8}
                color={[colorOf(order === 'asc'), colorOf(order === 'desc')]}
              />
            )}
          </Touch>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', height: 45 },
  buttons: { flex: 1, flexDirection: 'row' },
  button: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { flexShrink: 1, marginRight: 2, fontSize: 14, color: '#99A9C4' },
});

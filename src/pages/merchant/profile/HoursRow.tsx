// The opening hours of the shop.
import type { Ref } from 'react';
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { type FormPlace, FormSpot } from '@/components/form/FormSpot';
import { TimePicker } from '@/components/pickers/TimePicker';
import { Touch } from '@/components/Touch';

import { ROW_HEIGHT, SideLabel } from '../form/formRows';
import type { ShopProfile } from '../shopProfile';

type Hours = Pick<ShopProfile, 'shop_open_time' | 'shop_end_time'>;

interface Props {
  ref?: Ref<FormPlace>;
  hours: Hours;
  isRequired?: boolean;
  onChange(hours: Partial<Hours>): void;
}

const FORMAT = ['HH', ':', 'mm'];
/** Preselected in the time picker while no time is set. */
const USUAL: Hours = { shop_open_time: '08:00', shop_end_time: '20:00' };
const NAMES: Hours = { shop_open_time: '开始营业', shop_end_time: '结束营业' };

export function HoursRow({ ref, hours, isRequired, onChange }: Props) {
  const button = (name: keyof Hours) => (
    <Touch
      accessibilityLabel={`${NAMES[name]} ${hours[name]}`}
      style={styles.time}
      onPress={() =>
        TimePicker.open(hours[name] || USUAL[name], (time) => onChange({ [name]: time }), {
          format: FORMAT,
        })
      }
    >
      <Text numberOfLines={1} style={styles.text}>
        {hours[name]}
      </Text>
    </Touch>
  );
  return (
    <FormSpot ref={ref} style={styles.row}>
      <SideLabel title="营业时间" isRequired={isRequired} />
      {button('shop_open_time')}
      <Text style={styles.between}>至</Text>
      {button('shop_end_time')}
    </FormSpot>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    minHeight: ROW_HEIGHT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  time: {
    flexShrink: 1,
    width: 72,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: tint.panel,
  },
  text: { fontSize: 15, color: tint.ink },
  between: { fontSize: 13, color: tint.faint },
});

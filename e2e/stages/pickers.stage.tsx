import { StyleSheet, Text, View } from 'react-native';

import { SelectList } from '@/components/pickers/SelectList';
import { TimePicker } from '@/components/pickers/TimePicker';
import { PickAddress, type PickedRegion } from '@/components/Region/PickAddress';

import { Buttons, useLog } from './Buttons';

const TRADES = ['全部', '充值', '提现', '消费', '退款'].map((name, number) => ({ name, number }));
const CITIES = [...'ABCDEFGHJKLMNPQRSTWXYZ'].flatMap((letter) =>
  ['an', 'ei', 'ou'].map((end) => ({ name: `${letter}${end}` })),
);

export default function Pickers() {
  const { log, note } = useLog();
  const region = ({ province, city, district }: PickedRegion) =>
    note([province, city, district].map(({ label, value }) => `${label}${value}`).join('/'));
  const actions: Record<string, () => unknown> = {
    日期: () => TimePicker.open('2024-02-29', note, { type: 'date' }),
    营业时间: () => TimePicker.open('08:00', note, { format: ['HH', ':', 'mm'] }),
    起止: () =>
      TimePicker.open(
        '2024-05-01',
        (start) =>
          TimePicker.open('2024-06-30', (end) => note(`${start} 至 ${end}`), {
            type: 'date',
            title: '截止时间',
          }),
        { type: 'date', title: '开始时间' },
      ),
    类型: () =>
      SelectList.open({
        title: '类型',
        data: TRADES,
        left: 'name',
        success: (name, { number }, position) => note(`${name} ${number} 第 ${position}`),
      }),
    城市: () =>
      SelectList.open({
        data: CITIES.toReversed(),
        left: 'name',
        guide: { key: 'name' },
        success: (name) => note(String(name)),
      }),
    搜索: () =>
      SelectList.open({
        left: 'name',
        wait: 100,
        data: async (text) => {
          if (text === '断网') throw new Error('no answer');
          return CITIES.filter(({ name }) => name.startsWith(text)).slice(0, 5);
        },
      }),
    地区: () => PickAddress.open(region, { location: true }),
    城市二级: () =>
      PickAddress.open(region, { level: 2, select: { province: '浙江省', city: '杭州市' } }),
    清除: () => PickAddress.open(region, { clean: region, cleanTitle: '全部' }),
    时刻: () => TimePicker.open('2024-05-01 08:09:10', note),
  };
  return (
    <View style={styles.page}>
      <Buttons actions={actions} />
      <Text testID="log">{log.join('，')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16 },
});

// The users who have earned most by inviting others, in the server's order.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { fittingFigures } from '@/components/pay/figures';

import { Card } from './Card';
import { Face } from './Face';
import type { RedList } from './redList';

const MEDALS = 3;

export const Ranking = ({ people }: { people: RedList['memberArray'] }) => (
  <Card title="拉新收益排行榜">
    <View style={[styles.row, styles.head]}>
      <Text style={[styles.caption, styles.rank]}>排名</Text>
      <Text style={[styles.caption, styles.person]}>用户</Text>
      <Text style={styles.caption}>金额</Text>
    </View>
    {people.map(({ face_url, nickname, money }, index) => (
      <View key={index} style={[styles.row, index < MEDALS && styles.winner]}>
        <View style={styles.rank}>
          <Rank index={index} />
        </View>
        <View style={styles.person}>
          <Face url={face_url} size={30} logo={15} />
          <Text numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
        </View>
        <Text style={[styles.money, fittingFigures(money, 17, MONEY_ROOM)]}>{money}</Text>
      </View>
    ))}
  </Card>
);

const Rank = ({ index }: { index: number }) =>
  index < MEDALS ? (
    <Icon name={`icon-diy-sort-${index + 1}`} size={50} />
  ) : (
    <Icon name="icon-diy-sort-4" size={44}>
      <View style={styles.number}>
        <Text style={styles.numberText}>{index + 1}</Text>
      </View>
    </Icon>
  );

const MONEY_ROOM = 90;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 7,
    paddingRight: space.near,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#f6e6dc',
  },
  winner: { paddingVertical: 5 },
  head: { borderTopWidth: 0 },
  caption: { fontSize: 12, color: tint.faint },
  rank: { width: 66, alignItems: 'center', textAlign: 'center' },
  person: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
  },
  name: { flexShrink: 1, fontSize: 14, color: tint.ink },
  number: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  numberText: { fontSize: 14, fontWeight: '700', color: tint.white },
  money: { marginLeft: space.near, color: '#e11d2e' },
});

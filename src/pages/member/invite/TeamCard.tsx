// The earnings and the size of the user's team.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { CardFigure, GreenCard } from '@/components/GreenCard';

import type { TeamSummary } from './team';

type Cell = readonly [label: string, value?: string];

/** The sums are undefined until they have loaded. */
export function TeamCard(team: Partial<TeamSummary>) {
  const rows: Cell[][] = [
    [
      ['全部收益', team.bouns],
      ['已提现', team.output_money],
    ],
    [
      ['直推总收益', team.friends_bouns],
      ['直推总人数', team.friends_sum],
      ['直推购买人数', team.friends_buy_sum],
    ],
    [
      ['团队总收益', team.group_bouns],
      ['团队总人数', team.group_sum],
      ['团队购买人数', team.group_buy_sum],
    ],
  ];
  return (
    <GreenCard>
      <View style={styles.rows}>
        {rows.map((cells, row) => (
          <View key={row} style={styles.row}>
            {cells.map(([label, value]) => (
              <CardFigure
                key={label}
                label={label}
                value={value}
                size={row ? 17 : 24}
                room={row ? 84 : 130}
                style={styles.cell}
              />
            ))}
          </View>
        ))}
      </View>
    </GreenCard>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.edge, padding: space.edge },
  row: { flexDirection: 'row', gap: space.near },
  cell: { flex: 1 },
});

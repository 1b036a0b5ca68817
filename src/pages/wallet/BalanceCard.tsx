// A card with the user's balance and withdrawals. A press opens their records.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { GradeBadge } from '@/components/GradeBadge';
import { Icon } from '@/components/icon';
import { fittingFigures } from '@/components/pay/figures';
import { CardFigure, FAINT_WHITE, GreenCard } from '@/components/GreenCard';
import { Touch } from '@/components/Touch';

interface Props {
  navigation: ScreenNavigation;
  /** The sums are undefined until they have loaded. */
  account_money?: string;
  output_money?: string;
  output_money_ing?: string;
  user_grade?: number;
  user_grade_name?: string;
}

export function BalanceCard({ navigation, ...sums }: Props) {
  const { account_money = '--', user_grade = 0, user_grade_name = '' } = sums;
  const openWithdrawals = () => navigation.navigate('WithdrawalRecord');
  return (
    <GreenCard>
      <View style={styles.card}>
        <Part onPress={() => navigation.navigate('FinanceRecord')}>
          <View style={styles.label}>
            <Text style={styles.labelText}>余额提现</Text>
            <Icon name="icon-right" size={11} color={FAINT_WHITE} />
          </View>
          <Text numberOfLines={1} style={[styles.money, fittingFigures(account_money, 36, 250)]}>
            {account_money}
          </Text>
        </Part>
        {user_grade_name !== '' && !GOD.userinfo.is_check && (
          <View style={styles.badge}>
            <GradeBadge grade={user_grade} name={user_grade_name} />
          </View>
        )}
        <View style={styles.bottom}>
          <Sum label="累计提现" value={sums.output_money} onPress={openWithdrawals} />
          <Sum label="正在提现" value={sums.output_money_ing} onPress={openWithdrawals} />
          <CardPill
            title="财务账单"
            onPress={() => navigation.navigate('FinanceRecord', { type: 'xiaofei' })}
          />
        </View>
      </View>
    </GreenCard>
  );
}

interface PartProps {
  style?: StyleProp<ViewStyle>;
  onPress(): void;
  children: ReactNode;
}

const Part = ({ style, onPress, children }: PartProps) => (
  <Touch onPress={onPress} style={style}>
    {children}
  </Touch>
);

const Sum = ({ label, value, onPress }: { label: string; value?: string; onPress(): void }) => (
  <Part style={styles.sum} onPress={onPress}>
    <CardFigure label={label} value={value} />
  </Part>
);

export const CardPill = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Part style={styles.pill} onPress={onPress}>
    <Text style={styles.pillText}>{title}</Text>
  </Part>
);

const styles = StyleSheet.create({
  card: { padding: space.edge, gap: 20 },
  badge: { position: 'absolute', top: 14, right: space.edge, pointerEvents: 'none' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  labelText: { fontSize: 12, color: FAINT_WHITE },
  money: { marginTop: space.tight, lineHeight: 44, color: tint.white },
  bottom: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  sum: { flex: 1 },
  pill: {
    paddingHorizontal: space.apart,
    paddingVertical: 7,
    borderRadius: 15,
    backgroundColor: 'rgba(255,255,255,.22)',
  },
  pillText: { fontSize: 12, fontWeight: '600', color: tint.white },
});

import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { fittingFigures } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';
import { SvgView } from '@/platform/drawing/SvgView';

import type { Plan } from './plan';
import { PLAN_PICTURES } from './planPictures';

interface Props {
  plans: readonly Plan[];
  chosen?: Plan;
  onChoose(plan: Plan): void;
}

export const PlanRows = ({ plans, chosen, onChoose }: Props) => (
  <View style={styles.rows}>
    {plans.map((plan, index) => {
      const isChosen = plan === chosen;
      const picture = PLAN_PICTURES[index];
      return (
        <View key={index}>
          <Touch
            accessibilityRole="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(plan)}
            style={[styles.row, isChosen && { borderColor: GOD.Theme.theme }]}
          >
            {picture && <SvgView markup={picture} width={PICTURE} height={PICTURE} />}
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.name}>
                {plan.money_name}
              </Text>
              {plan.money_tips !== '' && (
                <Text numberOfLines={2} style={styles.tips}>
                  {plan.money_tips}
                </Text>
              )}
            </View>
            <Text
              numberOfLines={1}
              style={[{ color: GOD.Theme.theme }, fittingFigures(plan.money_true, 21, PRICE_ROOM)]}
            >
              {plan.money_true}
            </Text>
            {isChosen && <Icon name="icon-select" size={20} style={styles.corner} />}
          </Touch>
          {plan.money_title !== '' && (
            <View style={styles.badge}>
              <Text numberOfLines={1} style={styles.badgeText}>
                {plan.money_title}
              </Text>
            </View>
          )}
        </View>
      );
    })}
  </View>
);

const PICTURE = 42;
const PRICE_ROOM = 96;

const styles = StyleSheet.create({
  rows: { gap: space.apart },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    minHeight: 70,
    paddingVertical: 10,
    paddingHorizontal: 14,
    overflow: 'hidden',
    borderRadius: 12,
    borderWidth: 2,
    borderColor: tint.white,
    backgroundColor: tint.white,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16, fontWeight: '600', color: tint.ink },
  tips: { fontSize: 12, lineHeight: 17, color: tint.faint },
  corner: { position: 'absolute', right: -1, bottom: -1 },
  badge: {
    position: 'absolute',
    top: -7,
    right: 14,
    maxWidth: '60%',
    paddingHorizontal: space.near,
    borderRadius: 9,
    backgroundColor: '#ffd257',
    pointerEvents: 'none',
  },
  badgeText: { fontSize: 11, lineHeight: 18, fontWeight: '600', color: '#7a4a00' },
});

// The tab buttons of both navigators.
import { StyleSheet, Text, View } from 'react-native';

import { Icon, type IconProps } from '@/components/icon/Icon';
import { RedDot } from '@/components/RedDot';
import { Touch } from '@/components/Touch';

import { tint } from '../look';
import type { TabButton } from './BottomTabBar';

export const GREEN = tint.green;
export const LIGHT = tint.panel;
export const BLACK = '#000000';

interface TabLook {
  /** Key of the label's text. */
  label: string;
  icon: { selected: IconProps; plain: IconProps };
  /** Guests are sent to the login. */
  needsLogin?: boolean;
  /** Shows the red dot if there are new messages. */
  hasDot?: boolean;
}

const NEW_MESSAGES = 1;

export function tabButton({ label, icon, needsLogin, hasDot }: TabLook): TabButton {
  const guarded = (action: () => void) => () => {
    if (!needsLogin || GOD.fn.isLogin()) action();
  };
  return function TabButtonView({ onPress, onLongPress, accessibilityState, tabBarBadge }) {
    const { selected } = accessibilityState;
    return (
      <Touch
        accessibilityRole="tab"
        aria-selected={selected}
        style={styles.button}
        onPress={guarded(onPress)}
        onLongPress={guarded(onLongPress)}
        testID={`tab-${label}`}
      >
        <View style={styles.icon}>
          <Icon {...(selected ? icon.selected : icon.plain)} />
          {hasDot && Number(tabBarBadge) === NEW_MESSAGES && (
            <RedDot style={styles.dot} testID="new-messages" />
          )}
        </View>
        <Text numberOfLines={1} style={[styles.label, selected && styles.selected]}>
          {GOD.fn.lang(label)}
        </Text>
      </Touch>
    );
  };
}

const styles = StyleSheet.create({
  button: {
    height: 60,
    paddingTop: 3,
    paddingBottom: 5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { height: 26, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 11, lineHeight: 18, color: BLACK },
  selected: { color: GREEN },
  dot: { top: -2, right: -4 },
});

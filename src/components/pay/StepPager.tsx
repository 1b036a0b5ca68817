// The steps of the payment sheet side by side, with the back and close buttons.
import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import { slideLeft } from './Springs';

interface Props {
  /** The index of the shown page, times 100. */
  slide: Animated.Value;
  /** Missing on the first step. */
  onBack?: () => void;
  onClose(): void;
  children: ReactNode[];
}

const colors = WidgetPalette.PopPay;

export function StepPager({ slide, onBack, onClose, children }: Props) {
  return (
    <>
      <Animated.View style={[styles.pages, slideLeft(slide)]}>{children}</Animated.View>
      {onBack && (
        <Touch style={[styles.corner, styles.left]} accessibilityLabel="上一步" onPress={onBack}>
          <Icon name="icon-df-left5" size={22} color={colors.backIconColor} />
        </Touch>
      )}
      <Touch style={[styles.corner, styles.right]} accessibilityLabel="关闭支付" onPress={onClose}>
        <Icon name="icon-df-close5" size={20} color={colors.closeIconColor} />
      </Touch>
    </>
  );
}

const styles = StyleSheet.create({
  pages: { flexDirection: 'row', height: '100%' },
  /** On the same line as the title. */
  corner: {
    position: 'absolute',
    top: 10,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 5 },
  right: { right: 5 },
});

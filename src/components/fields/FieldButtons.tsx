// The buttons at the end of a field: one clears the field, one shows or hides the password.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { keepFocus } from '@/platform/keyboard/keepFocus';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

export interface FieldButtonSettings {
  color?: string;
  showIcon?: string;
  showIconSize?: number;
  hideIcon?: string;
  hideIconSize?: number;
  clearIcon?: string;
  clearIconSize?: number;
  wrap?: StyleProp<ViewStyle>;
  /** Renders the icon of the password button. */
  icon?: (isShown: boolean) => ReactNode;
  /** Called after each press of the password button. */
  visibilityToggle?: (isHidden: boolean) => unknown;
}

interface Props {
  settings?: FieldButtonSettings;
  canClear: boolean;
  isClearShown: boolean;
  onClear(): void;
  canReveal: boolean;
  isHidden: boolean;
  onReveal(): void;
}

export const BUTTON_WIDTH = 40;

export function FieldButtons({ settings = {}, ...props }: Props) {
  const { isClearShown, isHidden } = props;
  const { color = WidgetPalette.Input.ButtonColor, icon } = settings;
  return (
    <View style={[styles.row, settings.wrap]}>
      {props.canClear && (
        <Touch
          {...keepFocus}
          accessibilityLabel="清空"
          disabled={!isClearShown}
          style={[styles.button, !isClearShown && styles.away]}
          onPress={props.onClear}
        >
          <Icon
            name={settings.clearIcon ?? 'icon-df-close1'}
            size={settings.clearIconSize ?? 14}
            color={[color, 'transparent']}
          />
        </Touch>
      )}
      {props.canReveal && (
        <Touch
          {...keepFocus}
          accessibilityLabel={isHidden ? '显示密码' : '隐藏密码'}
          style={styles.button}
          onPress={props.onReveal}
        >
          {icon?.(!isHidden) ??
            (isHidden ? (
              <Icon
                name={settings.hideIcon ?? 'icon-df-hide2'}
                size={settings.hideIconSize ?? 16}
                color={color}
              />
            ) : (
              <Icon
                name={settings.showIcon ?? 'icon-df-show2'}
                size={settings.showIconSize ?? 16}
                color={color}
              />
            ))}
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', right: 0, top: 0, bottom: 0, flexDirection: 'row' },
  button: { width: BUTTON_WIDTH, height: '100%', alignItems: 'center', justifyContent: 'center' },
  away: { opacity: 0, pointerEvents: 'none' },
});

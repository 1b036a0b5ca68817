// The look of a short message.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon/Icon';
import type { ToastEntry, ToastType } from '@/platform/overlay/layers';

export const TOAST_ICONS: Partial<Record<string, string>> = {
  success: 'icon-df-success4',
  error: 'icon-df-close',
  warning: 'icon-df-warning3',
  info: 'icon-df-info2',
};

const COLORS: Record<ToastType, string> = {
  success: tint.link,
  error: '#dc3545',
  warning: tint.amber,
  info: '#3a7bd5',
  none: 'rgba(30,34,40,.9)',
};

export function ToastBar({ text, type }: Pick<ToastEntry, 'text' | 'type'>) {
  const icon = TOAST_ICONS[type];
  return (
    <View style={[styles.bar, { backgroundColor: COLORS[type] ?? COLORS.none }]}>
      {icon && <Icon name={icon} size={16} color={tint.white} />}
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    paddingHorizontal: space.apart,
    paddingVertical: 6,
    borderRadius: 16,
    boxShadow: '0 4px 16px rgba(0,0,0,.18)',
  },
  text: { flexShrink: 1, color: tint.white, fontSize: 13, lineHeight: 18 },
});

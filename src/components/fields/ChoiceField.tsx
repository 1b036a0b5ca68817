// A form field whose value is not typed, but chosen on another page or sheet.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

interface Props {
  /** Moves above the value once there is one, like the titles of typed fields. */
  label?: string;
  /** "" if nothing is chosen. */
  value: string;
  /** A text before the icon. */
  action?: string;
  icon?: string;
  onPress(): void;
}

export const ChoiceField = ({ label, value, action, icon = 'icon-right', onPress }: Props) => (
  <Touch onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      {label && <Text style={value ? styles.risen : styles.label}>{label}</Text>}
      {value !== '' && <Text style={styles.value}>{value}</Text>}
    </View>
    {action && <Text style={styles.action}>{action}</Text>}
    <Icon name={icon} size={13} color={tint.hint} />
  </Touch>
);

const RISEN_HEIGHT = 16;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    minHeight: 45,
    borderBottomWidth: 1.5 * StyleSheet.hairlineWidth,
    borderBottomColor: WidgetPalette.Input.UnderlineInactive,
  },
  texts: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', paddingVertical: space.near },
  label: { fontSize: 14, color: WidgetPalette.Input.title },
  /** Half of the title is above the field. */
  risen: {
    position: 'absolute',
    top: -RISEN_HEIGHT / 2,
    fontSize: 11,
    lineHeight: RISEN_HEIGHT,
    color: WidgetPalette.Input.title,
  },
  value: { fontSize: 15, lineHeight: 20, color: WidgetPalette.Input.inputColor },
  action: { fontSize: 14, color: tint.faint },
});

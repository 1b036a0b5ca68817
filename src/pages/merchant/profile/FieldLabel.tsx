// The name of a field, before it or above it.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';

interface Props {
  title: string;
  isRequired?: boolean;
  /** Below the name. */
  note?: string;
  /** On its line. */
  children?: ReactNode;
}

/** What the server holds to once a shop is open. */
export const FIXED_NOTE = '认证后不可更改';

export const FieldLabel = ({ title, isRequired = false, note, children }: Props) => (
  <View>
    <View style={styles.line}>
      <Text style={styles.title}>{title}</Text>
      {isRequired && <Icon name="icon-xinghao" size={8} />}
      {children !== undefined && <Text style={styles.aside}>{children}</Text>}
    </View>
    {note !== undefined && <Text style={styles.note}>{note}</Text>}
  </View>
);

export const ROW_HEIGHT = 48;

/** Before a value: the values of a form begin below each other. */
export const SideLabel = (props: Props) => (
  <View style={styles.side}>
    <FieldLabel {...props} />
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: tint.ink },
  note: { fontSize: 11, lineHeight: 16, color: tint.faint },
  aside: { flexShrink: 1, fontSize: 12, color: tint.faint },
  side: { width: 88 },
});

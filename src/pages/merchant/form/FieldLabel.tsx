// The label before or above a field.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';

export interface LabelProps {
  title: string;
  isRequired?: boolean;
  /** Shown below the title. */
  note?: string;
  /** Shown behind the title. */
  children?: ReactNode;
}

export const FieldLabel = ({ title, isRequired = false, note, children }: LabelProps) => (
  <View>
    <View style={styles.line}>
      <Text style={styles.title}>{title}</Text>
      {isRequired && <Icon name="icon-xinghao" size={8} />}
      {children !== undefined && <Text style={styles.aside}>{children}</Text>}
    </View>
    {note !== undefined && <Text style={styles.note}>{note}</Text>}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: tint.ink },
  note: { fontSize: 11, lineHeight: 16, color: tint.faint },
  aside: { flexShrink: 1, fontSize: 12, color: tint.faint },
});

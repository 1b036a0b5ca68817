// The card with the fields for the account of a bill.
import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { FormField } from '@/components/fields/FormField';
import type { InputHandle, InputProps } from '@/components/fields/Input';
import { Icon } from '@/components/icon';

interface Props {
  heading: string;
  badge: string;
  children: ReactNode;
}

export const AccountCard = ({ heading, badge, children }: Props) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.heading}>{heading}</Text>
      <Text style={styles.badge}>{badge}</Text>
    </View>
    {children}
  </View>
);

interface FieldProps extends InputProps {
  ref?: Ref<InputHandle>;
  label: string;
  icon: string;
  /** The number of the account, shown large so that the user notices mistakes. */
  isNumber?: boolean;
}

export const AccountField = ({ icon, isNumber = false, ...field }: FieldProps) => (
  <FormField
    allowClear={isNumber}
    addonPrefix={<Icon name={icon} size={20} color={GOD.Theme.end} />}
    addonPrefixStyle={styles.icon}
    inputStyle={isNumber && styles.number}
    style={styles.field}
    {...field}
  />
);

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    paddingHorizontal: space.edge,
    paddingBottom: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  head: { flexDirection: 'row', justifyContent: 'space-between' },
  heading: { paddingTop: 14, paddingBottom: 6, fontSize: 17, fontWeight: '700', color: tint.ink },
  badge: {
    height: 26,
    marginRight: -space.edge,
    paddingHorizontal: space.apart,
    borderBottomLeftRadius: 12,
    fontSize: 12,
    lineHeight: 26,
    color: tint.white,
    backgroundColor: tint.green,
  },
  field: { marginTop: 14 },
  icon: { marginRight: 10 },
  number: { minHeight: 52, fontSize: 20, fontWeight: '600' },
});

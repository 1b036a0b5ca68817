// What the two screens for the payment password share.
import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { InputHandle } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FormField } from '@/components/page/FormField';
import { MainButton } from '@/components/page/MainButton';

interface PageProps {
  title: string;
  navigation: { goBack(): void };
  onSubmit(): void;
  children: ReactNode;
}

export function PasswordPage({ title, navigation, onSubmit, children }: PageProps) {
  return (
    <View style={styles.page}>
      <HeaderBar
        theme="transparent"
        centerTitle={title}
        navigation={navigation}
        leftBar={{ name: 'icon-left', color: '#000' }}
      />
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Text style={styles.name}>{GOD.fn.lang('system.app_name')}</Text>
        {children}
        <MainButton title="确认" onPress={onSubmit} />
      </ScrollView>
    </View>
  );
}

interface FieldProps {
  ref?: Ref<InputHandle>;
  label: string;
  placeholder: string;
  onValue(value: string): void;
}

export const PasswordField = ({ ref, label, placeholder, onValue }: FieldProps) => (
  <FormField
    ref={ref}
    label={label}
    placeholder={placeholder}
    type="number-pad"
    maxLength={6}
    replace="money-0"
    password
    getValue={onValue}
  />
);

/** Warns about the first check that fails, and puts the user into its field. */
export function findFault(
  checks: [isFine: boolean, warning: string, field?: { current: InputHandle | null }][],
) {
  const fault = checks.find(([isFine]) => !isFine);
  if (!fault) return false;
  const [, warning, field] = fault;
  field?.current?.focus();
  GOD.fn.msg(warning, 'warning');
  return true;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  content: { gap: 22, padding: 24 },
  name: { marginBottom: 12, fontSize: 30, fontWeight: '700', color: '#07c160' },
});

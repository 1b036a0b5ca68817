// A field for a code that pays instead of money.
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';

import { FormField } from '../fields/FormField';
import type { InputHandle } from '../fields/Input';
import { MainButton } from '../buttons/MainButton';

interface Props {
  ref?: Ref<InputHandle>;
  getValue(code: string): void;
  onPress(): void;
  /** Shown above the field. */
  children?: ReactNode;
}

export const RedeemCard = ({ ref, getValue, onPress, children }: Props) => (
  <View style={styles.card}>
    {children}
    <FormField
      ref={ref}
      label="请输入兑换码"
      type="email-address"
      maxLength={100}
      getValue={getValue}
    />
    <MainButton title="使用兑换码" onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.edge, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
});

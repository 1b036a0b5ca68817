// The frame of each step of a payment contract, with a hint above its fields.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { HintLine } from '@/components/form/HintLine';

import { FormStep } from '../form/FormStep';

interface Props {
  navigation: ScreenNavigation;
  /** Starts at 1. */
  step: number;
  hint: string;
  button?: string;
  onSubmit(): void;
  children: ReactNode;
}

export const CONTRACT = '收款签约';
const STEPS = ['经营者信息', '经营信息', '结算信息'];

export const ContractStep = ({ step, hint, onSubmit, children, ...page }: Props) => (
  <FormStep {...page} title={CONTRACT} steps={STEPS} current={step} onNext={onSubmit}>
    <View style={styles.hint}>
      <HintLine text={hint} />
    </View>
    {children}
  </FormStep>
);

const styles = StyleSheet.create({
  hint: { paddingHorizontal: space.tight },
});

// The frame of a step: how far it is, a hint, its fields, and the way on.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { FormScroll } from '@/components/form/FormScroll';
import { HeaderBar } from '@/components/header/HeaderBar';
import { HintLine } from '@/components/screen/HintLine';
import { MainButton } from '@/components/screen/MainButton';

import { CONTRACT_STEPS, StepStrip } from '../StepStrip';

interface Props {
  navigation: ScreenNavigation;
  /** From 1. */
  step: number;
  hint: string;
  button?: string;
  onSubmit(): void;
  children: ReactNode;
}

const NEXT = '下一步';

export const StepPage = ({ navigation, step, hint, button = NEXT, onSubmit, children }: Props) => (
  <View style={styles.page}>
    <HeaderBar
      centerTitle="收款签约"
      navigation={navigation}
      rightTitle={NEXT}
      rightOnPress={onSubmit}
    />
    <FormScroll
      contentContainerStyle={styles.content}
      onSubmit={onSubmit}
      footer={<MainButton title={button} style={styles.button} onPress={onSubmit} />}
    >
      <StepStrip steps={CONTRACT_STEPS} current={step} />
      <View style={styles.hint}>
        <HintLine text={hint} />
      </View>
      {children}
    </FormScroll>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  content: { gap: space.apart, paddingBottom: space.apart },
  hint: { paddingHorizontal: space.edge },
  button: { margin: space.apart },
});

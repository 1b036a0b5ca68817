// A page of a long form: the progress, the fields, and the button to the next step.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { FormScroll } from '@/components/form/FormScroll';
import { HeaderBar } from '@/components/header/HeaderBar';
import { MainButton } from '@/components/buttons/MainButton';

import { StepStrip } from './StepStrip';

interface Props {
  navigation: ScreenNavigation;
  title: string;
  /** Names of all steps. */
  steps: readonly string[];
  /** Starts at 1. */
  current: number;
  button?: string;
  /** Shows a button for the next step in the header, too. */
  hasHeaderButton?: boolean;
  onNext(): void;
  onRefresh?(): Promise<unknown>;
  children: ReactNode;
}

const NEXT = '下一步';

export function FormStep(props: Props) {
  const { title, navigation, button = NEXT, hasHeaderButton = true, onNext, children } = props;
  return (
    <View style={styles.page}>
      <HeaderBar
        centerTitle={title}
        navigation={navigation}
        rightTitle={hasHeaderButton ? NEXT : undefined}
        rightTitleStyle={styles.next}
        rightOnPress={hasHeaderButton ? onNext : undefined}
      />
      <FormScroll
        contentContainerStyle={styles.content}
        onRefresh={props.onRefresh}
        onSubmit={onNext}
        footer={<MainButton title={button} style={styles.button} onPress={onNext} />}
      >
        <StepStrip steps={props.steps} current={props.current} />
        <View style={styles.cards}>{children}</View>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  next: { color: tint.link },
  content: { flexGrow: 1 },
  cards: { flexGrow: 1, gap: space.apart, padding: space.apart },
  button: { margin: space.apart },
});

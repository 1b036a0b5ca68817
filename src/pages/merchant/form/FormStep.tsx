// A step of a long form: how far the user is, the cards to fill in, and the way on.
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
  /** The names of all. */
  steps: readonly string[];
  /** From 1. */
  current: number;
  button?: string;
  /** The header leads on as well. */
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

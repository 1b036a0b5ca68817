// A later step of an application: its title, how far it is, and the button that leads on.
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { MainButton } from '@/components/screen/MainButton';

import { shopApplication, titleOf } from '../shopProfile';
import { APPLICATION_STEPS, StepStrip } from '../StepStrip';

/** What the step before hands on. */
export const stepParams = { applyType: 1, info: shopApplication } as const;

interface Props {
  navigation: ScreenNavigation;
  applyType: number;
  /** From 1. */
  step: number;
  button: string;
  /** The header offers the same as the button. */
  hasHeaderButton?: boolean;
  onNext(): void;
  children: ReactNode;
}

export const StepPage = (props: Props) => (
  <View style={styles.page}>
    <HeaderBar
      centerTitle={titleOf(props.applyType)}
      navigation={props.navigation}
      rightTitle={props.hasHeaderButton ? props.button : undefined}
      rightTitleStyle={styles.next}
      rightOnPress={props.hasHeaderButton ? props.onNext : undefined}
    />
    <ScrollView style={styles.scroller}>
      <StepStrip steps={APPLICATION_STEPS} current={props.step} />
      <View style={styles.cards}>{props.children}</View>
    </ScrollView>
    <MainButton title={props.button} style={styles.button} onPress={props.onNext} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  next: { color: tint.link },
  scroller: { flex: 1 },
  cards: { gap: space.apart, padding: space.apart },
  button: { margin: space.apart },
});

// Requests an SMS code. The caller starts the countdown by `start`, once the server has sent the code.
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';

import { CountDownButton, type CountDownHandle } from './CountDownButton';

interface Props {
  ref?: Ref<CountDownHandle>;
  title?: string;
  onPress(): void;
}

export const SendCodeButton = ({ ref, title = '发送验证码', onPress }: Props) => (
  <CountDownButton
    ref={ref}
    title={title}
    autoStart={false}
    onPress={onPress}
    style={styles.button}
    disabledStyle={styles.counting}
    textStyle={styles.text}
  />
);

const styles = StyleSheet.create({
  button: {
    height: 32,
    paddingHorizontal: space.apart,
    borderRadius: 16,
    backgroundColor: tint.green,
  },
  counting: { backgroundColor: tint.hint },
  text: { fontSize: 12 },
});

// Has the server send an SMS code. Only its `start` begins the count, once the code is on its way.
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

import { CountDownButton, type CountDownHandle } from './CountDownButton';

interface Props {
  ref?: Ref<CountDownHandle>;
  onPress(): void;
}

export const SendCodeButton = ({ ref, onPress }: Props) => (
  <CountDownButton
    ref={ref}
    title="发送验证码"
    autoStart={false}
    onPress={onPress}
    style={styles.button}
    disabledStyle={styles.counting}
    textStyle={styles.text}
  />
);

const styles = StyleSheet.create({
  button: { height: 32, paddingHorizontal: 12, borderRadius: 16, backgroundColor: '#07c160' },
  counting: { backgroundColor: '#c4c8ce' },
  text: { fontSize: 12 },
});

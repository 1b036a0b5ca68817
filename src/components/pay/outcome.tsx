// How a payment has ended: no tap on its way takes that from the screen before the user has read it.
import { StyleSheet, Text } from 'react-native';

import type { MessageLook } from '@/app/fn';
import { tint } from '@/app/look';
import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay } from '@/platform/overlay/layers';

import { ConfirmCard, confirmPlace } from '../popup/Confirm';

/** Stays for its time in ms. A tap beside it neither closes it nor reaches what would begin the next payment. */
export const showOutcome = (text: string, type: MessageLook, duration = 3500) =>
  GOD.fn.msg(text, type, 'center', { duration, shadeClose: false });

/** No answer came, and the server may have done it all the same: the message stays until its button is pressed. */
export function showUnanswered(text: string, onRead?: () => void) {
  keyboard.dismiss();
  overlay.show({
    kind: 'popup',
    modal: true,
    style: confirmPlace,
    content: (close) => (
      <ConfirmCard
        heading={{ title: <Text style={styles.text}>{text}</Text> }}
        buttons={[{ text: '我知道了' }]}
        onPress={() => {
          close();
          onRead?.();
        }}
      />
    ),
  });
}

const styles = StyleSheet.create({
  text: {
    paddingHorizontal: 15,
    textAlign: 'center',
    fontSize: 15,
    lineHeight: 24,
    color: tint.ink,
  },
});

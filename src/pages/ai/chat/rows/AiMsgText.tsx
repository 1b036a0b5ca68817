// A bubble of words: the user's own, or the assistant's, which shows dots until the first word has come.
import { StyleSheet, Text, View } from 'react-native';

import { SendStatus } from '@/components/voice/sendStatus';

import type { Status } from '../AIChatService';
import { LoadingAnim } from './LoadingAnim';

interface Props {
  isSelf?: boolean;
  /** What the user has asked. */
  content?: string;
  /** What the assistant has answered. */
  text?: string;
  loadStatus?: Status;
}

export function AiMsgText({
  isSelf = false,
  content = '',
  text = '',
  loadStatus = SendStatus.SUCCESS,
}: Props) {
  if (isSelf) {
    return (
      <View style={[styles.bubble, styles.own]}>
        <Text selectable style={styles.text}>
          {content}
        </Text>
      </View>
    );
  }
  return (
    <View style={[styles.bubble, styles.answer]}>
      {loadStatus === SendStatus.WAIT ? (
        <LoadingAnim size={12} style={styles.dots} />
      ) : (
        <Text selectable style={styles.text}>
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { flexShrink: 1, paddingHorizontal: 15, paddingVertical: 10, borderRadius: 16 },
  own: { borderTopRightRadius: 4, backgroundColor: '#95ec69' },
  answer: { borderTopLeftRadius: 4, backgroundColor: '#ffffff' },
  text: { fontSize: 16, lineHeight: 26, color: '#1f2329' },
  dots: { height: 25 },
});

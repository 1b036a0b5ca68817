// The text bubble of a question or an answer. An answer shows dots until its first text arrives.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { SendStatus } from '@/components/voice/sendStatus';

import type { Status } from '../AIChatService';
import { LoadingAnim } from './LoadingAnim';

interface Props {
  isSelf?: boolean;
  /** Text of the question. */
  content?: string;
  /** Text of the answer. */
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
      <AnswerText text={text} loadStatus={loadStatus} />
    </View>
  );
}

/** While an answer grows, each paragraph is a separate text, so that only the last one renders again. */
function AnswerText({ text, loadStatus }: { text: string; loadStatus: Status }) {
  if (loadStatus === SendStatus.WAIT) return <LoadingAnim size={12} style={styles.dots} />;
  if (loadStatus === SendStatus.PROCESS) {
    return text.split('\n').map((line, index) => <Paragraph key={index} text={line} />);
  }
  return <Paragraph text={text} />;
}

const Paragraph = memo(function Paragraph({ text }: { text: string }) {
  return (
    <Text selectable style={styles.text}>
      {/* An empty text would have no height. */}
      {text || ' '}
    </Text>
  );
});

const styles = StyleSheet.create({
  bubble: { flexShrink: 1, paddingHorizontal: space.edge, paddingVertical: 11, borderRadius: 18 },
  own: { borderTopRightRadius: 4, backgroundColor: '#95ec69' },
  answer: { borderTopLeftRadius: 4, backgroundColor: tint.white },
  text: { fontSize: 16, lineHeight: 26, color: tint.ink },
  dots: { height: 25 },
});

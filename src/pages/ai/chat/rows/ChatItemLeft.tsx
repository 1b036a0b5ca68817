// An answer of the assistant. While it streams, only this row is drawn anew.
import { memo, useCallback, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/components/icon';
import AudioPlayAnim from '@/components/voice/AudioPlayAnim';
import { SendStatus } from '@/components/voice/sendStatus';
import { keyboard } from '@/platform/keyboard';

import type { AnswerState, LiveAnswer } from '../LiveAnswer';
import { type AiMessage, keyOf, VOICE } from '../message';
import { Portrait } from './Portrait';
import { RNChatItemContent } from './RNChatItemContent';
import { FAINT, RowButton } from './RowButton';
import { rowStyles } from './rowStyles';
import { useAnswerSound } from './useAnswerSound';
import { DISLIKED, LIKED, useRating } from './useRating';

interface Props {
  message: AiMessage;
  /** Given for the answers of this visit. */
  live?: LiveAnswer;
  onDelete(message: AiMessage): void;
}

const { WAIT, PROCESS, SUCCESS } = SendStatus;

export const ChatItemLeft = memo(function ChatItemLeft({ message, live, onDelete }: Props) {
  const { text, body, loadStatus, copyStatus } = useAnswer(message, live);
  const { human_name, human_ico, time } = message;
  const isDone = copyStatus === SUCCESS;
  const isLogin = GOD.fn.isLogin(false);
  return (
    <View style={rowStyles.row} onTouchStart={keyboard.dismiss}>
      <View style={rowStyles.heading}>
        <Portrait address={human_ico} logoSize={30} />
        <Text numberOfLines={1} style={rowStyles.name}>
          {human_name}
        </Text>
        {Boolean(time) && isLogin && <Text style={rowStyles.time}>{time}</Text>}
        <View style={styles.space} />
        {isDone && isLogin && <Verdict message={message} onDelete={onDelete} />}
      </View>
      <View style={styles.line}>
        <View style={styles.content}>
          <RNChatItemContent message={message} text={text} loadStatus={loadStatus} />
          {isDone && message.type === VOICE && <PlayButton body={body} />}
        </View>
        {isDone && (
          <RowButton
            name="icon-df-copy3"
            size={14}
            label="复制"
            onPress={() => text && GOD.fn.copy(text)}
          />
        )}
        {copyStatus === PROCESS && loadStatus !== WAIT && (
          <RowButton
            name="icon-df-close"
            size={20}
            label="停止"
            buttonStyle={styles.stop}
            onPress={() => live?.stop()}
          />
        )}
      </View>
    </View>
  );
});

/** Follows an answer that is still coming, at most once a frame; any other stands still. */
function useAnswer(message: AiMessage, live?: LiveAnswer): AnswerState {
  const subscribe = useCallback(
    (redraw: () => void) => {
      let frame = 0;
      const unsubscribe = live?.subscribe(() => {
        frame ||= requestAnimationFrame(() => {
          frame = 0;
          redraw();
        });
      });
      return () => {
        cancelAnimationFrame(frame);
        unsubscribe?.();
      };
    },
    [live],
  );
  const state = useSyncExternalStore(subscribe, () => live?.getState());
  const { content = '', body } = message;
  return state ?? { text: content, body, loadStatus: SUCCESS, copyStatus: SUCCESS };
}

function Verdict({ message, onDelete }: Pick<Props, 'message' | 'onDelete'>) {
  const { rating, rate } = useRating(message);
  if (!keyOf(message)) return null;
  const canRate = rating >= 0;
  return (
    <>
      {canRate && rating !== LIKED && (
        <RowButton
          name="icon-zan"
          size={16}
          color={rating === DISLIKED ? '#FF6049' : FAINT}
          style={styles.turned}
          label="没有帮助"
          onPress={() => void rate(DISLIKED)}
        />
      )}
      {canRate && rating !== DISLIKED && (
        <RowButton
          name="icon-zan"
          size={16}
          color={rating === LIKED ? '#95ec69' : FAINT}
          label="有帮助"
          onPress={() => void rate(LIKED)}
        />
      )}
      <RowButton name="icon-df-destroy" size={16} label="删除" onPress={() => onDelete(message)} />
    </>
  );
}

function PlayButton({ body }: Pick<AiMessage, 'body'>) {
  const { isPlaying, toggle } = useAnswerSound(body);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isPlaying ? '停止播放' : '播放'}
      style={styles.play}
      onPress={() => void toggle()}
    >
      {isPlaying ? (
        <AudioPlayAnim play size={24} />
      ) : (
        <Icon name="icon-df-diy-audio-play" size={24} color="#1f2329" />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  content: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  turned: { transform: [{ rotate: '180deg' }] },
  // It moves with each new line, and must be hit all the same.
  stop: { width: 48, height: 60, marginHorizontal: -10, marginVertical: -16 },
  play: { paddingLeft: 8, paddingVertical: 8 },
});

// The record of a call. A tap calls again.
import { StyleSheet, Text } from 'react-native';

import { space } from '@/app/look';
import { bubbleColors } from '@/components/bubble/bubbleColors';
import { Icon } from '@/components/icon';
import { number2Date } from '@/utils/time';

import { AudioRemoteStatus } from '../constants';
import type { ItemOf } from '../messages/message';
import { Bubble } from './Bubble';
import type { BubbleProps } from './bubbleProps';

type CallItem = ItemOf<'call_audio' | 'call_video'>;

const { Reject, Cancel, Busy } = AudioRemoteStatus;

/** Texts for the caller and for the called user. */
const ENDS: Record<number, readonly [own: string, others: string]> = {
  [Reject]: ['对方已拒绝', '已拒绝'],
  [Cancel]: ['已取消', '对方已取消'],
  [Busy]: ['对方无应答', '对方已取消'],
};

const kindOf = ({ type }: CallItem) => (type === 'call_audio' ? '语音通话' : '视频通话');

function callText(item: CallItem) {
  const { status, duration } = item.body;
  const length = duration > 0 && status !== Busy ? number2Date(duration) : '';
  return (ENDS[status]?.[item.isSelf ? 0 : 1] ?? kindOf(item)) + length;
}

export function MsgCall({ item, ...bubble }: BubbleProps<'call_audio' | 'call_video'>) {
  const text = callText(item);
  const kind = kindOf(item);
  const icon =
    item.type === 'call_audio' ? (
      <Icon name="icon-chat-diy-tel" size={16} wrapSize={20} color={bubbleColors.ink} />
    ) : (
      <Icon name="icon-chat-diy-video" size={20} color={bubbleColors.ink} />
    );
  return (
    <Bubble
      {...bubble}
      isSelf={item.isSelf}
      label={text.startsWith(kind) ? text : `${kind} ${text}`}
      style={styles.box}
    >
      {!item.isSelf && icon}
      <Text style={styles.text}>{text}</Text>
      {item.isSelf && icon}
    </Bubble>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.apart,
  },
  text: { fontSize: 16, lineHeight: 24, color: bubbleColors.ink },
});

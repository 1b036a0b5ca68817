// The bubble of a row: a text or a recording.
import { MsgVoice } from '@/components/voice/MsgVoice';

import type { Status } from '../AIChatService';
import { type AiMessage, TXT, VOICE } from '../message';
import { AiMsgText } from './AiMsgText';

interface Props {
  message: AiMessage;
  text?: string;
  loadStatus?: Status;
}

export function RNChatItemContent({ message, text, loadStatus }: Props) {
  const { role, type, content, body } = message;
  const isSelf = role === 'a';
  if (role === 'b' || type === TXT) {
    return <AiMsgText {...{ isSelf, content, text, loadStatus }} />;
  }
  if (type !== VOICE) return null;
  const duration = Number(body.duration) || 0;
  return <MsgVoice isSelf triangle={false} body={{ ...body, duration }} />;
}

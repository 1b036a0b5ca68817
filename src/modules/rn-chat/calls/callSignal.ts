// How two phones agree on a call: signals that travel as the JSON text of command messages.
import { read, type Told } from '@/utils/shape';

import {
  AudioRemoteStatus,
  type CallStatus,
  ChatMessageChatType,
  type ChatType,
} from '../constants';

const callSignal = {
  /** "voice" or "video". */
  event: '',
  from: '',
  /** The called party, also in what it sends back. */
  to: '',
  name: '',
  imgsrc: '',
  channelId: '',
  status: AudioRemoteStatus.Wait,
  chatType: ChatMessageChatType.PeerChat,
} as const;

/** How two phones agree on a call. It travels as the JSON text of a command message. */
export type CallSignal = Omit<Told<typeof callSignal>, 'status' | 'chatType'> & {
  status: CallStatus;
  chatType: ChatType;
};

/** Null when the command is no call signal. */
export function readCallSignal(action: unknown): CallSignal | null {
  const signal = read(action, callSignal) as CallSignal;
  return signal.event === 'voice' || signal.event === 'video' ? signal : null;
}

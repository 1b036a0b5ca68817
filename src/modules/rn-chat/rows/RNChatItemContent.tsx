// The bubble that belongs to a kind of message.
import { type RefObject, type ReactElement } from 'react';
import type { View } from 'react-native';

import { MemorizedAudio } from '@/components/voice/MsgVoice';

import type { BubbleProps } from '../bubbles/bubbleProps';
import { MsgCall } from '../bubbles/MsgCall';
import MsgImage from '../bubbles/MsgImage';
import MsgLocation from '../bubbles/MsgLocation';
import MsgPack from '../bubbles/MsgPack';
import MsgText from '../bubbles/MsgText';
import MsgVideo from '../bubbles/MsgVideo';
import type { MessageType } from '../constants';

type Draw<Kind extends MessageType> = (props: BubbleProps<Kind>) => ReactElement;

function MsgVoice({ item, onOpenMenu, ...bubble }: BubbleProps<'voice' | 'voice2'>) {
  const { body, msgId, time, type, isSelf } = item;
  return (
    <MemorizedAudio
      {...{ msgId, time, type, isSelf, ...bubble }}
      body={{ ...body, duration: Number(body.duration) || 0 }}
      onOpenMenu={(_event, view: RefObject<View | null>) => onOpenMenu(view)}
    />
  );
}

const BUBBLES: { [Kind in MessageType]?: Draw<Kind> } = {
  txt: MsgText,
  img: MsgImage,
  img2: MsgImage,
  emoji: MsgImage,
  voice: MsgVoice,
  voice2: MsgVoice,
  video: MsgVideo,
  video2: MsgVideo,
  REDPACK: MsgPack,
  transfer: MsgPack,
  call_audio: MsgCall,
  call_video: MsgCall,
  loc2: MsgLocation,
};

/** What only other apps understand is there all the same. */
const MsgUnknown: Draw<MessageType> = ({ item, ...bubble }) => (
  <MsgText {...bubble} item={{ ...item, type: 'txt', body: { content: '[消息]' } }} />
);

export function RNChatItemContent(props: BubbleProps) {
  const Content = (BUBBLES[props.item.type] ?? MsgUnknown) as Draw<MessageType>;
  return <Content {...props} />;
}

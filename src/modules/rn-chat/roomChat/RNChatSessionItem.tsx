import { Icon } from '@/components/icon';

import type { RoomSessionRecord } from './ChatService';
import { ChatSessionItemAvatar } from './ChatSessionItemAvatar';
import { SessionRow } from '../sessions/SessionRow';

interface Props {
  item: RoomSessionRecord;
  onPress(): void;
}

/** A row in the session list of the room chat. */
export const RNChatSessionItem = ({ item, onPress }: Props) => (
  <SessionRow
    name={item.r_name}
    picture={<ChatSessionItemAvatar image={item.r_image} />}
    unread={item.r_unread}
    time={item.m_time}
    words={item.m_content}
    mark={
      item.r_mute > 0 && <Icon name="icon-chat-diy-mute" width={17} height={15} color="#b2b2b2" />
    }
    onPress={onPress}
  />
);

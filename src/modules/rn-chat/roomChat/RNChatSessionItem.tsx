// A row in the session list of the room chat.
import type { RouteName, Target } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import { Icon } from '@/components/icon';
import { read } from '@/utils/shape';

import { ChatRoomMode } from '../constants';
import type { RoomSessionRecord } from './ChatService';
import { ChatSessionItemAvatar } from './ChatSessionItemAvatar';
import { PlaceholderRow, SessionRow } from '../sessions/SessionRow';

const shown = { image: '', unread: 0, name: '', content: '', time: '', mute: 0 } as const;

/** The field of the session from which each part of the row is read. */
const FIELDS = {
  image: 'r_image',
  unread: 'r_unread',
  name: 'r_name',
  content: 'm_content',
  time: 'm_time',
  mute: 'r_mute',
};

export interface SessionItemProps {
  item?: RoomSessionRecord;
  /** Replaces some of the fields that the row shows. */
  itemKey?: Partial<typeof FIELDS>;
  navigation?: ScreenNavigation;
  /** The route that a press opens, with the session as its params. */
  roomRoute?: RouteName;
  placeholder?: boolean;
}

export function RNChatSessionItem({ item, itemKey, ...props }: SessionItemProps) {
  const { navigation, roomRoute, placeholder = false } = props;
  if (placeholder || !item) {
    return <PlaceholderRow picture={<ChatSessionItemAvatar image="" />} />;
  }
  const values = Object.entries({ ...FIELDS, ...itemKey }).map(([part, field]) => [
    part,
    item[field as keyof RoomSessionRecord],
  ]);
  const { image, unread, name, content, time, mute } = read(Object.fromEntries(values), shown);
  const open = () => {
    const { r_id: room_id, r_name: room_name } = item;
    const params = { room_id, room_name, room_mode: ChatRoomMode.RoomChat, ...item };
    if (roomRoute) navigation?.navigate(...([roomRoute, params] as Target));
  };
  return (
    <SessionRow
      name={name}
      picture={<ChatSessionItemAvatar image={image} />}
      unread={unread}
      time={time}
      words={content}
      mark={mute > 0 && <Icon name="icon-chat-diy-mute" width={17} height={15} color="#b2b2b2" />}
      onPress={open}
    />
  );
}

// A session of the room chat: who, what was said last, and how much of it is unread.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { chatMessageTimer } from '@/utils/time';

import type { RoomSessionRecord } from '../service/ChatService';
import { ChatSessionItemAvatar } from './ChatSessionItemAvatar';

export const ROW = 70;
const MOST = 99;

interface Props {
  item: RoomSessionRecord;
  onPress(): void;
}

export const RNChatSessionItem = ({ item, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    onPress={onPress}
  >
    <View style={styles.picture}>
      <ChatSessionItemAvatar image={item.r_image} />
      {item.r_unread > 0 && (
        <Text style={styles.badge}>{item.r_unread > MOST ? '99+' : item.r_unread}</Text>
      )}
    </View>
    <View style={styles.words}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {item.r_name}
        </Text>
        <Text style={styles.time}>{chatMessageTimer(item.m_time)}</Text>
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.content}>
          {item.m_content}
        </Text>
        {item.r_mute > 0 && (
          <Icon name="icon-chat-diy-mute" width={17} height={15} color="#b2b2b2" />
        )}
      </View>
    </View>
  </Pressable>
);

/** A row that is still to come. */
export const RowToCome = () => (
  <View style={styles.row}>
    <View style={styles.picture}>
      <ChatSessionItemAvatar image="" />
    </View>
    <View style={styles.words}>
      <View style={[styles.blank, styles.short]} />
      <View style={styles.blank} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { height: ROW, flexDirection: 'row', backgroundColor: tint.white },
  pressed: { backgroundColor: '#ebebeb' },
  picture: { width: ROW, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: 4,
    right: 2,
    minWidth: 18,
    height: 18,
    paddingHorizontal: space.tight,
    borderRadius: 9,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: 18,
    fontSize: 11,
    color: tint.white,
    backgroundColor: tint.red,
  },
  words: {
    flex: 1,
    justifyContent: 'center',
    gap: 6,
    paddingRight: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  name: { flex: 1, fontSize: 16, color: '#191919' },
  time: { fontSize: 12, color: tint.hint },
  content: { flex: 1, fontSize: 13, color: tint.faint },
  blank: { height: 14, borderRadius: 4, backgroundColor: tint.blank },
  short: { width: '40%' },
});

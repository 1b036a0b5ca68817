// The session list of the room chat, updated while its screen is in front. No screen uses it yet: the chat tab shows
// `RNSessionList`.
import { isValidElement, type ReactElement, useCallback, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar, type HeaderBarProps } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { RefreshList, type RefreshListModel } from '@/components/RefreshList';

import { ChatRoomMode } from '../constants';
import { useFocused } from '@/app/useFocused';
import { Touch } from '@/components/Touch';
import { ChatService, roomSession, type RoomSessionRecord } from './ChatService';
import { ChatSessionItemAvatar } from './ChatSessionItemAvatar';
import { RNChatSessionItem } from './RNChatSessionItem';
import { ROW, PlaceholderRow } from '../sessions/SessionRow';

interface Props {
  navigation: ScreenNavigation;
  /** A complete header, a title, or props for the built-in header. */
  header?: ReactElement | string | Partial<HeaderBarProps>;
  /** Text shown without a connection. */
  networkError?: string;
  ListHeaderComponent?: ReactElement;
  style?: StyleProp<ViewStyle>;
}

export function RNChatSessionList({ navigation, header, style, ...props }: Props) {
  const { networkError = '网络连接不可用', ListHeaderComponent } = props;
  const [isOffline, setOffline] = useState(false);
  const list = useRef<RefreshListModel<RoomSessionRecord>>(null);
  const isFocused = useFocused(navigation);

  const reload = useCallback(async () => {
    const record = { list: [roomSession] } as const;
    const answer = await loadFor(list, 'chat_get_session_list', {}, record, {
      // The list shows placeholder rows instead of a spinner.
      loading: false,
    });
    if (answer) ChatService.setSessionList(answer.list);
    list.current?.refresh(answer ? ChatService.getSessionList() : false);
  }, []);
  useEffect(() => {
    ChatService.connect();
    const known = ChatService.getSessionList();
    if (known.length) list.current?.refresh(known);
    void reload();
  }, [reload]);
  useEffect(() => {
    if (!isFocused) return undefined;
    const ends = [
      ChatService.onListenerChatMessage((sessions) => list.current?.refresh(sessions)),
      ChatService.onStatusChange((isOnline) => setOffline(!isOnline)),
    ];
    return () => ends.forEach((end) => end());
  }, [isFocused]);

  const open = ({ r_id: room_id, r_name: room_name }: RoomSessionRecord) =>
    navigation.navigate('ChatRoom', { room_id, room_name, room_mode: ChatRoomMode.RoomChat });
  return (
    <View style={[styles.page, style]}>
      {isValidElement(header) ? (
        header
      ) : (
        <HeaderBar
          navigation={navigation}
          centerTitle={typeof header === 'string' ? header : ''}
          {...(typeof header === 'object' && (header as Partial<HeaderBarProps>))}
        />
      )}
      <RefreshList
        ref={list}
        ItemLayout={ROW}
        identify={({ r_id }: RoomSessionRecord) => r_id}
        placeholder={Math.round(GOD.WIN_HEIGHT / ROW)}
        placeholderItem={() => <PlaceholderRow picture={<ChatSessionItemAvatar image="" />} />}
        onRefresh={() => void reload()}
        ListHeaderComponent={
          <>
            {isOffline && (
              <Touch style={styles.strip} onPress={() => setOffline(false)}>
                <Icon name="icon-df-warning" size={16} color={tint.red} />
                <Text style={styles.stripText}>{networkError}</Text>
              </Touch>
            )}
            {ListHeaderComponent}
          </>
        }
        renderItem={({ item }) => <RNChatSessionItem item={item} onPress={() => open(item)} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  strip: {
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.edge,
    backgroundColor: '#fdeceb',
  },
  stripText: { fontSize: 14, color: tint.soft },
});

// The session list of the room chat, updated while its screen is in front. No screen uses it yet: the chat tab shows
// `RNSessionList`.
import {
  isValidElement,
  type ReactElement,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { HeaderBar, type HeaderBarProps } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import {
  RefreshList,
  type RefreshListModel,
  type RefreshListProps,
} from '@/components/RefreshList';

import { useFocused } from '@/app/useFocused';
import { Touch } from '@/components/Touch';
import { ChatService, getSessionList, type RoomSessionRecord } from './ChatService';
import { RNChatSessionItem, type SessionItemProps } from './RNChatSessionItem';
import { ROW } from '../sessions/SessionRow';

type OwnSettings =
  | 'ref'
  | 'data'
  | 'renderItem'
  | 'identify'
  | 'placeholder'
  | 'placeholderItem'
  | 'pinchGestureEnabled'
  | 'ItemLayout'
  | 'ListHeaderComponent';

export interface RNChatSessionListHandle {
  /** Starts updating the list. This also happens when its screen gets the focus. */
  listener(): void;
  removeListener(): void;
}

/** Other props are passed on to the list. */
interface Props
  extends
    Omit<RefreshListProps<RoomSessionRecord>, OwnSettings>,
    Pick<SessionItemProps, 'itemKey' | 'roomRoute'> {
  ref?: Ref<RNChatSessionListHandle>;
  navigation: ScreenNavigation;
  /** A complete header, a title, or props for the built-in header. */
  header?: ReactElement | string | Partial<HeaderBarProps>;
  /** Text shown without a connection. */
  networkError?: string;
  ListHeaderComponent?: ReactElement;
  /** Style of the list without its header. */
  wrap?: StyleProp<ViewStyle>;
}

export function RNChatSessionList({ ref, navigation, header, style, wrap, ...props }: Props) {
  const { networkError = '网络连接不可用', ListHeaderComponent, ...others } = props;
  const { itemKey, roomRoute = 'ChatRoom', ...settings } = others;
  const [isOffline, setOffline] = useState(false);
  const list = useRef<RefreshListModel<RoomSessionRecord>>(null);
  const isFocused = useFocused(navigation);

  const reload = useCallback(async () => {
    // The list shows placeholder rows instead of a spinner.
    const sessions = await getSessionList({ loading: false, failure: null });
    if (sessions) ChatService.setSessionList(sessions);
    list.current?.refresh(sessions ? ChatService.getSessionList() : false);
  }, []);
  useEffect(() => {
    ChatService.connect();
    const known = ChatService.getSessionList();
    if (known.length) list.current?.refresh(known);
    void reload();
  }, [reload]);
  const [handle] = useState((): RNChatSessionListHandle => {
    const ends: (() => void)[] = [];
    return {
      listener() {
        if (ends.length) return;
        ends.push(
          ChatService.onListenerChatMessage((sessions) => list.current?.refresh(sessions)),
          ChatService.onStatusChange((isOnline) => setOffline(!isOnline)),
        );
      },
      removeListener: () => ends.splice(0).forEach((end) => end()),
    };
  });
  useImperativeHandle(ref, () => handle, [handle]);
  useEffect(() => {
    if (isFocused) handle.listener();
    return handle.removeListener;
  }, [isFocused, handle]);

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
        style={wrap}
        onRefresh={() => void reload()}
        {...settings}
        ref={list}
        ItemLayout={ROW}
        identify={({ r_id }: RoomSessionRecord) => r_id}
        placeholder={Math.round(GOD.WIN_HEIGHT / ROW)}
        placeholderItem={() => <RNChatSessionItem placeholder />}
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
        renderItem={({ item }) => (
          <RNChatSessionItem {...{ item, itemKey, navigation, roomRoute }} />
        )}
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

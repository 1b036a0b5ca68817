// The messages of a room as a list that stands at its end, follows it, and stays where it is while older ones are put
// in front.
import {
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import type { ListView } from '@/platform/lists/listTypes';
import { LongList } from '@/platform/lists/LongList';
import { RefreshControl } from '@/platform/lists/RefreshControl';
import { debounceFn } from '@/utils/timing';

import type { ChatType } from '../constants';
import type { ChatMessageItem } from '../messages/message';
import { MessageRow } from '../rows/MessageRow';
import type { RowActions } from '../rows/rowActions';
import type { RoomMessages } from './RoomMessages';

export interface MessageListHandle {
  /** Soon: several wishes in a row are one. */
  toEnd(): void;
}

interface Props {
  ref?: Ref<MessageListHandle>;
  messages: RoomMessages;
  roomType: ChatType;
  actions: RowActions;
  /** The user scrolls. */
  onDrag(): void;
}

const PAUSE = 100;
/** So near to its end, where the newest message is in sight, the list is at its end. */
const NEAR = 60;
/** Space below the newest message. */
const END = 20;

/** The list follows its end by itself: FlashList loses it when messages come faster than it scrolls. */
const keptPosition = { startRenderingFromBottom: true, autoscrollToTopThreshold: -1 } as const;

export function MessageList({ ref, messages, roomType, actions, onDrag }: Props) {
  const items = useSyncExternalStore(messages.subscribe, () => messages.items);
  const revision = useSyncExternalStore(messages.subscribe, () => messages.revision);
  const isUnread = useSyncExternalStore(messages.subscribe, () => messages.isUnread);
  const [isPulled, setPulled] = useState(false);
  const list = useRef<ListView>(null);
  const isAtEnd = useRef(true);
  const offset = useRef(0);
  /** The message at the upper edge. */
  const top = useRef<string>(undefined);
  /** In a browser a covered screen has no size, and the list would lose its place: it is built anew at this row. */
  const [{ isCovered, row }, setPlace] = useState({ isCovered: false, row: -1 });

  const scrollToEnd = useCallback(() => list.current?.scrollToEnd({ animated: false }), []);
  const toEnd = useMemo(() => debounceFn(scrollToEnd, { wait: PAUSE }), [scrollToEnd]);
  useImperativeHandle(ref, () => ({ toEnd }), [toEnd]);

  const renderRow = useCallback(
    ({ item }: { item: ChatMessageItem }) => (
      <MessageRow item={item} roomType={roomType} actions={actions} revision={revision} />
    ),
    [roomType, actions, revision],
  );
  const pull = async () => {
    setPulled(true);
    await messages.loadOlder();
    setPulled(false);
  };

  return (
    <View
      style={styles.box}
      // The keyboard and the panels take room from below: the newest message stays in sight.
      onLayout={({ nativeEvent: { layout } }) => {
        const isTop = ({ msgId }: ChatMessageItem) => !isAtEnd.current && msgId === top.current;
        if (isCovered !== (layout.height === 0)) {
          setPlace({ isCovered: !isCovered, row: items.findIndex(isTop) });
        } else if (isAtEnd.current) scrollToEnd();
      }}
      onTouchMove={onDrag}
    >
      {isCovered ? null : items.length > 0 ? (
        <LongList<ChatMessageItem>
          ref={list}
          style={styles.box}
          data={items}
          renderItem={renderRow}
          extraData={renderRow}
          keyExtractor={({ msgId }) => msgId}
          initialScrollIndex={row < 0 ? undefined : row}
          maintainVisibleContentPosition={keptPosition}
          onStartReached={() => void messages.loadOlder()}
          onStartReachedThreshold={0.5}
          refreshControl={<RefreshControl refreshing={isPulled} onRefresh={() => void pull()} />}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          // FlashList opens at the upper edge of the last row. If there is no other row, this space above makes that
          // the end of the list.
          ListHeaderComponent={
            <View style={styles.start}>{isUnread && <Unread onRetry={messages.catchUp} />}</View>
          }
          ListFooterComponent={<View style={styles.end} />}
          onContentSizeChange={() => {
            if (isAtEnd.current)
              list.current?.getNativeScrollRef()?.scrollToEnd({ animated: false });
          }}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
            if (!layoutMeasurement.height) return;
            top.current = items[list.current?.getFirstVisibleIndex?.() ?? 0]?.msgId;
            const below = contentSize.height - layoutMeasurement.height - contentOffset.y;
            // New messages put the end further away: only who scrolls up leaves it.
            isAtEnd.current =
              below < NEAR || (isAtEnd.current && contentOffset.y >= offset.current);
            offset.current = contentOffset.y;
          }}
        />
      ) : (
        <View style={styles.empty}>
          <View style={styles.ground}>
            <Icon name="icon-diy-logo" width={70} style={styles.logo} />
          </View>
          {isUnread && <Unread onRetry={messages.catchUp} />}
        </View>
      )}
    </View>
  );
}

const Unread = ({ onRetry }: { onRetry(): Promise<void> }) => (
  <Touch style={styles.unread} onPress={() => void onRetry()}>
    <Text style={styles.unreadText}>{GOD.fn.lang('system.list_reload')}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  box: { flex: 1 },
  empty: { flex: 1, alignItems: 'center', paddingTop: '40%' },
  /** Keeps the pattern of the paper away from the logo. */
  ground: {
    padding: 20,
    borderRadius: 55,
    backgroundColor: tint.page,
    boxShadow: `0 0 40px 40px ${tint.page}`,
  },
  logo: { opacity: 0.1 },
  unread: { alignSelf: 'center', padding: space.edge },
  unreadText: { fontSize: 13, color: tint.link },
  start: { minHeight: END },
  end: { height: END },
});

// The messages of a room. The list opens at its end and follows new messages there; it keeps its position while older
// messages are added above.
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
import { useSettling } from './useSettling';

export interface MessageListHandle {
  /** Scrolls after a short pause; several calls in a row scroll once. */
  toEnd(): void;
}

interface Props {
  ref?: Ref<MessageListHandle>;
  messages: RoomMessages;
  roomType: ChatType;
  actions: RowActions;
  onDrag(): void;
}

const PAUSE = 100;
/** In px. This close to its end, the list counts as being at the end. */
const NEAR = 60;
/** Space below the newest message. */
const END = 20;

/** `onContentSizeChange` keeps the list at its end, because FlashList fails to do so when many messages arrive. */
const keptPosition = { startRenderingFromBottom: true, autoscrollToTopThreshold: -1 } as const;

export function MessageList({ ref, messages, roomType, actions, onDrag }: Props) {
  const items = useSyncExternalStore(messages.subscribe, () => messages.items);
  const revision = useSyncExternalStore(messages.subscribe, () => messages.revision);
  const hasLoadFailed = useSyncExternalStore(messages.subscribe, () => messages.hasLoadFailed);
  const [isPulled, setPulled] = useState(false);
  const list = useRef<ListView>(null);
  const isAtEnd = useRef(true);
  const offset = useRef(0);
  /** Id of the message at the upper edge. */
  const top = useRef<string>(undefined);
  /** In the browser, a covered list has no height and loses its position. It is removed, and created again at `row`. */
  const [{ isCovered, row }, setPlace] = useState({ isCovered: false, row: -1 });

  const scrollToEnd = useCallback(
    () => list.current?.getNativeScrollRef()?.scrollToEnd({ animated: false }),
    [],
  );
  const toEnd = useMemo(() => debounceFn(scrollToEnd, { wait: PAUSE }), [scrollToEnd]);
  useImperativeHandle(ref, () => ({ toEnd }), [toEnd]);

  const settling = useSettling(() => {
    if (isAtEnd.current) scrollToEnd();
  });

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
      // Keep the newest message visible when the keyboard or a panel makes the list shorter.
      onLayout={({ nativeEvent: { layout } }) => {
        const isTop = ({ msgId }: ChatMessageItem) => !isAtEnd.current && msgId === top.current;
        if (isCovered !== (layout.height === 0)) {
          setPlace({ isCovered: !isCovered, row: items.findIndex(isTop) });
        } else if (isAtEnd.current) scrollToEnd();
      }}
      onTouchMove={onDrag}
      {...settling.touches}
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
          // FlashList opens at the upper edge of the last row. If there is only one row, the space above that row
          // makes this position the end of the list.
          ListHeaderComponent={
            <View style={styles.start}>
              {hasLoadFailed && <RetryButton onRetry={messages.catchUp} />}
            </View>
          }
          ListFooterComponent={<View style={styles.end} />}
          {...settling.drags}
          onContentSizeChange={() => {
            settling.start();
            if (isAtEnd.current) scrollToEnd();
          }}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
            if (!layoutMeasurement.height) return;
            top.current = items[list.current?.getFirstVisibleIndex?.() ?? 0]?.msgId;
            const below = contentSize.height - layoutMeasurement.height - contentOffset.y;
            const isLeaving = contentOffset.y < offset.current && !settling.isSettling.current;
            offset.current = contentOffset.y;
            // New messages also increase the distance to the end: the user only leaves the end by scrolling up.
            isAtEnd.current = below < NEAR || (isAtEnd.current && !isLeaving);
          }}
        />
      ) : (
        <View style={styles.empty}>
          <View style={styles.ground}>
            <Icon name="icon-diy-logo" width={70} style={styles.logo} />
          </View>
          {hasLoadFailed && <RetryButton onRetry={messages.catchUp} />}
        </View>
      )}
    </View>
  );
}

const RetryButton = ({ onRetry }: { onRetry(): Promise<void> }) => (
  <Touch style={styles.retry} onPress={() => void onRetry()}>
    <Text style={styles.retryText}>{GOD.fn.lang('system.list_reload')}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  box: { flex: 1 },
  empty: { flex: 1, alignItems: 'center', paddingTop: '40%' },
  /** Hides the background pattern around the logo. */
  ground: {
    padding: 20,
    borderRadius: 55,
    backgroundColor: tint.page,
    boxShadow: `0 0 40px 40px ${tint.page}`,
  },
  logo: { opacity: 0.1 },
  retry: { alignSelf: 'center', padding: space.edge },
  retryText: { fontSize: 13, color: tint.link },
  start: { minHeight: END },
  end: { height: END },
});

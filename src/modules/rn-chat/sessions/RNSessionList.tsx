// The list of conversations with friends and groups.
import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import type { Answer } from '@/app/server/Http';
import { isGone, isListed } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { CacheHookStore } from '@/app/session/userStores';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { read } from '@/utils/shape';

import { SendStatus } from '../constants';
import { openRowMenu } from '../rowMenu';
import { IMService } from '../service/IMService';
import { PopSearch } from './PopSearch';
import { RNSessionItem } from './RNSessionItem';
import { SearchBar } from './SearchBar';
import { session, sessionPage, type SessionRecord } from './session';
import { ROW, PlaceholderRow } from './SessionRow';

export interface RNSessionListHandle {
  /** Call this when the user returns to the screen. */
  onReturn(): void;
}

interface Props {
  ref?: Ref<RNSessionListHandle>;
  navigation: ScreenNavigation;
  /** Called with each answer, including refusals. */
  success?(answer: Answer): void;
}

const LIST = 'im_list';
const TAG = 'im-list';
/** Number of rows stored for the next start, which shows them until the server answers. They fill a screen. */
const KEPT = 15;

const idOf = ({ room_id }: SessionRecord) => room_id;

export function RNSessionList({ ref, navigation, success }: Props) {
  const list = useRef<PagedListHandle<SessionRecord>>(null);
  const [word, setWord] = useState('');
  useImperativeHandle(ref, () => ({ onReturn: () => void list.current?.reload() }));
  useLayoutEffect(() => {
    const kept = read(CacheHookStore.get(TAG)?.list, [session]);
    const model = list.current?.model();
    if (!model || !kept.length) return;
    model.update(kept);
    // The first page is being loaded: do not load another one before it has arrived.
    model.isLoading = true;
  }, []);
  // The user can return here while the last message is still being sent: reload the list when it has arrived.
  useEffect(
    () =>
      IMService.emitter.on('onSendMessage', ({ status }) => {
        if (status === SendStatus.SUCCESS && navigation.isFocused()) void list.current?.reload();
      }),
    [navigation],
  );

  const search = (next: string) => {
    if (next === word) void list.current?.reload();
    setWord(next);
  };
  const open = ({ room_id, mode, s_name }: SessionRecord) => {
    if (!GOD.fn.isLogin()) return;
    navigation.navigate('ChatRoom', { room_id, room_mode: mode, room_name: s_name });
  };
  const remove = async ({ room_id }: SessionRecord) => {
    const fields = { you_id: room_id, group_number: room_id, type: 'delete' };
    const isIt = (row: SessionRecord) => row.room_id === room_id;
    const hasArrived = () => isGone(isListed(LIST, {}, sessionPage, isIt));
    const options = { showsSuccess: false };
    if (await sendOnce('im_session_set', fields, hasArrived, options)) list.current?.remove(isIt);
  };
  const offerRemoval = (item: SessionRecord, event: GestureResponderEvent) => {
    if (!GOD.fn.isLogin()) return;
    const onPress = () => void remove(item);
    openRowMenu(event, { title: '删除该聊天', icon: 'icon-shanchu', onPress });
  };

  return (
    <PagedList
      ref={list}
      action={LIST}
      word={word}
      page={sessionPage}
      identify={idOf}
      hidesReason
      onAnswer={success}
      onRefusal={success}
      ItemLayout={ROW}
      recycles
      // Load the next page one screen before the end of the list.
      onEndReachedThreshold={1}
      placeholder={20}
      placeholderItem={() => <PlaceholderRow picture={<View style={styles.face} />} />}
      // Do not store search results for the next start.
      placeholderTag={word === '' ? TAG : undefined}
      cache={KEPT}
      style={styles.list}
      ListHeaderComponent={
        <SearchBar
          word={word}
          onPress={() => PopSearch.open(search, { tag: 'session', value: word })}
          onClear={() => search('')}
        />
      }
      renderItem={({ item }) => (
        <RNSessionItem
          item={item}
          onPress={() => open(item)}
          onLongPress={(event) => offerRemoval(item, event)}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { backgroundColor: tint.white },
  face: { width: 50, height: 50, borderRadius: 5, backgroundColor: tint.blank },
});

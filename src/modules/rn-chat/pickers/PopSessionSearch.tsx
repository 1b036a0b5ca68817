// The page for choosing the chat to which a message is forwarded.
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Popup } from '@/components/popup/Popup';
import { PagedList } from '@/components/RefreshList';
import { SearchField } from '@/components/search/SearchField';

import { PersonRow } from '../people/PersonRow';
import { sessionPage, type SessionRecord } from '../sessions/session';

interface Options {
  title?: string;
  /** Id of a room that the list leaves out. */
  group?: string;
  callback(ids: string[], sessions: SessionRecord[]): void;
}

export class PopSessionSearch extends Popup {
  static open(options: Options) {
    return PopSessionSearch.present({
      kind: 'pull',
      side: 'right',
      style: styles.sheet,
      content: <PopSearchView {...options} close={() => PopSessionSearch.close()} />,
    });
  }
}

export function PopSearchView({
  title = '选择一个聊天',
  group,
  callback,
  close,
}: Options & { close(): void }) {
  const [word, setWord] = useState('');
  return (
    <View style={styles.page}>
      <HeaderBar theme={tint.white} centerTitle={title} leftOnPress={close} />
      <SearchField height={45} onSearch={setWord} />
      <PagedList
        action="im_list"
        word={word}
        page={sessionPage}
        pageSize={50}
        identify={({ room_id }: SessionRecord) => room_id}
        ListLoadDataText={GOD.fn.lang('system.list_loading')}
        renderItem={({ item }) =>
          item.room_id === group || item.room_id === GOD.userinfo.username ? null : (
            <PersonRow
              name={item.s_nickname}
              picture={item.s_face}
              onPress={() => callback([item.room_id], [item])}
            />
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { width: '100%' },
  page: {
    flex: 1,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
});

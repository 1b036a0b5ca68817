import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import type { Told } from '@/utils/shape';

import { Buttons } from './Buttons';

const newsItem = { number: '', title: '' } as const;
const newsPage = { infomationResultData: [newsItem] } as const;
type NewsItem = Told<typeof newsItem>;

let draws = 0;

export default function List() {
  const list = useRef<PagedListHandle<NewsItem>>(null);
  const [type, setType] = useState('');
  const [taps, setTaps] = useState(0);
  const [shownDraws, showDraws] = useState(0);
  const actions = {
    公告: () => setType('notice'),
    活动: () => setType('event'),
    重载: () => list.current?.reload(),
    添加: () => list.current?.model()?.push([{ number: 'new', title: '刚刚发布' }]),
    计数: () => showDraws(draws),
  };
  return (
    <View style={styles.page}>
      <Text testID="log">{`点${taps} 画${shownDraws}`}</Text>
      <View style={styles.buttons}>
        <Buttons actions={actions} />
      </View>
      <PagedList
        ref={list}
        action="view_infomation_list"
        fields={{ type }}
        page={newsPage}
        pageSize={10}
        identify={({ title }) => title}
        renderItem={({ item }) => <Row item={item} onPress={() => setTaps(taps + 1)} />}
      />
    </View>
  );
}

function Row({ item, onPress }: { item: NewsItem; onPress(): void }) {
  draws += 1;
  return (
    <Pressable style={styles.row} onPress={onPress}>
      <Text>{item.title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, gap: 12 },
  buttons: { flexDirection: 'row', gap: 8 },
  row: { height: 100, justifyContent: 'center' },
});

import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PagedList } from '@/components/RefreshList';
import { Touch } from '@/components/Touch';
import type { Told } from '@/utils/shape';

const newsItem = { number: '', title: '', describe: '', date: '' } as const;

type NewsItem = Told<typeof newsItem>;

export const newsPage = { infomationResultData: [newsItem] } as const;

const PAGE = 15;
const ROW = 120;

export default class News extends Component<ScreenProps> {
  private readonly open = ({ number }: NewsItem) =>
    this.props.navigation.navigate('NewsDetail', { number });

  override render() {
    return (
      <View style={styles.page}>
        <HeaderBar theme="transparent" centerTitle="新闻公告" navigation={this.props.navigation} />
        <PagedList
          action="view_infomation_list"
          page={newsPage}
          pageSize={PAGE}
          flash={false}
          ItemLayout={ROW}
          placeholder={10}
          placeholderItem={() => <PlaceholderRow />}
          renderItem={({ item }) => <Row item={item} onPress={() => this.open(item)} />}
        />
      </View>
    );
  }
}

function Row({ item, onPress }: { item: NewsItem; onPress(): void }) {
  return (
    <View style={styles.row}>
      <Touch onPress={onPress} style={styles.card}>
        <Text numberOfLines={1} style={styles.title}>
          {item.title}
        </Text>
        <Text numberOfLines={1} style={styles.summary}>
          {item.describe}
        </Text>
        <Text style={styles.date}>{item.date}</Text>
      </Touch>
    </View>
  );
}

const PlaceholderRow = () => (
  <View style={styles.row}>
    <View style={styles.card}>
      <View style={styles.line} />
      <View style={[styles.line, styles.shorter]} />
      <View style={styles.shortLines}>
        <View style={[styles.line, styles.short]} />
        <View style={[styles.line, styles.short]} />
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { height: ROW, paddingHorizontal: space.apart, paddingTop: space.apart },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  title: { fontSize: 16, fontWeight: '700', color: tint.ink },
  summary: { fontSize: 13, color: tint.soft },
  date: { fontSize: 12, color: tint.faint },
  line: { height: 12, borderRadius: 6, backgroundColor: tint.blank },
  shorter: { width: '75%' },
  shortLines: { flexDirection: 'row', gap: space.apart },
  short: { width: '25%' },
});

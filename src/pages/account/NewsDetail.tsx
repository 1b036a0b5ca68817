// One news entry: its title and date above the page that holds its body.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { leavePage, type ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { WebPage } from '@/components/screen/WebPage';
import { read } from '@/utils/shape';

const news = { title: '', date: '', content_url: '' };

export default class NewsDetail extends Component<ScreenProps, typeof news> {
  static readonly SAFE_VIEW = '#fff';

  override state = news;

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const { navigation, route } = this.props;
    const answer = await ask('view_infomation_info', read(route.params, { number: '' }), news);
    if (answer) this.setState(answer);
    else leavePage(navigation);
  }

  override render() {
    const { title, date, content_url } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar theme="transparent" centerTitle="新闻详情" navigation={this.props.navigation} />
        <View style={styles.head}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.date}>发布时间：{date}</Text>
        </View>
        <View style={styles.body}>
          <WebPage url={content_url} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  head: { paddingHorizontal: 20, paddingTop: 12, gap: 8 },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '700', color: '#1f2329' },
  date: { fontSize: 12, color: '#a3a8b0' },
  body: { flex: 1 },
});

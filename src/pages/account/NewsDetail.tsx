// One news entry: its title and date above the page that holds its body.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Http } from '@/app/server/Http';
import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { WebPage } from '@/components/screen/WebPage';
import { getParse } from '@/utils/path';

const noNews = { title: '', date: '', content_url: '' };

export default class NewsDetail extends Component<ScreenProps<{ number: string }>, typeof noNews> {
  static readonly SAFE_VIEW = '#fff';

  override state = noNews;

  override componentDidMount() {
    GOD.fn.loading.show();
    void this.getData();
  }

  private async getData() {
    const number = this.props.route.params?.number ?? '';
    const { success, data } = await Http.post('@view_infomation_info', { number });
    GOD.fn.loading.hide();
    if (success) this.setState(getParse([data, 'data.0', noNews]) as typeof noNews);
    else if (data.code !== null) this.props.navigation.goBack();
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

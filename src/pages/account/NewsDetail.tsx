// One news entry: its title and date above the page that holds its body.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { WebPage } from '@/components/screen/WebPage';
import { read } from '@/utils/shape';

export const news = { title: '', date: '', content_url: '' };

export default class NewsDetail extends Component<ScreenProps, typeof news> {
  static readonly SAFE_VIEW = tint.white;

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
  page: { flex: 1, backgroundColor: tint.white },
  head: { paddingHorizontal: 20, paddingTop: space.apart, gap: space.near },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '700', color: tint.ink },
  date: { fontSize: 12, color: tint.faint },
  body: { flex: 1 },
});

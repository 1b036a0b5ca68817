// A news entry: its title and date, and the web page with its text.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { WebPage } from './WebPage';
import { read } from '@/utils/shape';

export const news = { title: '', date: '', content_url: '' };

interface State {
  entry: typeof news | null;
}

export default class NewsDetail extends Component<ScreenProps, State> {
  static readonly SUBJECT = 'number';
  static readonly SAFE_VIEW = tint.white;

  override state: State = { entry: null };

  private readonly getData = async () => {
    const { navigation, route } = this.props;
    const fields = read(route.params, { number: '' });
    const entry = await loadFor(this, 'view_infomation_info', fields, news, {
      closesOnRefusal: true,
    });
    if (entry) this.setState({ entry });
    else if (entry === null) leavePage(navigation);
  };

  override render() {
    const { entry } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar theme="transparent" centerTitle="新闻详情" navigation={this.props.navigation} />
        {entry ? (
          <>
            <View style={styles.head}>
              <Text style={styles.title}>{entry.title}</Text>
              <Text style={styles.date}>发布时间：{entry.date}</Text>
            </View>
            <View style={styles.body}>
              <WebPage url={entry.content_url} />
            </View>
          </>
        ) : (
          <FirstLoad load={this.getData} />
        )}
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

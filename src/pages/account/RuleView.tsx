// A text page of the server, such as an agreement or "About us".
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { WebPage } from './WebPage';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { read } from '@/utils/shape';

/** `type` is the key of the page; `button: false` hides the button below it. */
const opened = { title: '', type: '', button: true } as const;

interface State {
  url: string | null;
}

export default class RuleView extends Component<ScreenProps, State> {
  static readonly SUBJECT = 'type';
  static readonly SAFE_VIEW = tint.white;

  override state: State = { url: null };
  private readonly page = read(this.props.route.params, opened);

  private readonly getData = async () => {
    const fields = { page: this.page.type };
    const answer = await loadFor(
      this,
      'view_page',
      fields,
      { content_url: '' },
      { closesOnRefusal: true },
    );
    if (answer) this.setState({ url: answer.content_url });
    else if (answer === null) leavePage(this.props.navigation);
  };

  override render() {
    const { navigation } = this.props;
    const { title, button } = this.page;
    const { url } = this.state;
    const { start, end } = GOD.Theme;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          barFlex={[1, 6, 1]}
          centerTitle={title}
          navigation={navigation}
        />
        <View style={styles.body}>
          {url === null ? <FirstLoad load={this.getData} /> : <WebPage url={url} />}
        </View>
        {button && (
          <Touch onPress={() => navigation.goBack()}>
            <LinearGradient
              colors={[start, end, start]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={styles.button}
            >
              <Text style={styles.buttonText}>我已知晓</Text>
            </LinearGradient>
          </Touch>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  body: { flex: 1 },
  button: { height: 46, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, fontWeight: '600', color: tint.white },
});

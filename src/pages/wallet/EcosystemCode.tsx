// The code by which others find the user and send them Qiv豆.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PullScroll } from '@/components/screen/PullScroll';

import { ReceiveCard } from './deposit/ReceiveCard';

interface State {
  link_url: string;
  X_number: string;
}

const GOLD = '#eeb600';

export default class EcosystemCode extends Component<ScreenProps, State> {
  static readonly SAFE_VIEW = GOLD;
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { link_url: GOD.userinfo.username, X_number: '' };

  override componentDidMount() {
    void this.getData(true);
  }

  private readonly getData = async (isFirst = false) => {
    // What an answer lacks stays as it is.
    const shape = { ...this.state };
    const options = { owner: this, loading: isFirst, refusal: 'warning' } as const;
    const answer = await ask('user_info_show', {}, shape, options);
    if (answer) this.setState(answer);
  };

  override render() {
    const { link_url, X_number } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          navigation={this.props.navigation}
          leftBar={{ name: 'icon-left', color: tint.white }}
          centerTitle="收款码"
          centerTitleStyle={styles.title}
        />
        <PullScroll onRefresh={this.getData} contentContainerStyle={styles.content}>
          <Text style={styles.name}>{GOD.fn.lang('system.app_name')}</Text>
          <ReceiveCard link={link_url} number={X_number} />
        </PullScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: GOLD },
  title: { color: tint.white },
  content: { flexGrow: 1, alignItems: 'center', paddingVertical: space.apart, gap: space.edge },
  name: { fontSize: 34, fontWeight: '700', color: tint.white },
});

// The code that others scan to send Qiv豆 to the user.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { PullScroll } from '@/components/screen/PullScroll';

import { ReceiveCard } from './deposit/ReceiveCard';

interface State {
  /** null until loaded. */
  account: { link_url: string; X_number: string } | null;
}

const GOLD = '#eeb600';

export default class EcosystemCode extends Component<ScreenProps, State> {
  static readonly SAFE_VIEW = GOLD;
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { account: null };

  private readonly getData = async () => {
    const options = { refusal: 'warning' } as const;
    // Fields that are missing in the answer keep their values.
    const known = this.state.account ?? { link_url: GOD.userinfo.username, X_number: '' };
    const account = await loadFor(this, 'user_info_show', {}, known, options);
    if (account) this.setState({ account });
  };

  override render() {
    const { account } = this.state;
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
          <ReceiveCard link={account?.link_url ?? ''} number={account?.X_number ?? ''}>
            {!account && <FirstLoad load={this.getData} />}
          </ReceiveCard>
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

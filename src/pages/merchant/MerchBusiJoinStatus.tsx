// The state of the user's contract for collecting payments by scanning, and its next step.
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { Banners } from '@/components/Banners';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { PullScroll } from '@/components/screen/PullScroll';

import {
  ContractState,
  type PayContractStatus,
  payContractStatus,
  stateOf,
} from './contract/payContractStatus';
import { StatusCard } from './StatusCard';

interface State {
  /** null until loaded. */
  status: PayContractStatus | null;
}

export default class MerchBusiJoinStatus
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  static readonly SAFE_VIEW = tint.panel;

  override state: State = { status: null };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    const status = await loadFor(this, 'pay_set_init', {}, payContractStatus);
    if (status) this.setState({ status });
  };

  private readonly apply = () => this.props.navigation.navigate('MerchBusiJoinA');

  private readonly begin = () => {
    if (this.state.status?.createStore === 1) this.apply();
    else GOD.fn.msg('暂未开放，请联系客服', 'info');
  };

  private readonly confirmName = () => {
    const { wechat_check_url, tips4 } = this.state.status!;
    this.props.navigation.navigate('MerchBusiJoinD', { wechat_check_url, tips4 });
  };

  private actionOf(state: number) {
    if (state === ContractState.returned) return { title: '重新提交', onPress: this.apply };
    if (state !== ContractState.authorising) return null;
    return { title: '实名认证授权', onPress: this.confirmName };
  }

  override render() {
    const { navigation } = this.props;
    const { status } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle="收款签约"
          navigation={navigation}
          rightBar={<Icon name="icon-customer_service" size={22} color={tint.ink} />}
          rightLabel="联系客服"
          rightOnPress={() => navigation.navigate('CustomerService')}
        />
        <PullScroll contentContainerStyle={styles.content} onRefresh={this.getData}>
          <Banners pictures={status?.bannerArray.map(({ number }) => number) ?? []} />
          {status ? this.renderContract(status) : <FirstLoad load={this.getData} />}
        </PullScroll>
      </View>
    );
  }

  private renderContract(status: PayContractStatus) {
    const state = stateOf(status);
    if (!(state >= 0)) return null;
    const { createStoreState, createStoreStateTxt, createStoreMsg, txt1, txt2 } = status;
    const isOpen = createStoreState === ContractState.none;
    return (
      <>
        <StatusCard
          title={txt1}
          text={txt2}
          action={isOpen ? { title: '立即签约', onPress: this.begin } : null}
          state={
            state > 0
              ? { title: createStoreStateTxt, text: createStoreMsg, action: this.actionOf(state) }
              : null
          }
        />
        {state === ContractState.inForce && (
          <MainButton
            title="立即扫码收款"
            onPress={() => this.props.navigation.navigate('MerchBusiProceeds')}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  content: { flexGrow: 1, gap: space.apart, padding: space.apart },
});

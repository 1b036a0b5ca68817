// Where a user applies for a shop, sees the application's state, and later opens the shop's back office.
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { Banners } from '@/components/Banners';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { PullScroll } from '@/components/screen/PullScroll';
import { ScreenGlow } from '@/components/screen/ScreenGlow';

import { draft } from './apply/draft';
import { Shortcuts } from './apply/Shortcuts';
import { APPROVED, type ApplyState, applyState, mayApply, RETURNED, stateOf } from './applyState';
import type { ShopKind } from './shopProfile';
import { StatusCard } from './StatusCard';

interface Offer {
  kind: ShopKind;
  applyType: 1 | 2;
  title: string;
  text: string;
}

const OFFERS: Offer[] = [
  {
    kind: 'shop',
    applyType: 1,
    title: '线上商家',
    text: '入驻成为Orbelle线上商家，享受贴心服务，新商家全面扶持，快速上手店铺运营',
  },
  {
    kind: 'store',
    applyType: 2,
    title: '线下商家',
    text: '入驻成为Orbelle线下商家，更多流量曝光，帮助您快速引流，快速上手店铺运营',
  },
];

interface State {
  /** null until loaded. */
  answer: ApplyState | null;
}

export default class MerchantApplication
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  override state: State = { answer: null };

  /** Back on this page, the application's draft is thrown away. */
  onListenerFocus() {
    draft.reset();
  }

  onReturn = () => this.getData();

  private readonly getData = async (loading?: boolean) => {
    const answer = await loadFor(this, 'shop_set_init', {}, applyState, { loading });
    if (answer) this.setState({ answer });
  };

  private renderCard(all: ApplyState, { kind, applyType, title, text }: Offer) {
    const { navigation } = this.props;
    const { isOffered, state, ...texts } = stateOf(all, kind);
    const apply = () => {
      if (isOffered) navigation.navigate('MerchantApplicationFirst', { applyType });
      else GOD.fn.msg('暂未开放，请联系客服', 'info');
    };
    const applyAgain = () =>
      navigation.navigate('MerchantApplicationFirst', { applyType, edit: true });
    return (
      <StatusCard
        key={kind}
        title={title}
        text={text}
        action={mayApply(all) ? { title: '立即申请', onPress: apply } : null}
        state={
          state > 0
            ? {
                ...texts,
                action: state === RETURNED ? { title: '重新提交', onPress: applyAgain } : null,
              }
            : null
        }
      />
    );
  }

  override render() {
    const { navigation } = this.props;
    const { answer } = this.state;
    const shop = answer && OFFERS.find(({ kind }) => stateOf(answer, kind).state === APPROVED);
    return (
      <View style={styles.page}>
        <ScreenGlow />
        <HeaderBar
          theme="transparent"
          centerTitle="商家入驻"
          leftBar={{ name: 'icon-left' }}
          navigation={navigation}
          rightBar={<Icon name="icon-refresh1" size={20} color={tint.ink} />}
          rightLabel="刷新"
          rightOnPress={() => void this.getData(true)}
        />
        <PullScroll onRefresh={this.getData} contentContainerStyle={styles.content}>
          <Banners pictures={answer?.bannerArray.map(({ number }) => number) ?? []} />
          {shop && <Shortcuts kind={shop.kind} navigation={navigation} />}
          {answer ? (
            OFFERS.map((offer) => this.renderCard(answer, offer))
          ) : (
            <FirstLoad load={this.getData} />
          )}
          <Icon
            name="icon-diy-service"
            size={52}
            style={styles.service}
            onPress={() => {
              if (GOD.fn.isLogin()) navigation.navigate('CustomerService');
            }}
            touchArgs={{ accessibilityLabel: '联系客服' }}
          />
        </PullScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.page },
  content: { flexGrow: 1, gap: space.apart, padding: space.apart },
  service: { alignSelf: 'flex-end' },
});

// The user's balance, with the buttons for top-ups and withdrawals.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { fittingFigures } from '@/components/pay/figures';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { PullScroll } from '@/components/screen/PullScroll';
import { read } from '@/utils/shape';

const balance = { account_cash: '', real_is_ok: 0 } as const;

interface State {
  account_money: string;
  /** False while the page still shows the balance that the previous page has passed. */
  isFresh: boolean;
}

export default class WalletBalance extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = {
    ...read(this.props.route.params, { account_money: '--' }),
    isFresh: false,
  };

  /** A withdrawal may have changed the balance. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    const answer = await loadFor(this, 'user_info_show', {}, balance);
    if (!answer) return;
    GOD.userinfo.real_is_ok = answer.real_is_ok;
    this.setState({ account_money: answer.account_cash, isFresh: true });
  };

  override render() {
    const { navigation } = this.props;
    const { account_money, isFresh } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          centerTitle="账户余额"
          navigation={navigation}
          barFlex={[3, 5, 3]}
          rightTitle="余额账单"
          rightTitleStyle={styles.bills}
          rightOnPress={() => navigation.navigate('FinanceRecord', { type: 'xiaofei' })}
        />
        <PullScroll onRefresh={this.getData} contentContainerStyle={styles.content}>
          <Icon name="icon-diy-pay-blance" size={50} />
          <Text style={styles.label}>可用余额</Text>
          <Text
            testID="balance"
            numberOfLines={1}
            style={[styles.money, fittingFigures(account_money, 46, 280)]}
          >
            {account_money}
          </Text>
          <View style={styles.retry}>{!isFresh && <FirstLoad load={this.getData} />}</View>
          <View style={styles.buttons}>
            <MainButton
              title="余额充值"
              onPress={() => {
                if (GOD.fn.isLogin()) navigation.navigate('Deposit', {});
              }}
            />
            <MainButton
              title="余额提现"
              color="#F2F2F2"
              textColor={tint.ink}
              onPress={() => navigation.navigate('Withdrawal')}
            />
          </View>
        </PullScroll>
        <View style={styles.mark}>
          <Icon name="icon-diy-logo-en" height={12} color="rgba(205,205,205,.5)" />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  bills: { color: '#000000' },
  content: { flexGrow: 1, alignItems: 'center', paddingTop: 48, paddingHorizontal: 20 },
  label: { marginTop: space.edge, fontSize: 15, color: tint.soft },
  money: { marginTop: space.near, lineHeight: 58, color: tint.ink },
  retry: { height: 72 },
  buttons: { width: '100%', maxWidth: 260, gap: space.apart, marginBottom: 32 },
  mark: { alignItems: 'center', paddingVertical: space.edge },
});

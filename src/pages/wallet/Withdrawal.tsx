// Withdraws money from the balance to a bank card.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import type { InputHandle } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { ScreenGlow } from '@/components/screen/ScreenGlow';
import { Touch } from '@/components/Touch';
import { fmt2Number } from '@/utils/number';
import { read, type Told } from '@/utils/shape';
import { strHideReplace } from '@/utils/text';

import { BalanceCard } from './BalanceCard';
import { FaceGate } from './FaceGate';
import { payOut } from './payOut';
import { WholeAmount } from './WholeAmount';

export const purse = {
  account_money: '',
  /** The amount already withdrawn, and the amount in progress. */
  output_money: '',
  output_money_ing: '',
  tips: '',
  user_grade: 0,
  user_grade_name: '',
  /** The user must pass a face check first. */
  is_face: false,
} as const;

/** Params that the card list returns. */
const choice = { number: '', item: { number: '', card_name: '', card_no: '' } } as const;

interface State {
  /** null until loaded. */
  summary: Told<typeof purse> | null;
  /** Number and text of the chosen card; "" if none is chosen. */
  bank_no: string;
  bank_show: string;
  /** The typed amount. */
  number: string;
}

export default class Withdrawal extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { summary: null, bank_no: '', bank_show: '', number: '' };

  private readonly amountField = createRef<InputHandle>();
  private readonly faceGate = new FaceGate(this);

  onListenerFocus = () => {
    const { number, item } = read(this.props.route.params, choice);
    if (number) {
      const cardNo = strHideReplace(item.card_no, 4, 4, ' **** **** ');
      this.setState({ bank_no: item.number, bank_show: `${item.card_name}(${cardNo})` });
    }
    this.faceGate.check();
  };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    const summary = await loadFor(this, 'output_init', {}, purse);
    if (summary) this.setState({ summary }, this.faceGate.check);
  };

  /** Whole yuan. */
  private get money() {
    return fmt2Number(this.state.number);
  }

  private get canSubmit() {
    return this.faceGate.isOpen && this.state.bank_no !== '' && Number(this.money) > 0;
  }

  private readonly onSubmit = () => {
    const { bank_no } = this.state;
    const { money } = this;
    const hasFault = findFault([
      [bank_no !== '', GOD.fn.lang('Withdrawal.t_3')],
      [Number(money) > 0, GOD.fn.lang('Withdrawal.t_4'), this.amountField],
    ]);
    if (hasFault || !this.canSubmit) return;
    payOut({
      money,
      bank_code: bank_no,
      showRecord: () => this.props.navigation.replace('WithdrawalRecord'),
    });
  };

  override render() {
    const { navigation } = this.props;
    const { summary, bank_no, bank_show, number } = this.state;
    const { lang } = GOD.fn;
    const isTooMuch =
      summary !== null && Number(this.money) > Number(fmt2Number(summary.account_money));
    return (
      <View style={styles.page}>
        <ScreenGlow />
        <HeaderBar
          theme="transparent"
          centerTitle="余额提现"
          navigation={navigation}
          rightBar={<Icon name="icon-record" size={18} color={tint.ink} />}
          rightLabel="提现记录"
          rightOnPress={() => navigation.navigate('WithdrawalRecord')}
        />
        <FormScroll
          onSubmit={this.onSubmit}
          onRefresh={this.getData}
          contentContainerStyle={styles.content}
          footer={
            <MainButton
              title={lang('Withdrawal.t_18')}
              disabled={!this.canSubmit}
              style={styles.button}
              onPress={this.onSubmit}
            />
          }
        >
          <BalanceCard navigation={navigation} {...summary} />
          <View style={styles.form}>
            <Touch
              onPress={() =>
                navigation.navigate('BankOutCardList', { select: true, number: bank_no })
              }
              isRow
              style={styles.card}
            >
              <Text style={styles.label}>收款账户</Text>
              <View style={styles.bank}>
                <Icon name="icon-kabao" size={22} color={bank_no ? GOD.Theme.theme : tint.hint} />
                <Text style={bank_no ? styles.chosen : styles.missing}>
                  {bank_show || lang('Withdrawal.t_10')}
                </Text>
                <Icon name="icon-df-right" size={14} color={tint.hint} />
              </View>
            </Touch>
            <WholeAmount
              ref={this.amountField}
              title="提现金额"
              unit="元"
              value={number}
              all={summary?.account_money}
              hint={isTooMuch ? lang('Withdrawal.t_11') : undefined}
              getValue={(value) => this.setState({ number: value })}
              onSubmit={this.onSubmit}
            />
          </View>
          {summary ? (
            <Text style={styles.tips}>{summary.tips}</Text>
          ) : (
            <FirstLoad load={this.getData} />
          )}
        </FormScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: space.apart, gap: space.apart },
  form: { borderRadius: 12, overflow: 'hidden', backgroundColor: tint.white },
  card: {
    gap: space.apart,
    padding: space.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  label: { fontSize: 13, color: tint.soft },
  bank: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  chosen: { flex: 1, fontSize: 16, color: tint.ink },
  missing: { flex: 1, fontSize: 14, color: tint.faint },
  tips: { paddingHorizontal: space.tight, fontSize: 12, lineHeight: 20, color: tint.faint },
  button: { margin: space.apart },
});

// Turns Qiv豆 into money or into shares.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import type { InputHandle } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { CardFigure, GreenCard } from '@/components/screen/GreenCard';
import { MainButton } from '@/components/screen/MainButton';
import { ScreenGlow } from '@/components/screen/ScreenGlow';
import { fmt2Number } from '@/utils/number';
import { read } from '@/utils/shape';

import { CardPill } from './BalanceCard';
import { exchange, type ExchangeSummary, exchangeSummary, INTO_CASH, INTO_STOCK } from './exchange';
import { FaceGate } from './FaceGate';
import { WholeAmount } from './WholeAmount';

interface State {
  summary: ExchangeSummary;
  /** What the exchange asks for first is known. */
  isLoaded: boolean;
  hasPassed: boolean;
  number: string;
}

export default class Transition extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = {
    summary: { ...read({}, exchangeSummary), account_money: '0.00', output_money: '0' },
    isLoaded: false,
    hasPassed: false,
    number: '',
  };

  private readonly into =
    read(this.props.route.params, { type: '' }).type === 'stock' ? INTO_STOCK : INTO_CASH;
  private readonly amountField = createRef<InputHandle>();
  private readonly faceGate = new FaceGate(this.props.navigation, () =>
    this.setState({ hasPassed: true }),
  );

  override componentDidMount() {
    void this.initWithdraw(true);
  }

  onListenerFocus = () => this.checkFace();
  /** An exchange ends on another page. */
  onReturn = () => this.initWithdraw();

  private readonly initWithdraw = async (isFirst = false) => {
    const options = { owner: this, loading: isFirst };
    const summary = await ask('invest_change_init', {}, exchangeSummary, options);
    if (summary) this.setState({ summary, isLoaded: true }, this.checkFace);
  };

  private readonly checkFace = () => {
    if (this.state.summary.is_face) this.faceGate.ask();
  };

  private get canSubmit() {
    const { summary, isLoaded, hasPassed, number } = this.state;
    return isLoaded && (!summary.is_face || hasPassed) && Number(fmt2Number(number)) > 0;
  }

  private readonly withdrawRequest = () => {
    const money = fmt2Number(this.state.number);
    if (findFault([[Number(money) > 0, '请输入兑换数量', this.amountField]])) return;
    if (!this.canSubmit) return;
    const { navigation } = this.props;
    exchange(this.into, money, () => navigation.navigate('FinanceRecord', { type: 'money' }));
  };

  override render() {
    const { navigation } = this.props;
    const { into } = this;
    const { summary, number } = this.state;
    return (
      <View style={styles.page}>
        <ScreenGlow />
        <HeaderBar theme="transparent" centerTitle={into.title} navigation={navigation} />
        <FormScroll
          onSubmit={this.withdrawRequest}
          onRefresh={this.initWithdraw}
          contentContainerStyle={styles.content}
          footer={
            <MainButton
              title={into.submit}
              disabled={!this.canSubmit}
              style={styles.button}
              onPress={this.withdrawRequest}
            />
          }
        >
          <GreenCard>
            <View style={styles.card}>
              <View style={styles.row}>
                <CardFigure
                  label="Qiv豆余额"
                  value={summary.account_money}
                  size={36}
                  room={180}
                  style={styles.cell}
                />
                <CardPill title={into.records} onPress={() => into.showRecords(navigation)} />
              </View>
              <View style={styles.row}>
                {into.figures(summary).map(([label, value, unit]) => (
                  <CardFigure
                    key={label}
                    label={label}
                    value={value}
                    unit={unit}
                    style={styles.cell}
                  />
                ))}
              </View>
            </View>
          </GreenCard>
          <View style={styles.form}>
            <WholeAmount
              ref={this.amountField}
              title={into.field}
              unit="Qiv豆"
              value={number}
              all={summary.account_money}
              getValue={(value) => this.setState({ number: value })}
              onSubmit={this.withdrawRequest}
            />
          </View>
          <Text style={styles.tips}>{into.tips(summary)}</Text>
        </FormScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: space.apart, gap: space.apart },
  card: { gap: 20, padding: space.edge },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.near },
  cell: { flex: 1 },
  form: { borderRadius: 12, overflow: 'hidden', backgroundColor: tint.white },
  tips: { paddingHorizontal: space.tight, fontSize: 12, lineHeight: 20, color: tint.faint },
  button: { margin: space.apart },
});

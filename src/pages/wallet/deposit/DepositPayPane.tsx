// Tops up the balance by a purchase: the user chooses an amount and a payment method.
import { Component, createRef, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import { Input, type InputHandle } from '@/components/fields/Input';
import { openCheckout } from '@/components/pay/checkout';
import { type PayTypeItem, payRowOf, payTypeCheck, withWayToCards } from '@/components/pay/payType';
import { PayTypePick } from '@/components/pay/PayTypePick';
import { MainButton } from '@/components/buttons/MainButton';

import { AmountTiles } from '../bills/AmountTiles';
import { type DepositAmountOption, type DepositCoin, type TopUpChoice, topUpOf } from './coin';

interface Props {
  data: DepositCoin;
  onRefresh(): Promise<unknown>;
}

export class DepositPayPane extends Component<Props, TopUpChoice> {
  static getDerivedStateFromProps({ data }: Props, { payRow }: TopUpChoice) {
    return { payRow: payRowOf(data.payTypeArray, payRow) };
  }

  override state: TopUpChoice = { typed: '' };

  private readonly amountField = createRef<InputHandle>();
  private readonly payList = createRef<PayTypePick>();

  private get topUp() {
    return topUpOf(this.props.data, this.state);
  }

  private readonly chooseAmount = (option: DepositAmountOption) => {
    // Choosing the same option again must not clear the typed amount.
    if (option !== this.topUp.option) this.setState({ option, typed: '' });
  };

  private readonly onSubmit = () => {
    const { money, payRow } = this.topUp;
    const { number = '', name = '', card_key }: PayTypeItem = payRow ?? {};
    const hasFault = findFault([
      [money > 0, '请选择或输入充值金额', this.amountField],
      payTypeCheck(payRow, this.payList),
    ]);
    if (hasFault) return;
    openCheckout({
      type: ['button', '充值', '付款', String(money), '', '元'],
      items: [{ label: '支付方式', value: name }],
      action: 'user_input_create',
      fields: { money, wx_openid: '' },
      payType: number,
      bankKey: card_key,
      record: ['FinanceRecord'],
    });
  };

  override render() {
    const { data, onRefresh } = this.props;
    const { option, isTyped, payRow } = this.topUp;
    return (
      <FormScroll
        contentContainerStyle={styles.content}
        onSubmit={this.onSubmit}
        onRefresh={onRefresh}
        footer={<MainButton title="立即充值" style={styles.button} onPress={this.onSubmit} />}
      >
        <Card>
          <Text style={styles.heading}>充值金额</Text>
          <AmountTiles tiles={data.moneyTypeArray} chosen={option} onChoose={this.chooseAmount} />
          {isTyped && (
            <Input
              ref={this.amountField}
              placeholder="请输入充值金额"
              virtual={PLACEHOLDER}
              defaultValue={this.state.typed}
              autoFocus={this.state.option !== undefined}
              type="number-pad"
              replace="money-0"
              maxLength={10}
              allowClear={false}
              style={styles.field}
              input={{ style: styles.amount }}
              getValue={(typed) => this.setState({ typed })}
              addonSuffix={<Text style={styles.unit}>元</Text>}
            />
          )}
        </Card>
        <Card>
          <PayTypePick
            ref={this.payList}
            theme={2}
            data={data.payTypeArray.map(withWayToCards)}
            chosen={payRow}
            onPress={(row) => this.setState({ payRow: row })}
          />
        </Card>
        {data.input_tips !== '' && <Text style={styles.tips}>{data.input_tips}</Text>}
      </FormScroll>
    );
  }
}

const Card = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    {children}
    <View style={[styles.mark, { backgroundColor: GOD.Theme.theme }]} />
  </View>
);

/** Smaller and paler than the typed amount. */
const PLACEHOLDER = { color: tint.hint, style: { fontSize: 16 } };

const HEADING = 55;
const MARK = 16;

const styles = StyleSheet.create({
  content: { gap: space.apart, padding: space.apart },
  card: { overflow: 'hidden', borderRadius: 12, backgroundColor: tint.white },
  mark: {
    position: 'absolute',
    top: (HEADING - MARK) / 2,
    width: 3,
    height: MARK,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
  },
  heading: {
    height: HEADING,
    marginBottom: -space.apart,
    paddingHorizontal: 15,
    lineHeight: HEADING,
    fontSize: 15,
    fontWeight: '600',
    color: tint.ink,
  },
  field: { paddingHorizontal: 15, paddingBottom: space.apart },
  amount: { height: 48, fontSize: 20, color: tint.ink },
  unit: { fontSize: 15, color: tint.ink },
  tips: { paddingHorizontal: space.tight, fontSize: 13, lineHeight: 20, color: '#999' },
  button: { margin: space.apart },
});

import { ScrollView, StyleSheet, Text } from 'react-native';

import type { ActionName } from '@/app/server/actionTable';
import { Machine } from '@/components/machine/Machine';
import { postChecked } from '@/components/machine/postChecked';
import { actionStep } from '@/components/pay/actionStep';
import { openCheckout } from '@/components/pay/checkout';
import { PayCheck } from '@/components/pay/PayCheck';
import { PayTypePick } from '@/components/pay/PayTypePick';
import { PopKeyboardInput } from '../../src/pages/wallet/bills/PopKeyboardInput';
import { PopPay } from '@/components/pay/PopPay';

import { Buttons, useLog } from './Buttons';

const PAY_TYPES = ['balance', 'bank', 'newalipay', 'quickpayh5', 'scanpay', 'alipay'];

const ROWS = [
  { name: '余额支付', money: '余额 12860.50', number: 'balance', is_pay: 1 },
  { name: '招商银行储蓄卡 (8821)', number: 'bank', is_pay: 1 },
  { name: '微信支付', number: 'newwxpay', is_pay: 0 },
  { name: '银行卡快捷支付', is_pay: 1, is_add: 1 },
];

/** The requests with which the other checkouts place their orders. */
const ORDERS = ['mobile_input_create', 'user_input_create', 'video_pay', 'order_create'] as const;

export default function Payment() {
  const { log, note } = useLog();
  const buy = (payType: string, action: ActionName = 'card_pay') =>
    openCheckout({
      type: ['button', '订阅确认', '月度会员', '30.00', '￥', '', '立即支付'],
      items: [{ label: '支付方式', value: payType }],
      action,
      fields: {
        money: '30',
        mobile: '13816620286',
        bouns_sum: '59.00',
        grade: '1',
        shop_id_str: '70004=1',
        address_number: '4001',
        video_number: 'V1001',
      },
      payType,
      bankKey: payType === 'bank' ? 'cmb-8821' : '',
      record: ['FinanceRecord'],
      showResult: ({ number }) => note(`记录${number}`),
    });
  const transfer = actionStep({
    type: ['password', '请输入支付密码', '转账', '66.60', '￥'],
    action: 'red_send',
    fields: ({ value, item }) => ({ money: '66.60', trade_password: value, way: item?.name }),
    onDone: () => note('已转账'),
    showRecord: () => note('账单'),
    unanswered: '未收到转账结果，请以账单为准',
  });
  const actions: Record<string, () => unknown> = {
    ...Object.fromEntries(PAY_TYPES.map((type) => [type, () => buy(type)])),
    ...Object.fromEntries(ORDERS.map((action) => [action, () => buy('balance', action)])),
    转账: () =>
      PopPay.open([transfer], {
        selectList: [{ name: '余额' }, { name: '零钱通', disabled: true }],
      }),
    签到: () =>
      PopPay.open([
        {
          type: ['button', '选择签到奖励', '', '', '', '', ''],
          itemsIndex: 0,
          items: Array.from({ length: 12 }, (_, index) => ({
            label: `第 ${index + 1} 天`,
            value: [`${index + 1}.00`, '次日到账'],
            disable: index === 1,
          })),
          async onPress({ itemsIndex }) {
            PopPay.close();
            note(`奖励${itemsIndex}`);
          },
        },
      ]),
    卡片: () =>
      PopPay.open(
        [
          { type: ['button', '绑定银行卡'], onPress: async () => PopPay.step(true) },
          {
            type: ['verify', '短信验证码', '请输入短信验证码'],
            async onPress({ value }) {
              note(`码${value}`);
              PopPay.clean();
            },
          },
        ],
        { version: 1, inputStyle: 2 },
      ),
    查找: () => postChecked('user_seach', { phone: '13800138000' }, {}, () => note('已找到')),
    验证: () => Machine.open(async ({ machine_type }) => note(`通过${machine_type}`)),
    明细: () =>
      PayCheck.open(
        (password) => note(password),
        [
          { label: '收款方', value: '老街咖啡' },
          { label: '付款方式', value: ['招商银行储蓄卡', '尾号 8821'] },
        ],
        { amount: '￥28.00' },
      ),
  };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Buttons actions={actions} />
      <PayTypePick data={ROWS} theme={2} container={styles.wide} />
      <PayTypePick data={ROWS} container={styles.wide} onPress={({ name }) => note(name!)} />
      <PopKeyboardInput getValue={(text) => text.length === 6 && note(`码${text}`)} />
      <PopKeyboardInput
        mode="keypad"
        theme="number"
        length={15}
        replace="money-0"
        format="money-0"
        placeholder="请输入充值金额"
        style={styles.wide}
      />
      <Text testID="log">{log.join('，')}</Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16 },
  wide: { width: '100%' },
});

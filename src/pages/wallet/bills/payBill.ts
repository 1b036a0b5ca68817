// Opens the payment sheet for a bill: to pay it now, or to sign a contract that pays on a day of every month.
import { actionStep } from '@/components/pay/actionStep';
import { openCheckout } from '@/components/pay/checkout';
import { PopPay, type PopPayStepItem } from '@/components/pay/PopPay';

import { type Bill, type BillAccount, billFields, type Payday } from './bill';

export const showOrders = () => GOD.navigationRef?.navigate('PrepaidRefillRecord');
export const showContracts = () => GOD.navigationRef?.navigate('PrepaidRefillRecordAuto');

/** Shown for a last check, because money paid to a wrong account is lost. */
const accountItem = ({ fields, details }: BillAccount): PopPayStepItem => ({
  label: '充值账号',
  value: [fields.mobile, details],
});

export function payBill(bill: Bill, account: BillAccount) {
  const { number = '', card_key } = bill.payRow!;
  const amounts = `充值金额：${bill.price}元\n实际支付：${bill.toPay}元`;
  openCheckout({
    type: ['button', '充值付款', '', { text: amounts, style: { fontSize: 14, lineHeight: 22 } }],
    items: [accountItem(account)],
    action: 'mobile_input_create',
    fields: { ...billFields(bill, account), wx_openid: '' },
    payType: number,
    bankKey: card_key,
    smsFields: { true_name: account.fields.true_name },
    record: ['PrepaidRefillRecord'],
  });
}

export function signContract(bill: Bill, account: BillAccount, { date, date_show }: Payday) {
  const title = '签约自动充值';
  PopPay.open([
    {
      type: ['button', title, '', '', '', '', '确认签约'],
      autoNext: true,
      items: [
        accountItem(account),
        { label: '充值金额', value: [bill.shown, bill.tile?.money_dis] },
        { label: '充值日期', value: [date_show, '自动从余额扣款，请确保余额充足'] },
      ],
    },
    actionStep({
      type: ['password', title, '请输入支付密码'],
      action: 'mobile_input_create_auto',
      fields: { ...billFields(bill, account), pay_type: '', bank_key: '', date },
      showRecord: showContracts,
      unanswered: '未收到签约结果，请以签约记录为准',
      record: ['PrepaidRefillRecordAuto'],
    }),
  ]);
}

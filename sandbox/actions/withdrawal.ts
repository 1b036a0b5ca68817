// Withdrawals, and the records of all changes of the user's balance.
import type { account, financePage } from '../../src/pages/wallet/FinanceRecord';
import type { requested } from '../../src/pages/wallet/payOut';
import type { purse } from '../../src/pages/wallet/Withdrawal';
import type { withdrawalPage } from '../../src/pages/wallet/WithdrawalRecord';
import { type Actions, done, page, Refusal, type Sent } from '../server/protocol';
import { needsCheck, needsTradePassword } from '../world/checks';
import { timeText } from '../world/clock';
import { balanceOf, entriesOf } from '../world/ledger';
import { gradeOf } from '../world/membership';
import { SMS_CODE } from '../world/payments';
import {
  confirmWithdrawal,
  hasArrived,
  requestWithdrawal,
  targetOf,
  withdrawnSums,
} from '../world/withdrawals';

/**
 * A withdrawal takes two calls: output makes the request and returns its number, then output_check
 * brings that number back with the SMS code and confirms it.
 */
export const actions: Actions = {
  output_init({ user }): Sent<typeof purse> {
    const { arrived, onTheWay } = withdrawnSums(user);
    const { index, name } = gradeOf(user);
    return {
      account_money: balanceOf(user),
      output_money: arrived,
      output_money_ing: onTheWay,
      tips: '提现免手续费，预计1个工作日内到账。\n请确认收款账户为本人名下的银行卡。',
      user_grade: index,
      user_grade_name: name,
      is_face: user.isVerified ? 0 : 1,
    };
  },

  output(call) {
    // Both checks come before the request, so a call that fails one of them leaves no withdrawal
    // behind. Their results are not used; they stop the call by throwing.
    needsCheck(call);
    needsTradePassword(call);
    const output_number = requestWithdrawal(call);
    return done('短信验证码已发送', { output_number } satisfies Sent<typeof requested>);
  },

  output_check(call) {
    needsCheck(call);
    // The code is compared before anything is confirmed, so after a wrong code the request is
    // still unconfirmed and its number is not used up here.
    if (call.field('RandCard') !== SMS_CODE) throw new Refusal('短信验证码错误');
    confirmWithdrawal(call.user, call.field('output_number'));
    return done('提现申请已提交');
  },

  // Withdrawals stand in the ledger as negative amounts. This list drops the minus and shows the
  // plain sum, whereas view_trade_list keeps the minus and puts a plus before other amounts.
  user_output_list: (call): Sent<typeof withdrawalPage> => ({
    outputListArray: page(entriesOf(call.user, 'withdrawal'), call).map((entry) => {
      // The bank details come from the entry itself, and the card number is cut to its last four
      // characters before it goes out.
      const { bank, cardNo } = targetOf(entry);
      return {
        type: entry.title,
        time: timeText(entry.time),
        bank_name: bank,
        bank_number: cardNo.slice(-4),
        state_show: hasArrived(entry) ? '已到账' : '处理中',
        state: hasArrived(entry) ? 1 : 0,
        amount: entry.amount.replace('-', ''),
        fee: '0.00',
        type_txt4: '元',
      };
    }),
  }),

  /** The app has two types of records, for the balance and for exchanged Qiv豆. Here both show the same account. */
  view_trade_list: (call): Sent<typeof account & typeof financePage> => ({
    money_name: call.field('type') && '余额',
    resultData: page(entriesOf(call.user), call).map((entry) => ({
      name: entry.title,
      time: timeText(entry.time),
      state_txt: hasArrived(entry) ? '已完成' : '处理中',
      state: hasArrived(entry) ? 1 : 0,
      coin_sum_now: entry.amount.replace(/^(?!-)/, '+'),
      fee: entry.fee ?? '0.00',
      trade_view: entry.balance,
    })),
  }),
};

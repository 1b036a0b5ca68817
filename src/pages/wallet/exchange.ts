// The two ways to exchange Qiv豆: for money, and for shares.
import type { Target } from '@/app/routes';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';
import type { Told } from '@/utils/shape';

export const exchangeSummary = {
  account_money: '',
  output_money: '',
  output_gu: '',
  /** Value of one Qiv豆 in money, and in shares. */
  rate: '',
  stock_rate: '',
  gu_price: '',
  tips: '',
  tips2: '',
  /** The user must pass a face check first. */
  is_face: false,
} as const;

export type ExchangeSummary = Told<typeof exchangeSummary>;

interface Exchange {
  title: string;
  records: string;
  /** Opened by the button with the title `records`. */
  list: Target;
  /** Opened after an exchange, to show it. */
  record: Target;
  /** Shown on that page if no answer has arrived. */
  unanswered: string;
  action: 'invest_change' | 'gu_change';
  field: string;
  submit: string;
  /** The values are undefined until the summary has loaded. */
  figures(summary: Partial<ExchangeSummary>): [label: string, value?: string, unit?: string][];
  tips(summary: ExchangeSummary): string;
}

export const INTO_CASH: Exchange = {
  title: 'Qiv豆兑现',
  records: '兑现记录',
  list: ['ExchangeRecord', { type: 'xiaofei' }],
  record: ['FinanceRecord', { type: 'money' }],
  unanswered: '未收到兑换结果，请以账单为准',
  action: 'invest_change',
  field: '兑换数量',
  submit: '立即兑现',
  figures: ({ output_money, rate }) => [
    ['累计兑现', output_money, 'Qiv豆'],
    ['汇率', rate],
  ],
  tips: ({ tips }) => tips,
};

const STOCK_RECORD: Target = ['ExchangeStockRecord', { type: '' }];

export const INTO_STOCK: Exchange = {
  title: 'Qiv豆转股',
  records: '转股记录',
  list: STOCK_RECORD,
  // An exchange for shares moves no money, so the bills don't contain it.
  record: STOCK_RECORD,
  unanswered: '未收到转股结果，请以转股记录为准',
  action: 'gu_change',
  field: '转换数量',
  submit: '立即转股',
  figures: ({ output_gu, stock_rate, gu_price }) => [
    ['累计转股', output_gu, 'Qiv豆'],
    ['汇率', stock_rate],
    ['股票价格', gu_price],
  ],
  tips: ({ tips2 }) => tips2,
};

/** `money` is a whole number. */
export const exchange = (
  { title, action, unanswered, record }: Exchange,
  money: string,
  showRecord: () => void,
) =>
  PopPay.open([
    actionStep({
      type: ['password', GOD.fn.lang('system.popPasswordTips'), title, money, '', 'Qiv豆'],
      machine: true,
      action,
      fields: { money },
      showRecord,
      unanswered,
      record,
    }),
  ]);

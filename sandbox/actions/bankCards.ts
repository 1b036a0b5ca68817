// The list of banks, and the cards that a user binds for payments and for withdrawals.
import type { knownHolder } from '../../src/pages/wallet/BankPayerBind';
import type {
  bankCatalog,
  bankCatalogEntry,
  quickPayCardPage,
  withdrawalCardPage,
} from '../../src/pages/wallet/cards/cardRecords';
import {
  type Actions,
  asData,
  done,
  page,
  Refusal,
  type Sent,
  type UserCall,
} from '../server/protocol';
import {
  bankLogo,
  BANKS,
  bindCard,
  type CardForm,
  type CardKind,
  cardsOf,
  finishBinding,
  startBinding,
  unbindCard,
} from '../world/bankCards';
import { needsCheck } from '../world/checks';
import { SMS_CODE } from '../world/payments';
import { ACCOUNTS } from '../world/users';

const banksFor = (kind: CardKind): Sent<typeof bankCatalogEntry>[] =>
  BANKS.filter(({ kinds }) => kinds.includes(kind)).map(({ name, number, single, day }) => ({
    name,
    number,
    icon: bankLogo(name),
    card_dc_type: kind,
    single,
    day,
  }));

/** The forms for payment cards and for withdrawal cards use different names for some fields. */
const formOf = ({ field }: UserCall): CardForm => ({
  bankCode: field('card_number'),
  kind: field('type') === 'C' ? 'C' : 'D',
  cardNo: field('card_no') || field('card_id'),
  holder: field('cert_name'),
  holderId: field('cert_no') || field('cert_id'),
  phone: field('mobile_no') || field('phone'),
  expiration: field('expiration'),
  safetyCode: field('vip_code'),
});

export const actions: Actions = {
  huifu_get_quick_bank_list: (): Sent<typeof bankCatalog> => ({
    debitCard: banksFor('D'),
    creditCard: banksFor('C'),
  }),

  huifu_get_out_bank_bind_list(call): Sent<typeof withdrawalCardPage> {
    const { user } = call;
    const isPaidWith = (cardNo: string) =>
      cardsOf(user, 'pay').some((card) => card.cardNo === cardNo);
    return {
      list: page(cardsOf(user, 'payout'), call).map(({ key, bank, kind, cardNo }) => ({
        number: key,
        card_name: bank,
        card_no: cardNo,
        card_dc_type: kind,
        imgsrc: bankLogo(bank),
        is_quick_pay: isPaidWith(cardNo) ? 1 : 0,
      })),
    };
  },

  huifu_bank_out_bind(call) {
    needsCheck(call);
    if (!call.field('card_city_id')) throw new Refusal('请选择银行卡所在地区');
    bindCard(call.user, 'payout', formOf(call));
    return done('绑卡成功');
  },

  huifu_bank_out_unbind({ user, field }) {
    unbindCard(user, 'payout', field('number'));
    return done('解绑成功');
  },

  huifu_get_quick_bank_bind_list: (call): Sent<typeof quickPayCardPage> => ({
    list: page(cardsOf(call.user, 'pay'), call).map(({ key, bank, kind, cardNo }) => ({
      order_id: key,
      card_name: bank,
      card_id: cardNo,
      dc_type: kind,
      imgsrc: bankLogo(bank),
    })),
  }),

  /** Fills in the name and the phone number of a verified user. */
  huifu_bank_bind_start({ user }) {
    const name = ACCOUNTS.find(({ id }) => id === user.id)?.name ?? '';
    return asData({
      cert_name: user.isVerified ? name : '',
      cert_id: '',
      card_id: '',
      expiration: '',
      phone: user.isVerified ? user.phone : '',
      vip_code: '',
    } satisfies Sent<typeof knownHolder>);
  },

  huifu_bank_bind_init(call) {
    needsCheck(call);
    return done('验证码已发送', { number: startBinding(call.user, formOf(call)) });
  },

  huifu_bank_bind_check(call) {
    needsCheck(call);
    const { user, field } = call;
    if (field('verify_code') !== SMS_CODE) throw new Refusal('短信验证码错误');
    finishBinding(user, field('number'));
    return done('绑卡成功');
  },

  huifu_bank_unbind({ user, field }) {
    unbindCard(user, 'pay', field('number'));
    return done('解绑成功');
  },
};

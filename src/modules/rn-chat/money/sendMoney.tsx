// The common parts of sending red packets and transfers: the balance and the payment.
import { useRef, useState } from 'react';

import { loadFor, readRecord } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';
import type { Told } from '@/utils/shape';

export const purse = { group_person: '0', money_cash: '0.00', tips: '' } as const;

export function usePurse(obj_id: string) {
  const [loaded, setLoaded] = useState<Told<typeof purse> | null>(null);
  const owner = useRef({}).current;
  const load = async () => {
    const answer = await loadFor(owner, 'red_send_init', { obj_id }, purse);
    if (answer) setLoaded(answer);
  };
  return [loaded, load] as const;
}

const sent = { transfer_id: '', title: '' } as const;

interface Payment {
  name: string;
  /** The amount to pay, as shown to the user. */
  money: string;
  fields: Fields;
  onSent(made: Told<typeof sent>): void;
  /** Closes the form. */
  close(): void;
}

export const payIntoChat = ({ name, money, fields, onSent, close }: Payment) =>
  PopPay.open([
    actionStep({
      type: ['password', '请输入支付密码', name, money, '￥'],
      action: 'red_send',
      fields,
      onDone(answer) {
        onSent(readRecord(answer, sent));
        close();
      },
      showRecord: close,
      unanswered: '未收到红包或转账的支付结果，请查看余额；如已扣款，将在24小时后退回',
      record: ['FinanceRecord'],
    }),
  ]);

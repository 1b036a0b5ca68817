// The form for transferring money to a friend.
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import type { InputHandle } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageUri } from '@/components/media/ImageUri';
import { Popup } from '@/components/popup/Popup';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { fmt2Money } from '@/utils/number';

import { ChatRedPackGroup, ChatRedPackType } from '../constants';
import type { TransferBody } from '../messages/message';
import { AmountField, WordsField } from './fields';
import { payIntoChat, usePurse } from './sendMoney';

interface Options {
  /** Picture and name of the friend. */
  imgsrc: string;
  name: string;
  room_id: string;
  /** Called with the transfer that the server has created. */
  callback(body: TransferBody): void;
}

export class PopTransferCreate extends Popup {
  static open(options: Options) {
    return PopTransferCreate.present({
      kind: 'pull',
      side: 'right',
      style: styles.sheet,
      content: <PopTransferCreateView {...options} close={() => PopTransferCreate.close()} />,
    });
  }
}

export function PopTransferCreateView({
  imgsrc,
  name,
  room_id,
  callback,
  close,
}: Options & { close(): void }) {
  const [isSent, setSent] = useState(false);
  const typed = useRef({ amount: '', content: '' }).current;
  const amountField = useRef<InputHandle>(null);
  const [purse, loadPurse] = usePurse('');

  const send = () => {
    const { amount, content } = typed;
    if (findFault([[amount !== '', '请填写金额', amountField]])) return;
    payIntoChat({
      name: '转账',
      money: fmt2Money(amount),
      fields: {
        obj_id: room_id,
        coin_sum: amount,
        mode: ChatRedPackGroup.TRANSFER,
        title: content,
        group_hb_sum: 1,
        group_hb_type: ChatRedPackType.EVENLY,
        group_hb_price: amount,
      },
      onSent({ transfer_id, title }) {
        const group = ChatRedPackGroup.TRANSFER;
        callback({ number: transfer_id, content: title || '转账', amount, group });
        // Shown while the page closes.
        setSent(true);
      },
      close,
    });
  };

  if (isSent) {
    return (
      <View style={styles.page}>
        <HeaderBar
          theme="transparent"
          leftBar={null}
          centerTitle="支付成功"
          centerTitleStyle={{ color: GOD.Theme.theme }}
          leftOnPress={close}
        />
        <View style={styles.done}>
          <Text numberOfLines={1} style={styles.doneText}>
            待 {name} 确认收款
          </Text>
          <Text style={styles.doneAmount}>￥{fmt2Money(typed.amount)}</Text>
        </View>
        <MainButton title="完成" style={styles.button} onPress={close} />
      </View>
    );
  }
  return (
    <View style={[styles.page, { paddingBottom: GOD.SAFE_INSETS.bottom }]}>
      <HeaderBar theme="transparent" leftOnPress={close} />
      <FormScroll onSubmit={send}>
        <View style={styles.partner}>
          <View style={styles.words}>
            <Text numberOfLines={1} style={styles.to}>
              转账给 <Text style={styles.name}>{name}</Text>
            </Text>
            <Text style={styles.id}>ID:{room_id}</Text>
          </View>
          <ImageUri
            source={{ uri: GOD.fn.thumb(imgsrc, 200) }}
            style={styles.portrait}
            radius={6}
          />
        </View>
        <View style={styles.form}>
          <Text style={styles.caption}>转账金额</Text>
          <AmountField
            ref={amountField}
            autoFocus
            addonPrefix={<Text style={styles.currency}>￥</Text>}
            input={{ height: 64, style: styles.amount }}
            getValue={(amount) => {
              typed.amount = amount;
            }}
          />
          <View style={styles.balance}>
            <Text style={styles.balanceText}>可用余额：￥{purse?.money_cash ?? '--'}</Text>
            {!purse && <FirstLoad load={loadPurse} />}
          </View>
          <Text style={styles.caption}>转账说明</Text>
          <WordsField
            placeholder="备注"
            textStyle={styles.remark}
            getValue={(content) => {
              typed.content = content;
            }}
          />
          <MainButton title="转账" style={styles.button} onPress={send} />
        </View>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { width: '100%' },
  page: { flex: 1, backgroundColor: tint.white },
  partner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.edge,
    padding: 20,
    backgroundColor: tint.panel,
  },
  words: { flex: 1, gap: 6 },
  to: { fontSize: 17, color: tint.ink },
  name: { fontWeight: '700' },
  id: { fontSize: 13, color: tint.faint },
  portrait: { width: 50, height: 50 },
  form: { padding: 20, gap: space.apart },
  caption: { fontSize: 14, color: tint.soft },
  currency: { fontSize: 30, fontWeight: '700', color: tint.ink },
  amount: { fontSize: 40, fontWeight: '600' },
  balance: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  balanceText: { fontSize: 13, color: tint.faint },
  remark: { backgroundColor: tint.panel },
  button: { alignSelf: 'center', width: 190, marginTop: 20 },
  done: { alignItems: 'center', gap: space.edge, paddingTop: 80, paddingBottom: 120 },
  doneText: { maxWidth: '80%', fontSize: 16, color: tint.ink },
  doneAmount: { fontSize: 40, fontWeight: '600', color: tint.ink },
});

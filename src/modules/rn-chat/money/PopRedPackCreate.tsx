// The form for sending a red packet into the open chat.
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import { Input, type InputHandle } from '@/components/fields/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { Popup } from '@/components/popup/Popup';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';
import { BC, fmt2Money } from '@/utils/number';

import { ChatRedPackGroup, ChatRedPackType } from '../constants';
import type { RedPackBody } from '../messages/message';
import { AmountField, WordsField } from './fields';
import { GREETING } from './redPackRecord';
import { payIntoChat, usePurse } from './sendMoney';

interface Options {
  isGroup: boolean;
  room_id: string;
  /** Called with the red packet that the server has created. */
  callback(body: RedPackBody): void;
}

const { RANDOM, EVENLY } = ChatRedPackType;
const KINDS = { [RANDOM]: '拼手气红包', [EVENLY]: '普通红包' } as const;
const RED = '#e65a45';
const LONG_TOTAL = 9;

export class PopRedPackCreate extends Popup {
  static open(options: Options) {
    return PopRedPackCreate.present({
      kind: 'popup',
      style: styles.screen,
      content: <PopRedPackCreateView {...options} close={() => PopRedPackCreate.close()} />,
    });
  }
}

export function PopRedPackCreateView({
  isGroup,
  room_id,
  callback,
  close,
}: Options & { close(): void }) {
  const [kind, setKind] = useState<typeof RANDOM | typeof EVENLY>(isGroup ? RANDOM : EVENLY);
  const [amount, setAmount] = useState('');
  /** Number of shares: 1 if the user does not fill in the field. */
  const [count, setCount] = useState('1');
  const content = useRef('');
  const countField = useRef<InputHandle>(null);
  const amountField = useRef<InputHandle>(null);
  const [purse, loadPurse] = usePurse(room_id);

  const isShared = isGroup && kind === RANDOM;
  const total = fmt2Money(isGroup && !isShared ? BC.mul(amount, count) : amount);

  const chooseKind = () =>
    ActionSheet.show(
      null,
      [RANDOM, EVENLY].map((each) => ({ title: KINDS[each], onPress: () => setKind(each) })),
      { title: GOD.fn.lang('system.cancel') },
    );
  const send = () => {
    const hasFault = findFault([
      [!isGroup || count !== '', '请填写个数', countField],
      [amount !== '', '请填写金额', amountField],
    ]);
    if (hasFault) return;
    const group = isGroup ? ChatRedPackGroup.GROUP_PACK : ChatRedPackGroup.REDPACK;
    payIntoChat({
      name: '发红包',
      money: total,
      fields: {
        obj_id: room_id,
        coin_sum: amount,
        mode: group,
        title: content.current,
        group_hb_sum: count,
        group_hb_type: kind,
        group_hb_price: amount,
      },
      onSent: ({ transfer_id, title }) => callback({ number: transfer_id, content: title, group }),
      close,
    });
  };

  return (
    <View style={[styles.page, { paddingBottom: GOD.SAFE_INSETS.bottom }]}>
      <HeaderBar theme="transparent" centerTitle="发红包" leftOnPress={close} />
      <FormScroll onSubmit={send} contentContainerStyle={styles.form}>
        {isGroup && (
          <>
            <Touch style={styles.kind} onPress={chooseKind}>
              <Text style={styles.kindText}>{KINDS[kind]}</Text>
              <Icon name="icon-df-down" size={10} color="#b98b4f" />
            </Touch>
            <View style={styles.field}>
              <Icon name="icon-red-pack" size={20} />
              <Text style={styles.label}>红包个数</Text>
              <Input
                ref={countField}
                autoFocus
                placeholder="填写个数"
                replace="money-0"
                type="number-pad"
                maxLength={5}
                onChangeText={(text) => setCount(String(text))}
                {...entry}
              />
              <Text style={styles.label}>个</Text>
            </View>
            <Text style={styles.note}>{purse && `本群共${purse.group_person}人`}</Text>
          </>
        )}
        <View style={styles.field}>
          {isShared && <Text style={styles.badge}>拼</Text>}
          <Text style={styles.label}>{isShared ? '总金额' : '单个金额'}</Text>
          <AmountField ref={amountField} autoFocus={!isGroup} getValue={setAmount} {...entry} />
          <Text style={styles.label}>￥</Text>
        </View>
        <View style={styles.notes}>
          <Text style={styles.note}>可用余额：{purse?.money_cash ?? '--'}</Text>
          {purse ? <Text style={styles.note}>{purse.tips}</Text> : <FirstLoad load={loadPurse} />}
        </View>
        <WordsField
          placeholder={GREETING}
          textStyle={styles.greeting}
          getValue={(text) => {
            content.current = text;
          }}
        />
        <Text style={[styles.total, total.length > LONG_TOTAL && styles.longTotal]}>￥{total}</Text>
        <MainButton title="塞进红包" color={RED} style={styles.button} onPress={send} />
        <Text style={styles.foot}>未领的红包，将于24小时后发起退款</Text>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch' },
  page: { flex: 1, backgroundColor: tint.page },
  form: { flexGrow: 1, padding: space.edge },
  kind: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    paddingBottom: space.apart,
  },
  kindText: { fontSize: 14, color: '#b98b4f' },
  field: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.apart,
    borderRadius: 8,
    backgroundColor: tint.white,
  },
  label: { fontSize: 16, color: tint.ink },
  badge: {
    width: 20,
    height: 20,
    borderRadius: 4,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: 20,
    fontSize: 12,
    color: tint.white,
    backgroundColor: '#d2a35c',
  },
  entry: { flex: 1, width: 'auto' },
  entryText: { fontSize: 16 },
  notes: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.apart,
  },
  note: { minHeight: 34, paddingVertical: space.near, fontSize: 13, color: tint.faint },
  greeting: { backgroundColor: tint.white },
  total: {
    paddingVertical: 30,
    textAlign: 'center',
    fontSize: 40,
    fontWeight: '600',
    color: tint.ink,
  },
  longTotal: { fontSize: 36 },
  button: { alignSelf: 'center', width: 190 },
  /** At the bottom of the page, or below a form that is longer than the page. */
  foot: {
    marginTop: 'auto',
    paddingTop: 20,
    textAlign: 'center',
    fontSize: 12,
    color: tint.faint,
  },
});

/** Props for fields with right-aligned text. */
const entry = {
  allowClear: false,
  underline: false,
  style: styles.entry,
  input: { style: styles.entryText },
  inputProps: { textAlign: 'right' },
} as const;

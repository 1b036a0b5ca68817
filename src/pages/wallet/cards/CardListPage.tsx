// What the two lists of bank cards have in common: the page, the look of an empty list, and unbinding.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { isGone } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Confirm } from '@/components/popup/Confirm';
import { MainButton } from '@/components/buttons/MainButton';

interface Props {
  title: string;
  navigation: WayBack;
  /** Title of the button that adds a card; null for no button. */
  button: string | null;
  onAdd(): void;
  children: ReactNode;
}

export const CardListPage = ({ title, navigation, button, onAdd, children }: Props) => (
  <View style={styles.page}>
    <HeaderBar theme="transparent" centerTitle={title} navigation={navigation} />
    {children}
    {button !== null && <MainButton title={button} style={styles.button} onPress={onAdd} />}
  </View>
);

/** The texts and the icon of a list while it is loading or empty. */
export const cardListLook = (cards: string) => ({
  hidesReason: true,
  ListLoadDataText: `${cards}加载中`,
  ListEmptyComponentText: `暂无${cards}`,
  ListLoadComponentIcon: { name: 'icon-diy-empty-bank', width: 107, style: { opacity: 0.3 } },
});

interface Unbinding {
  action: 'huifu_bank_out_unbind' | 'huifu_bank_unbind';
  /** The server's number of the card. */
  number: string;
  /** The card is used for payments. The dialog then asks the user to check the unbinding at the bank too. */
  isForPaying: boolean;
  /** Whether the server still has the card; null if the server can't be asked. */
  isBound(): Promise<boolean | null>;
  reload(): Promise<unknown>;
}

export function confirmUnbinding({ action, number, isForPaying, isBound, reload }: Unbinding) {
  const unbind = oneAtATime(async () => {
    if (await sendOnce(action, { number }, () => isGone(isBound()))) await reload();
  });
  Confirm.open(
    {
      title: '确认解绑该银行卡吗？',
      description: isForPaying && '为了您的资金安全，\n解绑后请到对应银行查看解绑状态',
      descriptionStyle: styles.advice,
    },
    unbind,
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: { margin: space.edge },
  advice: { textAlign: 'center', fontSize: 13 },
});

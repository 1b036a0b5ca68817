// A tab for each way to top up the balance. All panes are rendered from the start, and updated with every new offer.
import { ScrollView, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { TabBar } from '@/components/tabs/TabBar';
import { TabPage } from '@/components/tabs/TabPage';

import type { DepositCoin } from './coin';
import { DepositPane } from './DepositPane';
import { DepositPayPane } from './DepositPayPane';

interface Props {
  coins: readonly DepositCoin[];
  shown: DepositCoin;
  onShow(coin: DepositCoin): void;
  onRefresh(): Promise<unknown>;
}

/** The code alone is not unique: the same coin can be offered on two networks. */
export const keyOf = ({ coin, coin_name }: DepositCoin) => `${coin} ${coin_name}`;

export function CoinTabs({ coins, shown, onShow, onRefresh }: Props) {
  const index = coins.indexOf(shown);
  return (
    <>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={styles.bar}
        contentContainerStyle={[styles.tabs, { width: coins.length * LEAST_TAB }]}
      >
        <TabBar
          routes={coins.map((coin) => ({ key: keyOf(coin), title: coin.coin_name }))}
          index={index}
          activeColor={GOD.Theme.theme}
          inactiveColor="#72737A"
          onPress={(place) => onShow(coins[place]!)}
        />
      </ScrollView>
      <View style={styles.panes}>
        {coins.map((coin, place) => {
          const Pane = coin.type === 'pay' ? DepositPayPane : DepositPane;
          return (
            <TabPage key={keyOf(coin)} offset={place - index}>
              <Pane data={coin} onRefresh={onRefresh} />
            </TabPage>
          );
        })}
      </View>
    </>
  );
}

/** Room for "USDT-TRC20": the names of coins differ only in their last letters. */
const LEAST_TAB = 104;

const styles = StyleSheet.create({
  bar: { flexGrow: 0, backgroundColor: tint.white },
  tabs: { minWidth: '100%' },
  panes: { flex: 1, overflow: 'hidden' },
});

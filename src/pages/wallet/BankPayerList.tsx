// The banks whose cards can be used for payments, with their limits.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation, ScreenProps } from '@/app/screen';
import { ImageUri } from '@/components/media/ImageUri';
import { RNTabView } from '@/components/tabs/RNTabView';
import { fittingPrice } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';

import { BankPane, BankPicker } from './cards/BankPicker';
import { type BankCatalogEntry, CREDIT, kindName } from './cards/cardRecords';

const DEBIT = 'D';
const CELL = 90;

export default class BankPayerList extends Component<ScreenProps> {
  override render() {
    const { navigation } = this.props;
    const pane = (type: string) => ({
      title: kindName(type),
      scene: <BankListChildren type={type} navigation={navigation} />,
    });
    return (
      <BankPicker title="快捷支付绑卡" navigation={navigation}>
        <RNTabView scene={{ 0: pane(DEBIT), 1: pane(CREDIT) }} tabBarContainerStyle={styles.tabs} />
      </BankPicker>
    );
  }
}

interface PaneProps {
  type: string;
  navigation: ScreenNavigation;
}

const BankListChildren = ({ type, navigation }: PaneProps) => (
  <BankPane
    banks={type === CREDIT ? 'creditCard' : 'debitCard'}
    rowHeight={CELL}
    numColumns={2}
    contentContainerStyle={styles.grid}
    renderItem={({ item }) => (
      <Cell
        bank={item}
        onPress={() => navigation.navigate('BankPayerBind', { data: item, type })}
      />
    )}
  />
);

const Cell = ({ bank, onPress }: { bank: BankCatalogEntry; onPress(): void }) => (
  <View style={styles.place}>
    <Touch onPress={onPress} style={styles.cell}>
      <View style={styles.bank}>
        <ImageUri source={{ uri: bank.icon }} style={styles.logo} radius={4} />
        <Text numberOfLines={2} style={styles.name}>
          {bank.name}
        </Text>
      </View>
      {[`单笔限额${bank.single}元`, `单日限额${bank.day}元`].map((limit) => (
        <Text key={limit} numberOfLines={1} style={[styles.limit, fittingPrice(limit, 11, 124)]}>
          {limit}
        </Text>
      ))}
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  tabs: { backgroundColor: tint.white },
  grid: { padding: space.tight },
  place: { width: '50%', height: CELL, padding: space.tight },
  cell: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: tint.white,
  },
  bank: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: space.tight },
  logo: { width: 15, height: 15 },
  name: { flex: 1, fontSize: 14, lineHeight: 17, color: tint.ink },
  limit: { lineHeight: 16, color: tint.faint },
});

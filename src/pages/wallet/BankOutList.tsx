// The banks whose cards can be bound for withdrawals.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation, ScreenProps } from '@/app/screen';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import { BankPane, BankPicker } from './cards/BankPicker';
import { type BankCatalogEntry, kindName } from './cards/cardRecords';

const ROW = 59;

export default class BankOutList extends Component<ScreenProps> {
  override render() {
    const { navigation } = this.props;
    return (
      <BankPicker title="提现绑卡" theme="transparent" navigation={navigation}>
        <BankOutListChildren navigation={navigation} />
      </BankPicker>
    );
  }
}

const BankOutListChildren = ({ navigation }: { navigation: ScreenNavigation }) => (
  <BankPane
    banks="debitCard"
    rowHeight={ROW}
    contentContainerStyle={styles.list}
    renderItem={({ item }) => (
      <Row
        bank={item}
        onPress={() => navigation.navigate('BankOutBind', { data: item, type: item.card_dc_type })}
      />
    )}
  />
);

const Row = ({ bank, onPress }: { bank: BankCatalogEntry; onPress(): void }) => (
  <View style={styles.place}>
    <Touch onPress={onPress} style={styles.row}>
      <ImageUri source={{ uri: bank.icon }} style={styles.logo} radius={6} />
      <Text numberOfLines={2} style={styles.name}>
        {bank.name}
      </Text>
      <Text style={styles.kind}>{kindName(bank.card_dc_type)}</Text>
      <Icon name="icon-df-right" size={14} color={tint.hint} />
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  list: { paddingTop: space.near },
  place: { height: ROW, paddingHorizontal: space.apart, paddingBottom: space.near },
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.apart,
    borderRadius: 10,
    backgroundColor: tint.white,
  },
  logo: { width: 25, height: 25 },
  name: { flex: 1, fontSize: 15, lineHeight: 19, color: tint.ink },
  kind: { fontSize: 13, color: tint.faint },
});

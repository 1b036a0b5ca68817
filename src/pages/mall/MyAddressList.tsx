// The user's delivery addresses. The order page opens this list to choose one of them.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenProps } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { isGone } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Confirm } from '@/components/popup/Confirm';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { MainButton } from '@/components/buttons/MainButton';
import { read } from '@/utils/shape';

import { addressPage, type DeliveryAddress, hasAddress, isDefault } from './addresses/address';
import { AddressRow } from './addresses/AddressRow';

export default class MyAddressList extends Component<ScreenProps> {
  static readonly SAFE_VIEW = tint.white;

  private readonly opened = read(this.props.route.params, { selected: false, from: '' });
  private readonly list = createRef<PagedListHandle<DeliveryAddress>>();

  private readonly reload = async () => this.list.current?.reload();

  /** Asks the user first. `isAsBefore` recognises an address that the server has not changed yet. */
  private change(
    question: string,
    action: ActionName,
    { number }: DeliveryAddress,
    isAsBefore = (_address: DeliveryAddress) => true,
  ) {
    const hasArrived = () => isGone(hasAddress((row) => row.number === number && isAsBefore(row)));
    const change = oneAtATime(async () => {
      await sendOnce(action, { number }, hasArrived);
      await this.reload();
    });
    Confirm.open(question, change);
  }

  private readonly choose = (address: DeliveryAddress) =>
    this.props.navigation.navigate(...([this.opened.from, { address }] as unknown as Target));

  private readonly renderRow = ({ item }: { item: DeliveryAddress }) => {
    const { selected, from } = this.opened;
    return (
      <AddressRow
        item={item}
        onPress={selected && from !== '' ? () => this.choose(item) : undefined}
        onDefault={() =>
          this.change('确认设为默认地址吗？', 'default_address', item, (row) => !isDefault(row))
        }
        onDelete={() => this.change('确认删除该地址吗？', 'delete_address', item)}
        onEdit={() => this.props.navigation.navigate('UpdateAddress', { info: item })}
      />
    );
  };

  override render() {
    const { navigation } = this.props;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="收货地址" navigation={navigation} />
        <PagedList
          ref={this.list}
          reloadsOnReturn
          action="view_address_list"
          page={addressPage}
          hidesReason
          ListLoadDataText="收货地址加载中"
          ListEmptyComponentText="暂无收货地址"
          ListLoadComponentIcon={{ name: 'icon-diy-empty-address', width: 107, style: styles.icon }}
          renderItem={this.renderRow}
        />
        <View style={styles.bottom}>
          <MainButton title="添加地址" onPress={() => navigation.navigate('UpdateAddress')} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  icon: { opacity: 0.3 },
  bottom: { padding: space.apart, backgroundColor: tint.white },
});

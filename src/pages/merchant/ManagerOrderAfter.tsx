// The after-sales cases among the sold orders.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { OrderState } from '@/components/orders/order';
import type { PagedOrdersHandle } from '@/components/orders/PagedOrders';

import { ManagerOrderList } from './orders/ManagerOrderList';

interface State {
  OrderSumAsk: number;
}

export default class ManagerOrderAfter
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  override state: State = { OrderSumAsk: 0 };

  private readonly list = createRef<PagedOrdersHandle>();

  onReturn = () => this.list.current?.refresh();

  override render() {
    const { navigation } = this.props;
    const { OrderSumAsk } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={OrderSumAsk > 0 ? `售后列表(${OrderSumAsk})` : '售后列表'}
          navigation={navigation}
        />
        <ManagerOrderList
          ref={this.list}
          type={OrderState.returned}
          navigation={navigation}
          onSuccess={(counts) => this.setState({ OrderSumAsk: counts.OrderSumAsk })}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });

// The after-sales cases among the user's orders.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { OrderState } from '@/components/orders/order';
import type { PagedOrdersHandle } from '@/components/orders/PagedOrders';

import { OrderList } from './orders/OrderList';

interface State {
  OrderSum4: number;
}

export default class MallOrderAfter extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { OrderSum4: 0 };

  private readonly list = createRef<PagedOrdersHandle>();

  onReturn = () => this.list.current?.reload();

  override render() {
    const { navigation } = this.props;
    const { OrderSum4 } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={OrderSum4 > 0 ? `售后列表(${OrderSum4})` : '售后列表'}
          navigation={navigation}
        />
        <OrderList
          ref={this.list}
          type={OrderState.returned}
          navigation={navigation}
          onSuccess={(counts) => this.setState({ OrderSum4: counts.OrderSum4 })}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });

// Loads one order by its number. `children` renders it.
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type WayBack } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { loadFor } from '@/app/server/ask';
import { read, type Shape, type Told } from '@/utils/shape';

import { HeaderBar } from '../header/HeaderBar';
import { PopPay } from '../pay/PopPay';
import { FirstLoad } from '../screen/FirstLoad';
import type { OrderRecord } from './order';

interface Props<RowShape> {
  action: ActionName;
  number: string;
  page: { readonly orderListArray: readonly [RowShape] };
  navigation: WayBack;
  children(order: Told<RowShape> & OrderRecord): ReactNode;
}

interface State<RowShape> {
  order: (Told<RowShape> & OrderRecord) | null;
}

export class OrderPage<const RowShape extends Shape> extends Component<
  Props<RowShape>,
  State<RowShape>
> {
  override state: State<RowShape> = { order: null };

  /** The page loads for this object. After `restart` it is a new one, so that the next load counts as the first. */
  private visit = {};

  readonly reload = async () => {
    const { action, number, page } = this.props;
    const { visit } = this;
    const answer = await loadFor(visit, action, { number }, page, { closesOnRefusal: true });
    // An answer from before `restart` shows the old state.
    if (visit !== this.visit) return;
    if (answer === null) this.leave();
    if (!answer) return;
    const [order = read({}, page.orderListArray[0])] = answer.orderListArray as Told<RowShape>[];
    this.setState({ order: order as Told<RowShape> & OrderRecord });
  };

  /** Also closes the payment sheet, which may be open for this order. */
  private readonly leave = () => {
    const { navigation } = this.props;
    if (navigation.isFocused()) PopPay.close();
    leavePage(navigation);
  };

  /** After a change of the order: hides its old state and the buttons until the server has returned the new state. */
  readonly restart = () => {
    this.visit = {};
    this.setState({ order: null });
  };

  override render() {
    const { order } = this.state;
    const { navigation, children } = this.props;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle={order?.state_show || '订单详情'} navigation={navigation} />
        {order ? children(order) : <FirstLoad load={this.reload} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });

/** Style of the scrolling part of the page. */
export const orderContent = StyleSheet.create({
  content: { gap: space.apart, padding: space.apart },
}).content;

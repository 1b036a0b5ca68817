// One order of the buyer, with the buttons for it.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type ScreenHooks, type ScreenProps } from '@/app/screen';
import { AmountRow } from '@/components/goods/AmountRow';
import { ConsigneeCard } from '@/components/orders/ConsigneeCard';
import { OrderedGoods } from '@/components/orders/OrderedGoods';
import { InfoRows } from '@/components/orders/InfoRows';
import { OrderState } from '@/components/orders/order';
import { orderContent, OrderPage } from '@/components/orders/OrderPage';
import { ParcelCard } from '@/components/orders/ParcelCard';
import { Prompt } from '@/components/popup/Prompt';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';
import { read } from '@/utils/shape';

import { confirmOnSheet } from './orders/confirmOnSheet';
import { type mallOrder, mallOrderPage, type MallOrderRecord } from './orders/mallOrder';
import {
  buttonsOf,
  hasFooter,
  mallInfoRows,
  type OrderButton,
  pointsOf,
} from './orders/mallOrderInfo';

export default class OrderDetails extends Component<ScreenProps> implements ScreenHooks {
  static readonly SUBJECT = 'number';

  private readonly page = createRef<OrderPage<typeof mallOrder>>();

  private get number() {
    return read(this.props.route.params, { number: '' }).number;
  }

  private readonly reload = async () => this.page.current?.reload();
  onReturn = this.reload;

  private readonly restart = () => this.page.current?.restart();

  private readonly leave = () => leavePage(this.props.navigation);

  private readonly showReturned = () => {
    this.restart();
    this.props.navigation.navigate('MallOrderAfter');
  };

  private readonly press = (button: OrderButton) => {
    if (!button.needsReason) {
      this.confirm(button);
      return;
    }
    const hint = '请输入您的需求';
    const apply = (reason: string) => {
      if (reason) this.confirm(button, reason);
      else GOD.fn.msg(hint, 'warning');
      // Keeps the prompt open: the user can change the reason until the server has accepted it.
      return false;
    };
    const options = { title: button.title, placeholder: hint, multiline: true };
    Prompt.open({ text: '立即申请', onPress: apply }, options);
  };

  private confirm({ action, title, needsReason, isServerNamed }: OrderButton, reason = '') {
    const { number } = this;
    const isReturn = action === 'order_stop';
    const name = isReturn ? 'shop' : 'order';
    const end = isServerNamed ? this.restart : isReturn ? this.showReturned : this.leave;
    confirmOnSheet({
      action,
      name: title,
      title: isServerNamed ? '操作确认' : undefined,
      fields: { [`${name}_number`]: number, ...(needsReason && { [`${name}_tips`]: reason }) },
      onDone() {
        Prompt.close();
        end();
      },
      // The server may now offer other buttons.
      onRefusal: isServerNamed ? () => void this.reload() : undefined,
      showRecord: () => {
        Prompt.close();
        this.restart();
      },
    });
  }

  override render() {
    const { number, props } = this;
    return (
      <OrderPage
        ref={this.page}
        action="order_list"
        number={number}
        page={mallOrderPage}
        navigation={props.navigation}
      >
        {(order) => (
          <>
            <PullScroll contentContainerStyle={orderContent} onRefresh={this.reload}>
              {renderParts(order)}
            </PullScroll>
            {hasFooter(order) && <Footer buttons={buttonsOf(order)} onPress={this.press} />}
          </>
        )}
      </OrderPage>
    );
  }
}

const renderParts = (order: MallOrderRecord) => (
  <>
    {order.state >= OrderState.sent && (
      <ParcelCard carrier={order.send_name} number={order.send_number} />
    )}
    <ConsigneeCard order={order} />
    <OrderedGoods group={order.stop_goods_array[0]} textsOf={pointsOf}>
      <AmountRow label="商品总价" value={order.order_money} />
      <AmountRow label="会员优惠" value={order.preferential_money} />
      <AmountRow label="实付金额" value={order.pay_money} />
      {order.user_get_bouns !== '' && (
        <AmountRow isStrong label="赠送Qiv豆" value={order.user_get_bouns} />
      )}
    </OrderedGoods>
    <InfoRows rows={mallInfoRows(order)} />
  </>
);

interface FooterProps {
  buttons: readonly OrderButton[];
  onPress(button: OrderButton): void;
}

function Footer({ buttons, onPress }: FooterProps) {
  const colors = { amber: '#D89A3D', theme: GOD.Theme.theme, yellow: GOD.Theme.yellow };
  return (
    <View style={styles.footer}>
      {buttons.map((button) => (
        <Touch
          key={button.action}
          style={[styles.button, { backgroundColor: colors[button.color] }]}
          onPress={() => onPress(button)}
        >
          <Text numberOfLines={1} style={styles.buttonText}>
            {button.title}
          </Text>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: space.apart,
    minHeight: 65,
    padding: space.apart,
    backgroundColor: tint.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  button: {
    minWidth: 80,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.apart,
    borderRadius: 20,
  },
  buttonText: { fontSize: 14, color: tint.white },
});

// One order of the buyer, and what can be done about it.
import { Component } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { AmountRow } from '@/components/goods/AmountRow';
import type { GoodsLine } from '@/components/goods/goods';
import { GoodsLineRow, StoreName } from '@/components/goods/GoodsLineRow';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Prompt } from '@/components/popup/Prompt';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { PullScroll } from '@/components/screen/PullScroll';
import { read } from '@/utils/shape';

import { confirmOnSheet } from './orders/confirmOnSheet';
import { InfoRows } from './orders/InfoRows';
import { mallOrder, type MallOrderRecord, MallOrderState } from './orders/order';
import { buttonsOf, hasFooter, infoRows, type OrderButton } from './orders/orderInfo';
import { ParcelCard } from './orders/ParcelCard';

interface State {
  order: MallOrderRecord | null;
  isFailed: boolean;
}

export default class OrderDetails extends Component<ScreenProps, State> {
  override state: State = { order: null, isFailed: false };

  /** Of the order on show; the route may name another one later. */
  private number = this.askedNumber;

  private get askedNumber() {
    return read(this.props.route.params, { number: '' }).number;
  }

  override componentDidMount() {
    void this.getData(true);
  }

  override componentDidUpdate() {
    if (this.askedNumber === this.number) return;
    this.number = this.askedNumber;
    this.setState({ order: null });
    void this.getData(true);
  }

  private loads = 0;

  private readonly getData = async (isFirst = false) => {
    const load = ++this.loads;
    const { number } = this;
    let isAnswered = true;
    const unanswered = () => {
      isAnswered = false;
    };
    this.setState({ isFailed: false });
    const shape = { orderListArray: [mallOrder] } as const;
    const answer = await ask('order_list', { number }, shape, { loading: isFirst, unanswered });
    // What was asked since tells more, and may be about another order.
    if (load !== this.loads) return;
    if (answer) this.setState({ order: answer.orderListArray[0] ?? read({}, mallOrder) });
    else if (isAnswered) leavePage(this.props.navigation);
    else this.setState({ isFailed: true });
  };

  private readonly leave = () => leavePage(this.props.navigation);

  private readonly showReturned = () => {
    void this.getData();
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
      // Until the server has agreed, the reason may still be changed.
      return false;
    };
    const options = { title: button.title, placeholder: hint, multiline: true };
    Prompt.open({ text: '立即申请', onPress: apply }, options);
  };

  private confirm({ action, title, needsReason, isNamed }: OrderButton, reason = '') {
    const { number } = this;
    const isReturn = action === 'order_stop';
    const name = isReturn ? 'shop' : 'order';
    const end = isNamed ? () => this.getData() : isReturn ? this.showReturned : this.leave;
    confirmOnSheet({
      action,
      name: title,
      title: isNamed ? '操作确认' : undefined,
      fields: { [`${name}_number`]: number, ...(needsReason && { [`${name}_tips`]: reason }) },
      onSuccess() {
        Prompt.close();
        void end();
      },
      // What only the server knows may have changed meanwhile.
      onRefusal: isNamed ? () => void this.getData() : undefined,
      showRecord: () => {
        Prompt.close();
        void this.getData(true);
      },
    });
  }

  private openerOf({ number }: GoodsLine) {
    if (number === '') return undefined;
    return () => this.props.navigation.navigate('CommodityDetails', { number });
  }

  override render() {
    const { navigation } = this.props;
    const { order, isFailed } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle={order?.state_show || '订单详情'} navigation={navigation} />
        {order ? (
          this.renderOrder(order)
        ) : (
          <FirstLoad isLoading={!isFailed} onRetry={() => this.getData(true)} />
        )}
      </View>
    );
  }

  private renderOrder(order: MallOrderRecord) {
    const [group] = order.stop_goods_array;
    return (
      <>
        <PullScroll contentContainerStyle={styles.content} onRefresh={this.getData}>
          {order.state >= MallOrderState.sent && (
            <ParcelCard carrier={order.send_name} number={order.send_number} />
          )}
          <View style={styles.card}>
            <View style={styles.person}>
              <Text numberOfLines={1} style={styles.name}>
                {order.order_name}
              </Text>
              <Text style={styles.phone}>{order.order_phone}</Text>
            </View>
            <Text numberOfLines={2} style={styles.address}>
              {order.order_address}
            </Text>
          </View>
          <View style={[styles.card, styles.goods]}>
            <View style={styles.store}>
              <StoreName group={group} size={20} />
            </View>
            {group?.shop.map((line, index) => (
              <GoodsLineRow
                key={`${index} ${line.number}`}
                line={line}
                points={line.user_get_bouns}
                onPress={this.openerOf(line)}
              />
            ))}
            <AmountRow label="商品总价" value={order.order_money} />
            <AmountRow label="会员优惠" value={order.preferential_money} />
            <AmountRow label="实付金额" value={order.pay_money} />
            {order.user_get_bouns !== '' && (
              <AmountRow isStrong label="赠送Qiv豆" value={order.user_get_bouns} />
            )}
          </View>
          <InfoRows rows={infoRows(order)} />
        </PullScroll>
        {hasFooter(order) && <Footer buttons={buttonsOf(order)} onPress={this.press} />}
      </>
    );
  }
}

interface FooterProps {
  buttons: readonly OrderButton[];
  onPress(button: OrderButton): void;
}

function Footer({ buttons, onPress }: FooterProps) {
  const colors = { amber: '#D89A3D', theme: GOD.Theme.theme, yellow: GOD.Theme.yellow };
  return (
    <View style={styles.footer}>
      {buttons.map((button) => (
        <Pressable
          key={button.action}
          accessibilityRole="button"
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: colors[button.color] },
            pressed && styles.pressed,
          ]}
          onPress={() => onPress(button)}
        >
          <Text numberOfLines={1} style={styles.buttonText}>
            {button.title}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  content: { gap: space.apart, padding: space.apart },
  card: { gap: space.near, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: tint.ink },
  phone: { fontSize: 15, lineHeight: 22, color: tint.ink },
  address: { fontSize: 14, lineHeight: 20, color: tint.soft },
  goods: { gap: space.apart },
  store: { flexDirection: 'row' },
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
  pressed: { opacity: 0.85 },
  buttonText: { fontSize: 14, color: tint.white },
});

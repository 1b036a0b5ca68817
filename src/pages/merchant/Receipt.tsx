// The code by which guests pay a shop, the shares that the shop gives away, and what has come in.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { openNamedRoute } from '@/app/routes';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { ofThisLogin } from '@/app/session/ownership';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';
import { overlay, type OverlayView } from '@/platform/overlay/layers';
import { statusBar } from '@/platform/system/statusBar';
import { fmt2Money } from '@/utils/number';
import { read, type Told } from '@/utils/shape';
import { anyRequest } from '@/utils/url';

import { CodePoster } from './receipt/CodePoster';
import { ReceivingSet, type Shares } from './receipt/ReceivingSet';
import { type receipt, receivingCode } from './receipt/receivingCode';
import { ShopCode } from './receipt/ShopCode';

type Code = Told<typeof receivingCode>;

/** What is asked for next: both shares are "" to leave them as the shop has them. */
interface Wish extends Pick<Code, 'shop_money_percentage' | 'shop_bouns_percentage'> {
  /** Goes into the code beside what the server puts there. */
  query: Record<string, string>;
}

const NO_WISH: Wish = { shop_money_percentage: '', shop_bouns_percentage: '', query: {} };

interface State extends Code {
  /** What the code says. */
  text: string;
}

/** The panel has gone by then. */
const AFTER_PANEL = 300;

export default class Receipt extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { ...read({}, receivingCode), shop_bouns_percentage: '0', text: '' };

  private wish = NO_WISH;
  private panel: OverlayView | null = null;
  private readonly poster = createRef<View>();

  override componentDidMount() {
    void this.initData();
  }

  onListenerDidBlur() {
    this.wish = NO_WISH;
  }

  /** A wish that was refused is forgotten: the next pull asks for what is on show. */
  private readonly initData = async (wish = this.wish) => {
    const { query, ...shares } = wish;
    const code = await ask('shop_set_get_money', shares, receivingCode, { owner: this });
    if (!code) return;
    const { shop_money_percentage, shop_bouns_percentage, code_number } = code;
    this.wish = { shop_money_percentage, shop_bouns_percentage, query };
    this.setState({ ...code, text: anyRequest(code_number, query, true) });
  };

  private readonly onHandleReset = () => {
    this.wish = NO_WISH;
    void this.initData();
  };

  /** While there is no code, it is asked for again instead: the user hears why. */
  private readonly withCode = (work: () => unknown) => () =>
    void (this.state.text === '' ? this.initData() : work());

  private readonly closeSet = () => this.panel?.close();

  private readonly showSet = this.withCode(() => {
    const { shop_money_percentage, shop_bouns_percentage } = this.state;
    statusBar.setStyle('dark-content', true);
    this.panel = overlay.show({
      kind: 'pull',
      side: 'right',
      backdropOpacity: 0.6,
      style: styles.panel,
      onHidden: () => statusBar.setStyle('light-content', true),
      content: (
        <ReceivingSet
          money={Number(shop_money_percentage)}
          bouns={Number(shop_bouns_percentage)}
          bounds={this.state}
          onClose={this.closeSet}
          onSuccess={this.takeShares}
        />
      ),
    });
  });

  private readonly saveCode = this.withCode(() => RNImagePicker.saveViewShot(this.poster.current));

  /** A share of 0 changes nothing, and the panel stays. */
  private readonly takeShares = ({ money, bouns }: Shares) => {
    if (!money || !bouns) return;
    const wish = {
      shop_money_percentage: String(money),
      shop_bouns_percentage: String(bouns),
      query: { amount: '0.00' },
    };
    this.closeSet();
    setTimeout(
      ofThisLogin(() => this.initData(wish)),
      AFTER_PANEL,
    );
  };

  override render() {
    const { text, shop_face_url, shop_name, shop_money_percentage, orderArray } = this.state;
    return (
      <View style={styles.page}>
        <View aria-hidden style={styles.behind}>
          <CodePoster
            ref={this.poster}
            text={text}
            picture={shop_face_url}
            name={shop_name}
            share={shop_money_percentage}
          />
        </View>
        <View style={styles.front}>
          <HeaderBar
            navigation={this.props.navigation}
            theme={goodsTint.red}
            border={false}
            leftBar={{ name: 'icon-left', color: tint.white }}
            centerTitle="收款码"
            centerTitleStyle={styles.white}
            rightTitle="收款记录"
            rightTitleStyle={styles.white}
            barFlex={[3, 5, 3]}
            rightOnPress={() => openNamedRoute('ReceivingRecord')}
          />
          <PullScroll contentContainerStyle={styles.content} onRefresh={this.initData}>
            {this.renderCode()}
            <View style={styles.card}>
              <Text style={styles.title}>收款明细</Text>
              {orderArray.map((row, index) => (
                <ReceiptRow key={index} row={row} />
              ))}
              {!orderArray.length && (
                <View style={styles.nothing}>
                  <Icon name="icon-empty" size={80} color={tint.hint} />
                  <Text style={styles.time}>暂无相关记录</Text>
                </View>
              )}
            </View>
          </PullScroll>
        </View>
      </View>
    );
  }

  private renderCode() {
    const { text, shop_face_url, shop_bouns_percentage } = this.state;
    return (
      <View style={[styles.card, styles.code]}>
        <Touch hitSlop={space.near} style={styles.reset} onPress={this.onHandleReset}>
          <Icon name="icon-refresh1" size={13} color={tint.faint} />
          <Text style={styles.resetText}>重置</Text>
        </Touch>
        <Text style={styles.badge}>{shop_bouns_percentage}%赠送积分</Text>
        <ShopCode text={text} picture={shop_face_url} />
        <View style={styles.buttons}>
          <Text accessibilityRole="button" style={styles.button} onPress={this.showSet}>
            让利设置
          </Text>
          <Text accessibilityRole="button" style={styles.button} onPress={this.saveCode}>
            保存收款码
          </Text>
        </View>
      </View>
    );
  }
}

const FACE = 40;

const ReceiptRow = ({ row }: { row: Told<typeof receipt> }) => (
  <View style={styles.row}>
    {row.pay_headimg === '' ? (
      <Icon name="icon-diy-HeadPortrait" size={FACE} />
    ) : (
      <ImageUri
        source={{ uri: row.pay_headimg }}
        thumb={100}
        bgSize={22}
        radius={FACE / 2}
        style={styles.face}
      />
    )}
    <View style={styles.payer}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {row.pay_name}
        </Text>
        <Text numberOfLines={1} style={styles.state}>
          {row.order_state}
        </Text>
      </View>
      {row.time !== '' && <Text style={styles.time}>{row.time}</Text>}
    </View>
    <View>
      <Text style={styles.amount}>收款：{fmt2Money(row.order_money_value, 2)}元</Text>
      <Text style={styles.amount}>到账：{fmt2Money(row.order_get_money, 2)}元</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  /** Drawn, so that it can be saved at any time, and covered by the page. */
  behind: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  front: { flex: 1, backgroundColor: goodsTint.red },
  white: { color: tint.white },
  content: { gap: space.apart, padding: space.apart },
  card: { gap: space.apart, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  code: { alignItems: 'center', gap: space.edge, paddingTop: 40 },
  reset: {
    position: 'absolute',
    top: space.apart,
    right: space.apart,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
  },
  resetText: { fontSize: 13, color: tint.faint },
  badge: {
    paddingHorizontal: space.apart,
    borderRadius: 14,
    overflow: 'hidden',
    fontSize: 14,
    lineHeight: 28,
    color: goodsTint.red,
    backgroundColor: 'rgba(225,75,74,.1)',
  },
  buttons: { flexDirection: 'row', gap: 32 },
  button: { paddingVertical: space.near, fontSize: 15, color: tint.link },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.ink },
  nothing: { alignItems: 'center', gap: space.near, padding: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  face: { width: FACE, height: FACE },
  payer: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: tint.ink },
  state: {
    flexShrink: 0,
    maxWidth: '60%',
    paddingHorizontal: space.tight,
    borderRadius: 3,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 16,
    color: tint.faint,
    backgroundColor: tint.panel,
  },
  time: { fontSize: 12, color: tint.faint },
  amount: { textAlign: 'right', fontSize: 12, lineHeight: 19, color: tint.soft },
  panel: { width: '100%', height: '100%' },
});

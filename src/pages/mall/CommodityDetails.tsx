// The page of one product, with its buy sheet and its share poster.
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { ask, loadFor } from '@/app/server/ask';
import { isPrice } from '@/components/goods/goods';
import { GoodsFrame } from '@/components/goods/GoodsFrame';
import { PriceBand } from '@/components/goods/PriceBand';
import { overlay, type OverlayView } from '@/platform/overlay/layers';
import { isWebAddress } from '@/platform/web/webPage';
import { read } from '@/utils/shape';

import { GoodsBar } from './goods/GoodsBar';
import { GoodsBody } from './goods/GoodsBody';
import { type GoodsDetail, goodsDetail, unknownGoods } from './goods/goodsDetail';
import { GoodsPayFilter } from './goods/GoodsPayFilter';
import { GoodsShare } from './goods/GoodsShare';
import { GoodsTexts } from './goods/GoodsTexts';
import { ShopRow } from './goods/ShopRow';

interface State {
  goods: GoodsDetail | null;
}

export default class CommodityDetails extends Component<ScreenProps, State> {
  static readonly SUBJECT = 'number';
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = tint.white;

  override state: State = { goods: null };

  private readonly number = read(this.props.route.params, { number: '' }).number;
  private sheet: OverlayView | null = null;
  private poster: OverlayView | null = null;

  private get goods() {
    return this.state.goods ?? unknownGoods;
  }

  private readonly getData = async () => {
    const fields = { goods_id: this.number };
    const goods = await loadFor(this, 'goods_show', fields, goodsDetail);
    if (goods) this.setState({ goods });
  };

  private readonly openShop = (hasPremises: boolean) => {
    const { goods_shop_id: number } = this.goods;
    if (number === '') return;
    // The reduced app has only one page for all shops.
    const route = hasPremises && !GOD.userinfo.is_check ? 'Store' : 'MerchantDetailOnline';
    const { navigation } = this.props;
    // If the shop is the previous page, go back to it: repeated visits must not pile up pages.
    const below = navigation.getState().routes.at(-2);
    const isFromThere =
      below?.name === route && read(below.params, { number: '' }).number === number;
    if (isFromThere) leavePage(navigation);
    else navigation.replace(route, { number });
  };

  private readonly initialSub = () => {
    if (!GOD.fn.isLogin()) return;
    this.sheet = overlay.show({
      kind: 'pull',
      backdropOpacity: 0.6,
      content: (
        <GoodsPayFilter data={this.goods} onClose={this.closeSub} onSuccess={this.finishSub} />
      ),
    });
  };

  private readonly closeSub = () => this.sheet?.close();

  private readonly finishSub = (sum: number, kind: 'buy' | 'add') => {
    this.closeSub();
    if (!GOD.fn.isLogin()) return;
    const { number } = this;
    const { navigation } = this.props;
    if (kind === 'add') void this.joinShoppingCart(sum);
    else navigation.navigate('OrderChecked', { type: 'goods', shop: [{ goods: number, sum }] });
  };

  private readonly joinShoppingCart = (goods_sum: number) =>
    ask('buycar_add', { goods_id: this.number, goods_sum }, {}, { showsSuccess: true });

  private readonly onShare = () => {
    this.poster = overlay.show({
      kind: 'popup',
      content: <GoodsShare data={this.goods} close={this.closeShare} />,
    });
  };

  private readonly closeShare = () => this.poster?.close();

  override render() {
    const { goods } = this;
    const isLoaded = this.state.goods !== null;
    return (
      <View style={styles.page}>
        <GoodsFrame
          navigation={this.props.navigation}
          title="商品详情"
          pictures={isLoaded ? goods.goodsBannerArray.map(({ imgsrc }) => imgsrc) : null}
          thumb={1000}
          onLoad={this.getData}
        >
          <PriceBand
            sign="￥"
            price={goods.goods_price}
            memberPrice={
              isPrice(goods.goods_price_vip_true) ? `会员价￥${goods.goods_price_vip}` : ''
            }
            isGift={goods.goods_is_gift === 1}
            words={['Qiv选', '甄品']}
            onShare={isLoaded ? this.onShare : undefined}
          />
          {isLoaded && (
            <>
              <GoodsTexts goods={goods} />
              <ShopRow goods={goods} onPress={() => this.openShop(goods.shop_type === 'store')} />
            </>
          )}
          {isWebAddress(goods.goods_show_url) && (
            <GoodsBody key={goods.goods_show_url} url={goods.goods_show_url} />
          )}
        </GoodsFrame>
        <GoodsBar
          goods={goods}
          onShop={isLoaded ? this.openShop : undefined}
          onBuy={this.initialSub}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

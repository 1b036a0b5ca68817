// The page of one goods, from its loading to its layers: the buy sheet and the share poster.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { HeaderBar, type HeaderBarHandle } from '@/components/header/HeaderBar';
import { headerShade } from '@/components/header/headerShade';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { PullScroll } from '@/components/screen/PullScroll';
import { overlay, type OverlayView } from '@/platform/overlay/layers';
import { isWebAddress } from '@/platform/web/webPage';

import { GoodsBanner } from './GoodsBanner';
import { GoodsBar } from './GoodsBar';
import { GoodsBody } from './GoodsBody';
import { type GoodsDetail, goodsDetail, unknownGoods } from './goodsDetail';
import { GoodsPayFilter } from './GoodsPayFilter';
import { GoodsShare } from './GoodsShare';
import { GoodsTexts } from './GoodsTexts';
import { PriceBand } from './PriceBand';
import { ShopRow } from './ShopRow';

interface Props extends Pick<ScreenProps, 'navigation'> {
  number: string;
}

interface State {
  goods: GoodsDetail;
  /** No answer has told the goods yet… */
  loading: boolean;
  /** …and none is on its way. */
  isFailed: boolean;
}

/** Lets the white header be read on any picture. */
const SHADE = ['rgba(0,0,0,.4)', 'rgba(0,0,0,.15)'];
const DOWNWARDS = { start: { x: 0, y: 0 }, end: { x: 0, y: 1 } };
/** So far up the page has moved when its header no longer stands over the pictures alone. */
const SHADE_FROM = 320;

export class GoodsPage extends Component<Props, State> {
  override state: State = { goods: unknownGoods, loading: true, isFailed: false };

  private readonly header = createRef<HeaderBarHandle>();
  private sheet: OverlayView | null = null;
  private poster: OverlayView | null = null;

  override componentDidMount() {
    void this.getData();
  }

  private readonly getData = async (isPulled = false) => {
    this.setState({ isFailed: false });
    const goods = await ask('goods_show', { goods_id: this.props.number }, goodsDetail, {
      owner: this,
      loading: !isPulled,
    });
    if (goods) this.setState({ goods, loading: false });
    else this.setState({ isFailed: true });
  };

  private readonly onScroll = (offset: number) =>
    this.header.current?.setTheme(headerShade(offset, SHADE_FROM));

  private readonly showImage = (picture: GoodsDetail['goodsBannerArray'][number]) => {
    const pictures = this.state.goods.goodsBannerArray.filter(({ imgsrc }) => imgsrc !== '');
    ImageZoomViewer.show(
      pictures.map(({ imgsrc }) => imgsrc),
      pictures.indexOf(picture),
      true,
    );
  };

  private readonly openShop = (hasPremises: boolean) => {
    const { goods_shop_id: number } = this.state.goods;
    if (number === '') return;
    // Guests have but the one page for all shops.
    const route = hasPremises && !GOD.userinfo.is_check ? 'Store' : 'MerchantDetailOnline';
    this.props.navigation.replace(route, { number });
  };

  private readonly initialSub = () => {
    if (!GOD.fn.isLogin()) return;
    this.sheet = overlay.show({
      kind: 'pull',
      backdropOpacity: 0.6,
      content: (
        <GoodsPayFilter
          data={this.state.goods}
          onClose={this.closeSub}
          onSuccess={this.finishSub}
        />
      ),
    });
  };

  private readonly closeSub = () => this.sheet?.close();

  private readonly finishSub = (sum: number, kind: 'buy' | 'add') => {
    this.closeSub();
    if (!GOD.fn.isLogin()) return;
    const { navigation, number } = this.props;
    if (kind === 'add') void this.joinShoppingCart(sum);
    else navigation.navigate('OrderChecked', { type: 'goods', shop: [{ goods: number, sum }] });
  };

  private readonly joinShoppingCart = (goods_sum: number) =>
    ask('buycar_add', { goods_id: this.props.number, goods_sum }, {}, { tellsSuccess: true });

  private readonly onShare = () => {
    this.poster = overlay.show({
      kind: 'popup',
      content: <GoodsShare data={this.state.goods} close={this.closeShare} />,
    });
  };

  private readonly closeShare = () => this.poster?.close();

  override render() {
    const { goods, isFailed, loading } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar
          ref={this.header}
          navigation={this.props.navigation}
          theme="rgba(0,0,0,.05)"
          border={false}
          background={SHADE}
          backgroundStyle={{ height: GOD.APP_TOP_HEIGHT }}
          linearGradient={DOWNWARDS}
          leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
          centerTitle="商品详情"
          centerTitleStyle={styles.title}
          containerStyle={styles.header}
        />
        <PullScroll
          style={styles.scroll}
          contentContainerStyle={styles.content}
          onRefresh={() => this.getData(true)}
          onScroll={this.onScroll}
        >
          <GoodsBanner
            pictures={goods.goodsBannerArray}
            isFailed={loading && isFailed}
            onRetry={() => void this.getData()}
            onPress={this.showImage}
          />
          <PriceBand goods={goods} onShare={this.onShare} />
          {!loading && (
            <>
              <GoodsTexts goods={goods} />
              <ShopRow goods={goods} onPress={() => this.openShop(goods.shop_type === 'store')} />
            </>
          )}
          {isWebAddress(goods.goods_show_url) && (
            <GoodsBody key={goods.goods_show_url} url={goods.goods_show_url} />
          )}
        </PullScroll>
        <GoodsBar goods={goods} onShop={this.openShop} onBuy={this.initialSub} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { position: 'absolute', top: 0 },
  title: { color: tint.white },
  scroll: { flex: 1 },
  content: { gap: space.near },
});

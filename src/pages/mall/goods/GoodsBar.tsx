// The bottom bar of a product: buttons to visit its shop, and to buy it online or in the shop.
import { StyleSheet, View } from 'react-native';

import { BarChoice, RedButton, ShopBar } from '@/components/shop/ShopBar';
import { callShop, navigateToShop } from '@/components/shop/shopDialogs';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  goods: GoodsDetail;
  /** undefined until the shop has loaded. */
  onShop?(hasPremises: boolean): void;
  onBuy(): void;
}

const [UNKNOWN, IN_SHOP, ONLINE] = [-1, 0, 1];

export function GoodsBar({ goods, onShop, onBuy }: Props) {
  const { goods_is_online: place } = goods;
  return (
    <ShopBar>
      <BarChoice
        icon="icon-diy-IntoTheShop"
        title="进店逛逛"
        onPress={onShop && (() => onShop(place !== ONLINE))}
      />
      {place !== UNKNOWN && place !== ONLINE && (
        <BarChoice
          icon="icon-diy-CallTheMerchants"
          title="致电商家"
          onPress={() => callShop(goods.shop_phone)}
        />
      )}
      <View style={styles.gap} />
      {place === ONLINE && (
        <RedButton title={GOD.fn.isLogin(false) ? '立即购买' : '登录'} onPress={onBuy} />
      )}
      {place === IN_SHOP && (
        <RedButton
          icon="icon-diy-NavigateToTheShop"
          title="导航到店"
          onPress={() =>
            navigateToShop({
              name: goods.shop_name,
              address: goods.shop_address_show || goods.shop_address,
              lat: goods.shop_map_latitude,
              lon: goods.shop_map_longitude,
            })
          }
        />
      )}
    </ShopBar>
  );
}

const styles = StyleSheet.create({ gap: { flex: 1 } });

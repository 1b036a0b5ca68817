// What can be done with a goods: look at its shop, and buy it here or there.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { mapNavi } from '@/app/location/mapNavigation';
import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { Confirm } from '@/components/popup/Confirm';
import { links } from '@/platform/web/links';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  goods: GoodsDetail;
  onShop(hasPremises: boolean): void;
  onBuy(): void;
}

const [UNKNOWN, IN_SHOP, ONLINE] = [-1, 0, 1];

export function GoodsBar({ goods, onShop, onBuy }: Props) {
  const { goods_is_online: place } = goods;
  return (
    <View style={styles.bar}>
      <Choice
        icon="icon-diy-IntoTheShop"
        title="进店逛逛"
        onPress={() => onShop(place !== ONLINE)}
      />
      {place !== UNKNOWN && place !== ONLINE && (
        <Choice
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
          onPress={() => showWay(goods)}
        />
      )}
    </View>
  );
}

const CANCEL = { text: 'lang.system.cancel' };
const MAPS = [
  { text: '百度地图', type: 'baidu' },
  { text: '高德地图', type: 'amap' },
] as const;

const callShop = (phone: string) =>
  Confirm.open(
    { title: '致电商家', description: phone, descriptionStyle: styles.centred },
    // Where there is no dialler the number has been read.
    [CANCEL, { text: '致电', onPress: () => void links.open(`tel:${phone}`).catch(() => {}) }],
  );

function showWay({
  shop_name: name,
  shop_map_latitude: lat,
  shop_map_longitude: lon,
  ...shop
}: GoodsDetail) {
  const address = shop.shop_address_show || shop.shop_address;
  const maps = MAPS.map(({ text, type }) => ({
    text,
    onPress: () => void mapNavi({ name, address, lat, lon, type }),
  }));
  Confirm.open({ title: '导航到店', description: address, descriptionStyle: styles.centred }, [
    CANCEL,
    ...maps,
  ]);
}

interface ButtonProps {
  icon?: string;
  title: string;
  onPress(): void;
}

const Choice = ({ icon = '', title, onPress }: ButtonProps) => (
  <Pressable
    accessibilityRole="button"
    style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon name={icon} size={16} />
    <Text style={styles.choiceText}>{title}</Text>
  </Pressable>
);

const RedButton = ({ icon, title, onPress }: ButtonProps) => (
  <Pressable
    accessibilityRole="button"
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    onPress={onPress}
  >
    {icon && <Icon name={icon} size={18} />}
    <Text style={styles.buttonText}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  bar: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    paddingHorizontal: space.near,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
    backgroundColor: tint.white,
  },
  gap: { flex: 1 },
  choice: { alignItems: 'center', gap: space.tight, paddingHorizontal: space.near },
  choiceText: { fontSize: 11, color: tint.soft },
  pressed: { opacity: 0.7 },
  button: {
    minWidth: 130,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: space.edge,
    borderRadius: 20,
    backgroundColor: goodsTint.red,
  },
  buttonText: { fontSize: 15, fontWeight: '600', color: tint.white },
  centred: { textAlign: 'center' },
});

// The poster of a product. The code in the saved picture opens the product.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { BrandCode } from '@/components/BrandCode';
import { MemberPrice } from '@/components/goods/GoodsMarks';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { useSavedView } from '@/components/media/useSavedView';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';
import { useWindowSize } from '@/platform/layout/window';
import { CapturedView } from '@/platform/pictures/CapturedView';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  data: GoodsDetail;
  close(): void;
}

export function GoodsShare({ data, close }: Props) {
  const { view, isSave, save } = useSavedView();
  const side = useWindowSize().width * 0.8;
  return (
    <CapturedView ref={view} style={[styles.card, { width: side + 2 * MARGIN }]}>
      <ImageUri
        source={{ uri: data.goods_banner }}
        resizeMode="cover"
        style={{ width: side, height: side }}
      />
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text numberOfLines={4} style={styles.name}>
            {data.goods_name}
          </Text>
          <View style={styles.prices}>
            <Text numberOfLines={1} style={styles.price}>
              <Text style={styles.sign}>￥</Text>
              {data.goods_price}
            </Text>
            <MemberPrice text={`会员价￥${data.goods_price_vip}`} />
          </View>
        </View>
        {data.share_url !== '' && <BrandCode text={data.share_url} size={CODE} mark={20} />}
      </View>
      <Text style={styles.advice}>
        {isSave ? '打开App扫码可见(OrbelleAI)' : '保存图片到相册，打开App扫码可见'}
      </Text>
      {!isSave && (
        <>
          <MainButton title="保存到手机" style={styles.save} onPress={save} />
          <Touch accessibilityLabel="关闭" style={styles.close} onPress={close}>
            <Icon name="icon-df-close3" size={24} color={tint.hint} />
          </Touch>
        </>
      )}
    </CapturedView>
  );
}

const MARGIN = 15;
const CODE = 120;

const styles = StyleSheet.create({
  card: { padding: MARGIN, borderRadius: 15, overflow: 'hidden', backgroundColor: tint.white },
  row: {
    flexDirection: 'row',
    gap: 15,
    paddingTop: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  texts: { flex: 1, height: CODE, justifyContent: 'space-between' },
  name: { fontSize: 14, lineHeight: 18, fontWeight: '700', color: tint.ink },
  prices: { alignItems: 'flex-start', gap: 2 },
  price: { maxWidth: '100%', fontSize: 20, lineHeight: 26, fontWeight: '700', color: tint.orange },
  sign: { fontSize: 13 },
  advice: { paddingVertical: space.near, textAlign: 'center', fontSize: 11, color: tint.faint },
  save: { height: 45, borderRadius: 8 },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

// The summary at the top of a shop's page: photos, address, opening hours and phone number.
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import { hoursOf, type ShopDetail } from './shopDetail';
import { ShopPhoto } from './ShopPhoto';
import { ShopTitle } from './ShopTitle';

interface Props {
  shop: ShopDetail;
  onDetails(): void;
}

export function ShopOverview({ shop, onDetails }: Props) {
  const { shopBannerArray: photos, shop_address_show: address, shop_phone: phone } = shop;
  return (
    <View style={styles.card}>
      <Touch style={styles.title} onPress={onDetails}>
        <ShopTitle shop={shop}>
          <View style={styles.details}>
            <Text style={styles.detailsText}>详情</Text>
            <Icon name="icon-right" size={12} color={tint.faint} />
          </View>
        </ShopTitle>
      </Touch>
      {photos.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.photos}
        >
          {photos.map((_, index) => (
            <ShopPhoto key={index} photos={photos} index={index} style={styles.photo} />
          ))}
        </ScrollView>
      )}
      <View>
        <InfoRow
          icon="icon-weizhiicon"
          text={address}
          onPress={() => GOD.fn.copy(address, '地址已复制到剪切板')}
        />
        <InfoRow icon="icon-diy-BusinessHours" text={`营业时间：${hoursOf(shop, '-')}`} />
        {phone !== '' && (
          <InfoRow
            icon="icon-diy-contact-way"
            text={`联系方式：${phone}`}
            onPress={() => GOD.fn.copy(phone, '电话已复制到剪切板')}
          />
        )}
      </View>
    </View>
  );
}

interface InfoRowProps {
  icon: string;
  text: string;
  onPress?(): void;
}

const InfoRow = ({ icon, text, onPress }: InfoRowProps) => (
  <Touch isRow style={styles.info} onPress={onPress}>
    <Icon name={icon} size={16} wrapSize={20} />
    <Text numberOfLines={2} style={styles.infoText}>
      {text}
    </Text>
    <Icon name="icon-right" size={12} color={tint.hint} />
  </Touch>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.apart,
    marginBottom: space.apart,
    paddingVertical: space.near,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  title: { paddingVertical: space.near, paddingHorizontal: space.apart },
  details: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  detailsText: { fontSize: 13, color: tint.faint },
  photos: { gap: space.near, paddingHorizontal: space.apart, paddingVertical: space.tight },
  photo: { width: 112, height: 84 },
  info: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingVertical: space.near,
    paddingHorizontal: space.apart,
  },
  infoText: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: tint.ink },
});

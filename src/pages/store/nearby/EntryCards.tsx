// The buttons above the nearby shops: pay by a scan, see the payments, and run a shop.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { isVerified } from '@/app/session/identity';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import { ScanQRCode } from './ScanQRCode';

interface Props {
  navigation: ScreenNavigation;
  /** 0: the user may apply for a shop; 1: has one; below 0: not loaded yet. */
  shopState: number;
}

export function EntryCards({ navigation, shopState }: Props) {
  const openShop = async () => {
    if (await isVerified())
      navigation.navigate(shopState === 0 ? 'MerchantApplication' : 'MerchantCenter');
  };
  const entries = [
    { title: '扫一扫', icon: 'icon-scan2', color: tint.green, open: () => ScanQRCode.open() },
    {
      title: '消费账单',
      icon: 'icon-record',
      color: tint.orange,
      open: () => navigation.navigate('PaymentRecord'),
    },
    {
      title: shopState === 1 ? '商家中心' : '商家入驻',
      icon: 'icon-homes5',
      color: '#3d8bff',
      open: openShop,
      isKnown: shopState >= 0,
    },
  ];
  return (
    <View style={styles.card}>
      {entries.map(({ title, icon, color, open, isKnown = true }) => (
        <Touch
          key={icon}
          disabled={!isKnown}
          style={[styles.cell, !isKnown && styles.disabled]}
          onPress={() => GOD.fn.isLogin() && open()}
        >
          <View style={[styles.circle, { backgroundColor: color }]}>
            <Icon name={icon} size={22} color={tint.white} />
          </View>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </Touch>
      ))}
    </View>
  );
}

const CIRCLE = 42;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    paddingVertical: space.near,
    borderRadius: 12,
    backgroundColor: tint.white,
    // Separates the card from a white banner.
    boxShadow: '0 0 8px rgba(0,0,0,.06)',
  },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: 6,
    paddingVertical: 6,
    paddingHorizontal: space.tight,
  },
  disabled: { opacity: 0.5 },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
  },
  title: { maxWidth: '100%', fontSize: 13, color: tint.ink },
});

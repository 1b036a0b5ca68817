// The ways to a shop, each asked about before it leaves the app.
import { StyleSheet } from 'react-native';

import { type Destination, mapNavi } from '@/app/location/mapNavigation';
import { forgive } from '@/platform/system/faults';
import { links } from '@/platform/web/links';

import { Confirm } from '../popup/Confirm';

const CANCEL = { text: 'lang.system.cancel' };
const MAPS = [
  { text: '百度地图', type: 'baidu' },
  { text: '高德地图', type: 'amap' },
] as const;

export const callShop = (phone: string) =>
  Confirm.open(
    { title: '致电商家', description: phone, descriptionStyle: styles.centred },
    // Where there is no dialler the number has been read.
    [
      CANCEL,
      { text: '致电', onPress: () => void links.open(`tel:${phone}`).catch(forgive('dialler')) },
    ],
  );

export const showWay = (shop: Omit<Destination, 'type'>) =>
  Confirm.open({ title: '导航到店', description: shop.address, descriptionStyle: styles.centred }, [
    CANCEL,
    ...MAPS.map(({ text, type }) => ({ text, onPress: () => void mapNavi({ ...shop, type }) })),
  ]);

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });

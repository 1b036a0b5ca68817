// Dialogs to call a shop and to navigate to it. Both ask the user before another app opens.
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
    // Without a dialler nothing happens; the user can still read the number in the dialog.
    [
      CANCEL,
      { text: '致电', onPress: () => void links.open(`tel:${phone}`).catch(forgive('dialler')) },
    ],
  );

export const navigateToShop = (shop: Omit<Destination, 'type'>) =>
  Confirm.open({ title: '导航到店', description: shop.address, descriptionStyle: styles.centred }, [
    CANCEL,
    ...MAPS.map(({ text, type }) => ({ text, onPress: () => void mapNavi({ ...shop, type }) })),
  ]);

const styles = StyleSheet.create({ centred: { textAlign: 'center' } });

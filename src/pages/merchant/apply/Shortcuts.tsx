// Buttons to the back office of the user's shop.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import type { ShopKind } from '../shopProfile';

interface Shortcut {
  label: string;
  icon: string;
  target: Target;
  /** Only for online shops. */
  isOnline?: true;
}

const shortcutsOf = (type: ShopKind): Shortcut[] => [
  { label: '商家中心', icon: 'icon-zufang', target: ['MerchantCenter'] },
  { label: '结算中心', icon: 'icon-yinhangka', target: ['MerchantClearingenCenter'] },
  { label: '商家订单', icon: 'icon-lishijilu', target: ['ManagerOrder'], isOnline: true },
  { label: '商品管理', icon: 'icon-quanbufenlei', target: ['GoodsManager', { type }] },
];

export const Shortcuts = ({
  kind,
  navigation,
}: {
  kind: ShopKind;
  navigation: ScreenNavigation;
}) => (
  <View style={styles.row}>
    {shortcutsOf(kind)
      .filter(({ isOnline }) => kind === 'shop' || !isOnline)
      .map(({ label, icon, target }) => (
        <Touch key={label} style={styles.cell} onPress={() => navigation.navigate(...target)}>
          <Icon name={icon} size={26} color={GOD.Theme.theme} />
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
        </Touch>
      ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  cell: { flex: 1, alignItems: 'center', gap: space.near, paddingVertical: space.edge },
  label: { fontSize: 13, color: tint.ink },
});

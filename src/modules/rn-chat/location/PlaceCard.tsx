// Name and address of the place on the map, with a button for directions.
import { StyleSheet, Text, View } from 'react-native';

import { mapNavi } from '@/app/location/mapNavigation';
import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { Touch } from '@/components/Touch';

interface Props {
  name: string;
  address: string;
  longitude: number;
  latitude: number;
  /** Moves the map back to the place. */
  onCenter(): void;
}

const MAPS = { 百度地图: 'baidu', 高德地图: 'amap' } as const;

export function PlaceCard({ name, address, longitude: lon, latitude: lat, onCenter }: Props) {
  const navigate = () =>
    ActionSheet.show(
      null,
      Object.entries(MAPS).map(([title, type]) => ({
        title,
        onPress: () => mapNavi({ name, address, lat, lon, type }),
      })),
      { title: GOD.fn.lang('system.cancel') },
    );
  return (
    <View style={[styles.card, { paddingBottom: GOD.SAFE_INSETS.bottom }]}>
      <View style={styles.words}>
        <Text numberOfLines={3} style={styles.name}>
          {name}
        </Text>
        <Touch onPress={onCenter}>
          <Text numberOfLines={2} style={styles.address}>
            {address}
          </Text>
        </Touch>
      </View>
      <Touch accessibilityLabel="导航" style={styles.way} onPress={navigate}>
        <Icon name="icon-daohang" size={44} />
        <Text style={styles.address}>导航</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 160,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 20,
  },
  words: { flex: 2, gap: space.near },
  name: { fontSize: 20, color: tint.ink },
  address: { fontSize: 13, color: tint.faint },
  way: { flex: 1, alignItems: 'center', gap: space.tight },
});

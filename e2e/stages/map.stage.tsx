import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { mapNavi } from '@/app/location/mapNavigation';
import { Icon } from '@/components/icon';
import { MapPicker } from '@/components/map/MapPicker';
import { type MapPoint, MapView } from '@/platform/map/MapView';
import { Picture } from '@/platform/pictures/Picture';
import { gcjToBd } from '@/platform/position/coordinates';

import { Buttons } from './Buttons';

const BUND: MapPoint = { longitude: 121.4966, latitude: 31.2457 };
const CAPITAL: MapPoint = { longitude: 116.404, latitude: 39.915 };

export default function Map() {
  const map = useRef<MapView>(null);
  const [center, setCenter] = useState(BUND);
  const [log, setLog] = useState('');
  const [picked, setPicked] = useState('');
  const [photo, setPhoto] = useState('');
  const note = ({ longitude, latitude }: MapPoint, zoom = 0) =>
    setLog(`${longitude.toFixed(4)} ${latitude.toFixed(4)} ${zoom.toFixed(1)}`);
  const actions: Record<string, () => unknown> = {
    放大: () => map.current?.zoomBy(1),
    缩小: () => map.current?.zoomBy(-1),
    远看: () => map.current?.zoomBy(-5),
    北京: () => setCenter(CAPITAL),
    外滩: () => setCenter(BUND),
    选址: () =>
      MapPicker.open({
        ...(location.hash === '#address' && { address: '豫园', locationLevel: 2 }),
        success({ item, value }) {
          setPicked(`${item.name} ${item.address} ${value.city}`);
          const { lng, lat } = item.location;
          const [longitude, latitude] = gcjToBd(lng, lat);
          setCenter({ longitude, latitude });
          return item.name !== '人民公园';
        },
      }),
    拍照: async () => setPhoto((await map.current?.capture()) ?? ''),
    导航: () =>
      mapNavi({ address: '中山东一路18号', name: '外滩', lon: BUND.longitude, lat: BUND.latitude }),
  };
  return (
    <View style={styles.page}>
      <MapView
        ref={map}
        center={center}
        position={BUND}
        marker={CAPITAL}
        markerIcon={<Icon name="icon-df-address" size={36} color="#e54d42" />}
        pin={<Icon name="icon-local4" size={44} color="#07c160" />}
        onStop={note}
        onPress={setCenter}
      />
      <View style={styles.buttons}>
        <Buttons actions={actions} />
        <Text testID="log">{log}</Text>
        <Text testID="picked">{picked}</Text>
        <Picture testID="photo" source={{ uri: photo }} resizeMode="contain" style={styles.photo} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  photo: { width: 60, height: 100 },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 10,
    padding: 16,
    alignItems: 'flex-start',
  },
});

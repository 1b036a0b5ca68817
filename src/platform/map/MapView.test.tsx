import { fireEvent, render } from '@testing-library/react-native';
import { Image } from 'react-native';

import { mapSettings } from '../mapSettings';
import { MapView } from './MapView';

test('a phone loads the tiles from the addresses in its settings, and uses all their servers', async () => {
  mapSettings.tiles = ['https://t{s}.map/ground?x={x}&y={y}&l={z}', 'https://t{s}.map/names/{z}'];
  const { getByLabelText, UNSAFE_getAllByType } = render(
    <MapView center={{ longitude: 121.4966, latitude: 31.2457 }} />,
  );
  const layout = { width: 100, height: 40 };
  fireEvent(getByLabelText('地图'), 'layout', { nativeEvent: { layout } });
  const addresses = UNSAFE_getAllByType(Image).map(({ props }) => props.source.uri);
  expect(addresses).toEqual([
    'https://t2.map/ground?x=54883&y=26775&l=16',
    'https://t5.map/ground?x=219534&y=107103&l=18',
    'https://t5.map/names/18',
    'https://t6.map/ground?x=219535&y=107103&l=18',
    'https://t6.map/names/18',
  ]);
});

// A full-screen map, for choosing the place to send or for showing the place of a message.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Popup } from '@/components/popup/Popup';

import { type MapShowOptions, MapPickerView } from './MapPickerView';

export type { MapShowOptions, MapShowResult } from './MapPickerView';

export class MapShowPicker extends Popup {
  static open(options: MapShowOptions) {
    return MapShowPicker.present({
      kind: 'popup',
      style: styles.screen,
      content: (
        <View style={styles.page}>
          <MapPickerView {...options} close={() => MapShowPicker.close()} />
        </View>
      ),
    });
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch' },
  page: { flex: 1, backgroundColor: tint.white },
});

// Opens the search for a place, full screen.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Popup } from '../popup/Popup';
import { type MapPickerOptions, MapPickerView } from './MapPickerView';

export type { MapPickerOptions, MapPickerResult } from './MapPickerView';

export class MapPicker extends Popup {
  static open(options: MapPickerOptions = {}) {
    return MapPicker.present({
      kind: 'popup',
      style: styles.screen,
      content: (
        <View style={styles.page}>
          <MapPickerView {...options} close={() => MapPicker.close()} />
        </View>
      ),
    });
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch' },
  page: { flex: 1, backgroundColor: tint.white },
});

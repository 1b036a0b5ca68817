// Picks the carrier of a parcel, over the whole screen.
import { StyleSheet } from 'react-native';

import { Popup } from '@/components/popup/Popup';

import type { CourierRow } from './CourierTable';
import { ExpressPickerView, type ExpressPickerOptions } from './ExpressPickerView';

export class ExpressPicker extends Popup {
  /** `callback` gets the carrier and its position in the table. */
  static open(
    callback?: (row: CourierRow, position: number) => unknown,
    options: ExpressPickerOptions = {},
  ) {
    return ExpressPicker.present({
      kind: 'popup',
      style: styles.screen,
      content: (
        <ExpressPickerView
          {...options}
          close={() => ExpressPicker.close()}
          onPick={(row, position) => {
            ExpressPicker.close();
            callback?.(row, position);
          }}
        />
      ),
    });
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, alignSelf: 'stretch' } });

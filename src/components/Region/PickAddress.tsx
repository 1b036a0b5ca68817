// Picks a province, a city and a district on a sheet at the bottom of the screen.
import { View } from 'react-native';

import { tint } from '@/app/look';
import { Http } from '@/app/server/Http';
import { keyboard } from '@/platform/keyboard/keyboard';
import { anyParams } from '@/utils/path';

import { Popup } from '../popup/Popup';
import { AddressView, type AddressViewProps } from './AddressView';
import type { PickedRegion, RegionNode } from './regionChoice';

export type { PickedRegion };

export type PickAddressOptions = Omit<AddressViewProps, 'tree' | 'callback' | 'close'>;

/** The server is asked once a run. */
let regionTree: RegionNode[] = [];

export class PickAddress extends Popup {
  /** The callback gets a complete choice only. */
  static open(callback?: (region: PickedRegion) => unknown, options: PickAddressOptions = {}) {
    keyboard.dismiss();
    if (PickAddress.isOpen) return false;
    // From here on, so that a second press while the regions load opens nothing.
    PickAddress.isOpen = true;
    void PickAddress.show(callback, options);
    return undefined;
  }

  private static async show(callback: AddressViewProps['callback'], options: PickAddressOptions) {
    if (!regionTree.length) regionTree = (await fetchTree()) ?? [];
    const isWanted = PickAddress.isOpen && regionTree.length > 0;
    PickAddress.isOpen = false;
    if (!isWanted) return;
    PickAddress.present({
      kind: 'pull',
      onHidden: GOD.fn.location.stop,
      content: (
        <View>
          <AddressView
            {...options}
            tree={regionTree}
            callback={callback}
            close={() => PickAddress.close()}
          />
          <View style={{ height: GOD.SAFE_INSETS.bottom, backgroundColor: tint.white }} />
        </View>
      ),
    });
  }
}

async function fetchTree() {
  GOD.fn.loading.show();
  const { success, data } = await Http.post('@get_region_json');
  GOD.fn.loading.hide();
  if (success) return anyParams<RegionNode[]>(data, 'data.listArray', []);
  // Without an answer the client has told the failure itself.
  if (data.msg) GOD.fn.msg(data.msg, 'error');
  return null;
}

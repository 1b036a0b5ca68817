// A full-screen list with a search field, from which the user picks one entry.
import type { ReactNode } from 'react';

import { Popup } from '../popup/Popup';
import { SelectListView, type SelectListViewProps } from './SelectListView';

export interface SelectListOptions<Entry> extends Omit<
  SelectListViewProps<Entry>,
  'close' | 'onPick'
> {
  /** Called with the main text and the entry of the chosen row, and its position among the shown rows. */
  success?: (left: ReactNode, entry: Entry, position: number) => unknown;
}

export class SelectList extends Popup {
  static open<Entry extends object>({ success, ...options }: SelectListOptions<Entry>) {
    return SelectList.present({
      kind: 'pull',
      side: 'right',
      style: { width: '100%' },
      content: (
        <SelectListView
          {...options}
          close={() => SelectList.close()}
          onPick={({ left, entry, position }) => {
            SelectList.close();
            success?.(left, entry, position);
          }}
        />
      ),
    });
  }
}

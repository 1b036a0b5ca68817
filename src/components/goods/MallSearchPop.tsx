// The search panel of the mall and the shops, with one search history for all of them. The caller runs the search.
import { tint } from '@/app/look';

import {
  SearchPane,
  type SearchPaneEvents,
  type SearchPaneLook,
  SearchPopup,
} from '../search/SearchPane';
import { goodsTint } from './goodsTint';

interface Options {
  /** The text in the field at the start. */
  value?: string;
}

export class MallSearchPop extends SearchPopup {
  static open(callback: (word: string) => void, options: Options = {}) {
    return MallSearchPop.presentPane(callback, ({ onClose, onSearch }) => (
      <MallSearchPopView {...options} onClose={onClose} onSuccess={onSearch} />
    ));
  }
}

interface Props extends Options {
  onClose: SearchPaneEvents['onClose'];
  onSuccess: SearchPaneEvents['onSearch'];
}

const look: SearchPaneLook = {
  header: goodsTint.red,
  arrow: tint.white,
  field: tint.white,
  bin: 'icon-shanchu',
};

export const MallSearchPopView = ({ value, onClose, onSuccess }: Props) => (
  <SearchPane hasSearchKey value={value} look={look} onClose={onClose} onSearch={onSuccess} />
);

// The search panel of the mall and of the shops, which all share one history. What the word searches is the caller's
// business.
import { tint } from '@/app/look';

import {
  SearchPane,
  type SearchPaneEvents,
  type SearchPaneLook,
  SearchPopup,
} from '../search/SearchPane';
import { goodsTint } from './goodsTint';

interface Options {
  /** Stands in the field at first. */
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

// Asks for the word by which chats are searched.
import { SearchPane, SearchPopup } from '@/components/search/SearchPane';

interface Options {
  /** Names the history. */
  tag?: string;
  /** Stands in the field at first. */
  value?: string;
}

export class PopSearch extends SearchPopup {
  static open(callback: (word: string) => void, { tag = '', value = '' }: Options = {}) {
    return PopSearch.presentPane(callback, (events) => (
      <SearchPane tag={tag} value={value} {...events} />
    ));
  }
}

// The page for entering a word to search the chats.
import { SearchPane, SearchPopup } from '@/components/search/SearchPane';

interface Options {
  /** Name under which the search history is stored. */
  tag?: string;
  /** Initial text of the field. */
  value?: string;
}

export class PopSearch extends SearchPopup {
  static open(callback: (word: string) => void, { tag = '', value = '' }: Options = {}) {
    return PopSearch.presentPane(callback, (events) => (
      <SearchPane tag={tag} value={value} {...events} />
    ));
  }
}

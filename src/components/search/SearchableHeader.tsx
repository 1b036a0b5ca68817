// A header with a search button. During a search, a search field covers the header and the status bar.
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Icon } from '../icon';
import { HeaderBar, type HeaderBarProps } from '../header/HeaderBar';
import { SearchCover } from './SearchCover';
import { SearchField } from './SearchField';

interface Props extends HeaderBarProps {
  /** Called with the text when the user stops typing, and with "" when the user cancels the search. */
  onSearch(word: string): void;
}

export function SearchableHeader({ onSearch, ...header }: Props) {
  const [isOpen, setOpen] = useState(false);
  const cancel = () => {
    setOpen(false);
    onSearch('');
  };
  return (
    <View style={styles.place}>
      <HeaderBar
        {...header}
        rightBar={<Icon name="icon-df-search" size={22} color={tint.ink} />}
        rightLabel="搜索"
        rightOnPress={() => setOpen(true)}
      />
      {isOpen && (
        <SearchCover color="#e5e5e5" onCancel={cancel}>
          <SearchField autoFocus onSearch={onSearch} />
        </SearchCover>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ place: { zIndex: 10 } });

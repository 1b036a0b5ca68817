// A header whose search button lays a search field over it, status bar included.
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Icon } from '../icon';
import { HeaderBar, type HeaderBarProps } from '../header/HeaderBar';
import { SearchCover } from './SearchCover';
import { SearchField } from './SearchField';

interface Props extends HeaderBarProps {
  /** Gets the text once the typing has paused, and "" when the user is done with searching. */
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

// Lies over a header, with a field whose word is searched for once the user says so.
import { useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';

import { Input } from '../form/Input';
import { Icon } from '../icon';
import { SearchCover } from './SearchCover';

interface Props {
  onCancel(): void;
  onSearch(word: string): void;
  /** Told of each letter. */
  onType?(word: string): void;
}

export function SearchBar({ onCancel, onSearch, onType }: Props) {
  const typed = useRef('');
  const search = () => onSearch(typed.current);
  return (
    <SearchCover color={tint.white} onCancel={onCancel}>
      <Input
        autoFocus
        placeholder="搜索"
        style={styles.box}
        input={{ style: styles.text }}
        inputProps={{ returnKeyType: 'search', onSubmitEditing: search }}
        getValue={(text) => {
          typed.current = text;
          onType?.(text);
        }}
        addonSuffix={
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="搜索"
            style={styles.search}
            onPress={search}
          >
            <Icon name="icon-df-search" size={20} color={tint.soft} />
          </Pressable>
        }
      />
    </SearchCover>
  );
}

const FIELD = 34;

const styles = StyleSheet.create({
  box: { height: FIELD, borderRadius: FIELD / 2, backgroundColor: tint.panel },
  text: { minHeight: FIELD, paddingLeft: space.apart, fontSize: 14 },
  search: { paddingHorizontal: space.apart, height: FIELD, justifyContent: 'center' },
});

// Lies over a header, with a field whose word is searched for once the user says so.
import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';

import { Input } from '../fields/Input';
import { Icon } from '../icon';
import { Touch } from '../Touch';
import { SearchCover, type SearchCoverLook } from './SearchCover';

interface Props extends Partial<SearchCoverLook> {
  fieldColor?: string;
  /** False where only the button beside the field searches. */
  hasSearchKey?: boolean;
  onCancel(): void;
  onSearch(word: string): void;
  /** Told of each letter. */
  onType?(word: string): void;
}

export function SearchBar(props: Props) {
  const { fieldColor = tint.panel, hasSearchKey = true, onSearch, onType, ...cover } = props;
  const typed = useRef('');
  const search = () => onSearch(typed.current);
  return (
    <SearchCover color={tint.white} {...cover}>
      <Input
        autoFocus
        placeholder="搜索"
        style={[styles.field, { backgroundColor: fieldColor }]}
        input={{ style: styles.text }}
        inputProps={hasSearchKey ? { returnKeyType: 'search', onSubmitEditing: search } : undefined}
        getValue={(text) => {
          typed.current = text;
          onType?.(text);
        }}
        addonSuffix={
          <Touch accessibilityLabel="搜索" style={styles.search} onPress={search}>
            <Icon name="icon-df-search" size={20} color={tint.soft} />
          </Touch>
        }
      />
    </SearchCover>
  );
}

const FIELD = 34;

const styles = StyleSheet.create({
  field: { height: FIELD, borderRadius: FIELD / 2 },
  text: { minHeight: FIELD, paddingLeft: space.apart, fontSize: 14 },
  search: { height: FIELD, justifyContent: 'center', paddingHorizontal: space.apart },
});

// A button that looks like a search field and opens the search page.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { MallSearchPop } from '../goods/MallSearchPop';

interface Props {
  /** The current search word. */
  word?: string;
  /** A separate button before the search word. The user chooses there what to search for. */
  kind?: ReactNode;
  onSearch(word: string): void;
}

export const SearchButton = ({ word = '', kind, onSearch }: Props) => (
  <View style={styles.box}>
    {kind}
    <Touch
      accessibilityLabel={`搜索${word}`}
      style={styles.field}
      onPress={() => MallSearchPop.open(onSearch, { value: word })}
    >
      <Text numberOfLines={1} style={[styles.word, !word && styles.hint]}>
        {word || (kind ? '' : '搜索')}
      </Text>
      <Icon name="icon-df-search" size={20} color={tint.faint} />
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    height: 35,
    paddingLeft: space.near,
    borderRadius: 17.5,
    backgroundColor: tint.white,
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    height: '100%',
    paddingLeft: space.tight,
    paddingRight: space.apart,
  },
  word: { flex: 1, fontSize: 14, color: tint.ink },
  hint: { color: tint.hint },
});

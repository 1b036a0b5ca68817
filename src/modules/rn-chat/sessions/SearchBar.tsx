// The search bar above the conversations. It shows the current search word; a tap opens the search.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  word: string;
  onPress(): void;
  onClear(): void;
}

export const SearchBar = ({ word, onPress, onClear }: Props) => (
  <View style={styles.place}>
    <Touch style={styles.bar} onPress={onPress}>
      {word === '' && <Icon name="icon-df-search" size={16} color={tint.faint} />}
      <Text numberOfLines={1} style={word === '' ? styles.hint : styles.word}>
        {word || '搜索'}
      </Text>
    </Touch>
    {word !== '' && (
      <Touch accessibilityLabel="清除搜索" style={styles.clear} onPress={onClear}>
        <Icon name="icon-df-close3" size={20} color={tint.hint} />
      </Touch>
    )}
  </View>
);

const HEIGHT = 35;

const styles = StyleSheet.create({
  place: {
    paddingHorizontal: space.apart,
    paddingVertical: space.near,
    backgroundColor: tint.white,
  },
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 8,
    backgroundColor: tint.panel,
  },
  hint: { fontSize: 14, color: tint.faint },
  word: {
    flex: 1,
    paddingLeft: space.apart,
    paddingRight: HEIGHT + space.near,
    fontSize: 14,
    color: tint.ink,
  },
  clear: {
    position: 'absolute',
    top: space.near,
    right: space.apart,
    width: HEIGHT + space.near,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

// What the two pickers are made of: a search field, and rows with a portrait and a name.
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Input } from '@/components/form/Input';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

const PAUSE = 500;

export const SearchField = ({ onSearch }: { onSearch(word: string): void }) => (
  <View style={styles.search}>
    <Input
      placeholder="搜索"
      underline={false}
      addonPrefix={<Icon name="icon-df-search" size={20} color="#b2b2b2" />}
      input={{ height: 45, style: styles.field }}
      debounce={{ callback: onSearch, wait: PAUSE }}
    />
  </View>
);

interface RowProps {
  name: string;
  /** An address, or what stands in its place. */
  picture: string | ReactNode;
  /** Before the picture. */
  mark?: ReactNode;
  isChosen?: boolean;
  onPress(): void;
}

export const ROW = 70;

export const PickerRow = ({ name, picture, mark, isChosen, onPress }: RowProps) => (
  <Pressable
    accessibilityRole={mark ? 'checkbox' : 'button'}
    aria-checked={mark ? isChosen : undefined}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    onPress={onPress}
  >
    {mark}
    {typeof picture === 'string' ? (
      <ImageUri source={{ uri: GOD.fn.thumb(picture, 100) }} style={styles.portrait} radius={5} />
    ) : (
      picture
    )}
    <View style={styles.nameBox}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.apart, backgroundColor: '#f7f7f7' },
  field: { paddingHorizontal: space.near, fontSize: 15 },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingLeft: 15,
    backgroundColor: tint.white,
  },
  pressed: { backgroundColor: '#ebebeb' },
  portrait: { width: 50, height: 50 },
  nameBox: {
    flex: 1,
    height: ROW,
    justifyContent: 'center',
    paddingRight: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  name: { fontSize: 16, color: '#191919' },
});

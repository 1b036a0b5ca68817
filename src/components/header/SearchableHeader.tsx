// A header whose search button lays a search field over it, status bar included.
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

import { SearchBox } from '../form/SearchBox';
import { Icon } from '../icon';
import { HeaderBar, type HeaderBarProps } from './HeaderBar';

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
        rightBar={<Icon name="icon-df-search" size={22} color="#191919" />}
        rightLabel="搜索"
        rightOnPress={() => setOpen(true)}
      />
      {isOpen && (
        <View style={[styles.cover, { paddingTop: GOD.APP_STATUSBAR_HEIGHT }]}>
          <Pressable accessibilityRole="button" style={styles.cancel} onPress={cancel}>
            <Text style={styles.cancelText}>取消</Text>
          </Pressable>
          <View style={styles.field}>
            <SearchBox placeholder="搜索" autoFocus onSearch={onSearch} />
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 11,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 15,
    backgroundColor: '#e5e5e5',
  },
  cancel: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 15 },
  cancelText: { fontSize: 15, color: tint.ink },
  field: { flex: 1 },
});

// The header of the nearby shops: the city, and a search bar that covers the header when opened.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { HeaderBar } from '@/components/header/HeaderBar';
import { SearchCover } from '@/components/search/SearchCover';
import { SearchField } from '@/components/search/SearchField';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  /** "" until the phone's position is known. */
  city: string;
  onCity(): void;
  isSearching: boolean;
  onOpenSearch(): void;
  onCancelSearch(): void;
  onSearch(word: string): void;
}

export const DiscoverHeader = ({ city, onCity, isSearching, ...search }: Props) => (
  <View style={styles.place}>
    <HeaderBar
      theme={GOD.Theme.theme}
      border={false}
      barFlex={[1, 1, 1]}
      leftBar={null}
      centerBar={
        <View>
          <Text numberOfLines={1} style={styles.title}>
            附近店铺
          </Text>
          <Icon name="icon-diy-discover-dot" size={12} style={styles.dot} />
        </View>
      }
      rightBar={
        <View style={styles.buttons}>
          <Touch accessibilityLabel="搜索店铺" hitSlop={space.near} onPress={search.onOpenSearch}>
            <Icon name="icon-df-search" size={20} color={tint.white} />
          </Touch>
          <Touch hitSlop={space.near} style={styles.city} onPress={onCity}>
            <Text numberOfLines={2} style={styles.cityText}>
              {city || '定位中'}
            </Text>
            <Icon name="icon-down" size={10} color={tint.white} />
          </Touch>
        </View>
      }
    />
    {isSearching && (
      <SearchCover color={GOD.Theme.theme} textColor={tint.white} onCancel={search.onCancelSearch}>
        <SearchField autoFocus hasSearchKey={false} onSubmit={search.onSearch} />
      </SearchCover>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: tint.white },
  dot: { position: 'absolute', right: -12, bottom: 2 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: space.apart, maxWidth: '100%' },
  city: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.tight },
  cityText: { flexShrink: 1, fontSize: 12, lineHeight: 17, color: tint.white },
});

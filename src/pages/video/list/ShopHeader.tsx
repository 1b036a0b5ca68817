// The header of the course shop, and a search bar that covers it when opened.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { SearchCover } from '@/components/search/SearchCover';
import { SearchField } from '@/components/search/SearchField';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  navigation: WayBack;
  onRecords(): void;
  isSearching: boolean;
  onOpenSearch(): void;
  onCancelSearch(): void;
  onSearch(word: string): void;
  onType(word: string): void;
}

export const ShopHeader = ({ navigation, onRecords, isSearching, onOpenSearch, ...bar }: Props) => (
  <View style={styles.place}>
    <HeaderBar
      navigation={navigation}
      theme="transparent"
      barFlex={[3, 4, 3]}
      centerTitle="视频课程"
      rightBarStyle={styles.side}
      rightBar={
        <View style={styles.buttons}>
          <Touch accessibilityLabel="搜索" style={styles.search} onPress={onOpenSearch}>
            <Icon name="icon-df-search" size={22} color={tint.ink} />
          </Touch>
          <Touch style={styles.records} onPress={onRecords}>
            <Text style={styles.text}>{'购买\n记录'}</Text>
          </Touch>
        </View>
      }
    />
    {isSearching && (
      <SearchCover onCancel={bar.onCancelSearch}>
        <SearchField autoFocus style={styles.field} getValue={bar.onType} onSubmit={bar.onSearch} />
      </SearchCover>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  side: { alignItems: 'stretch', paddingRight: 0 },
  buttons: { flex: 1, flexDirection: 'row' },
  /** Fills the space beside the records button. */
  search: {
    flex: 1,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: space.apart,
  },
  field: { backgroundColor: tint.panel },
  records: { justifyContent: 'center', paddingLeft: space.near, paddingRight: 15 },
  text: { textAlign: 'center', fontSize: 12, lineHeight: 15, color: tint.ink },
});

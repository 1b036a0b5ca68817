// The header of the order lists, covered by the search bar during a search.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { CountBadge } from '../CountBadge';
import { HeaderBar } from '../header/HeaderBar';
import { SearchCover } from '../search/SearchCover';
import { SearchField } from '../search/SearchField';
import { Icon } from '../icon';
import { ORDER_TINT } from '../tabs/OrderTabs';

interface Props {
  navigation: WayBack;
  title: string;
  /** Number of orders in after-sales service. */
  returned: number;
  onReturned(): void;
  isSearching: boolean;
  onOpenSearch(): void;
  onCancelSearch(): void;
  /** Called when the user submits the text. */
  onSearch(word: string): void;
}

export const OrdersHeader = ({ isSearching, onCancelSearch, onSearch, ...header }: Props) => (
  <View style={styles.place}>
    <HeaderBar
      navigation={header.navigation}
      barFlex={[3, 6, 3]}
      centerBar={
        <View style={styles.title}>
          <Text numberOfLines={1} style={styles.titleText}>
            {header.title}
          </Text>
          <Icon name="icon-df-search" size={20} color="#999" />
        </View>
      }
      centerOnPress={header.onOpenSearch}
      rightBar={
        <View>
          <Text style={styles.returned}>售后列表</Text>
          <CountBadge count={header.returned} most={99} style={styles.badge} />
        </View>
      }
      rightOnPress={header.onReturned}
    />
    {isSearching && (
      <SearchCover onCancel={onCancelSearch}>
        <SearchField autoFocus style={styles.field} onSubmit={onSearch} />
      </SearchCover>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  titleText: { flexShrink: 1, fontSize: 16, lineHeight: 20, fontWeight: 'bold', color: tint.ink },
  returned: { fontSize: 14, lineHeight: 30, color: tint.ink },
  field: { backgroundColor: tint.panel },
  badge: { top: -7, right: -10, backgroundColor: ORDER_TINT },
});

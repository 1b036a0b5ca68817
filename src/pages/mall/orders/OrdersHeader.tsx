// The header of the orders, and the search bar that covers it on demand.
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { CountBadge } from '@/components/CountBadge';
import { Input } from '@/components/form/Input';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';

interface Props {
  navigation: WayBack;
  /** Orders that went back. */
  returned: number;
  onReturned(): void;
  isSearching: boolean;
  onOpenSearch(): void;
  onCancelSearch(): void;
  /** Gets the text when the user is done with typing it. */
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
            Qiv商城订单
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
    {isSearching && <SearchBar onCancel={onCancelSearch} onSearch={onSearch} />}
  </View>
);

function SearchBar({ onCancel, onSearch }: { onCancel(): void; onSearch(word: string): void }) {
  const typed = useRef('');
  const search = () => onSearch(typed.current);
  return (
    <View style={[styles.cover, { paddingTop: GOD.APP_STATUSBAR_HEIGHT }]}>
      <Pressable accessibilityRole="button" style={styles.cancel} onPress={onCancel}>
        <Text style={styles.cancelText}>取消</Text>
      </Pressable>
      <View style={styles.field}>
        <Input
          autoFocus
          placeholder="搜索"
          style={styles.box}
          input={{ style: styles.text }}
          inputProps={{ returnKeyType: 'search', onSubmitEditing: search }}
          getValue={(text) => {
            typed.current = text;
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
      </View>
    </View>
  );
}

const FIELD = 34;

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  titleText: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: tint.ink },
  returned: { fontSize: 14, lineHeight: 30, color: tint.ink },
  badge: { top: 0, right: -10 },
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 11,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: tint.white,
  },
  cancel: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: space.edge },
  cancelText: { fontSize: 15, color: tint.ink },
  field: { flex: 1, paddingRight: space.edge },
  box: { height: FIELD, borderRadius: FIELD / 2, backgroundColor: tint.panel },
  text: { minHeight: FIELD, paddingLeft: space.apart, fontSize: 14 },
  search: { paddingHorizontal: space.apart, height: FIELD, justifyContent: 'center' },
});

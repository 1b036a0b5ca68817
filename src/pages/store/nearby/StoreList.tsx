// The list of nearby shops. Above it are a banner, some buttons, and the bar of categories, which stays visible.
import {
  type ComponentProps,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';

import { space, tint } from '@/app/look';
import type { LocationRecord } from '@/app/records';
import type { ScreenNavigation } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import { Banners } from '@/components/Banners';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { createListeners } from '@/platform/listeners';
import { read } from '@/utils/shape';

import { CATEGORY_BAR, CategoryBar } from './CategoryBar';
import { EntryCards } from './EntryCards';
import { type LinkShop, nearbyOffer, nearbyPage } from './nearbyShops';
import { ShopCard, ShopCardBlank } from './ShopCard';

export interface StoreListHandle {
  /** Shows the shops of a city that match a word. With `isReturn`, the list keeps its position. */
  onRefresh(city?: string, word?: string, isReturn?: boolean): void;
}

interface Props {
  ref?: Ref<StoreListHandle>;
  navigation: ScreenNavigation;
  /** The phone's position; read each time the list loads. */
  location: Readonly<Pick<LocationRecord, 'latitude' | 'longitude'>>;
}

const UNKNOWN = -1;

const idOf = ({ shop_id }: LinkShop) => shop_id;

export function StoreList({ ref, navigation, location }: Props) {
  const [offer, setOffer] = useState({ ...read({}, nearbyOffer), shop_is_ok: UNKNOWN });
  const [wanted, setWanted] = useState({ city: '', word: '' });
  const [industry, setIndustry] = useState('');
  const [place] = useState(createBarPlace);
  const list = useRef<PagedListHandle<LinkShop>>(null);
  /** Sent with each load. Differs from `wanted.city` if the phone's city is found after the first load. */
  const city = useRef('');

  useImperativeHandle(ref, () => ({
    onRefresh(nextCity = '', word = '', isReturn = false) {
      city.current = nextCity;
      const isShown = nextCity === wanted.city && word === wanted.word;
      if (isReturn || isShown) void list.current?.reload(!isReturn);
      else setWanted({ city: nextCity, word });
    },
  }));

  const select = (code: string) => {
    if (code === industry) void list.current?.reload(true);
    setIndustry(code);
  };
  // Another category starts with its first shop: scroll back to where the bar is pinned.
  useEffect(() => {
    if (!place.isPinned()) return;
    list.current?.model()?.getRef()?.scrollToOffset({ offset: place.top(), animated: false });
  }, [industry, place]);

  const renderShop = useCallback(
    ({ item }: { item: LinkShop }) => (
      <ShopCard
        shop={item}
        onPress={() => navigation.navigate('Store', { number: item.shop_id })}
      />
    ),
    [navigation],
  );

  const { bannerArray, IndustryArrayShow: categories, shop_is_ok } = offer;
  const bar = { categories, selected: industry, onSelect: select };
  return (
    <View style={styles.page}>
      <PagedList
        ref={list}
        action="link_shop"
        fields={{ ...wanted, industry }}
        fieldsOfReload={() => ({
          city: city.current,
          map_latitude: location.latitude,
          map_longitude: location.longitude,
        })}
        page={nearbyPage}
        identify={idOf}
        recycles
        EmptyMarginTop={40}
        ListEmptyComponentText={GOD.fn.lang('system.list_null')}
        placeholder={10}
        placeholderTag="store-list"
        placeholderItem={ShopCardBlank}
        renderItem={renderShop}
        onAnswer={(answer) => {
          const nextOffer = readRecord(answer, nearbyOffer);
          GOD.userinfo.real_is_ok = nextOffer.real_is_ok;
          setOffer(nextOffer);
        }}
        onScroll={place.onScroll}
        ListHeaderComponent={
          <View onLayout={place.onLayout}>
            <View style={styles.top}>
              <Banners pictures={bannerArray.map(({ banner_img }) => banner_img)} />
              <View style={styles.entries}>
                <EntryCards navigation={navigation} shopState={shop_is_ok} />
              </View>
            </View>
            {categories.length > 0 ? (
              <CategoryBar {...bar} />
            ) : (
              <View style={shop_is_ok === UNKNOWN ? styles.barToCome : styles.noBar} />
            )}
          </View>
        }
      />
      {categories.length > 0 && <PinnedBar {...bar} place={place} />}
    </View>
  );
}

type BarPlace = ReturnType<typeof createBarPlace>;

/** Tracks the category bar at the end of the list's header, which is pinned once it reaches the top edge. */
function createBarPlace() {
  const { add: subscribe, emit } = createListeners();
  let [top, offset] = [Infinity, 0];
  return {
    subscribe,
    isPinned: () => offset >= top,
    /** Offset of the list at which the bar is pinned. */
    top: () => top,
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      top = nativeEvent.layout.height - CATEGORY_BAR;
      emit();
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset = Math.floor(nativeEvent.contentOffset.y);
      emit();
    },
  };
}

/** Appears in the same frame in which the list's own bar disappears. A React state would be one frame late. */
function PinnedBar({ place, ...bar }: { place: BarPlace } & ComponentProps<typeof CategoryBar>) {
  const isPinned = useSyncExternalStore(place.subscribe, place.isPinned);
  return isPinned && <CategoryBar {...bar} style={styles.pinned} />;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { paddingTop: space.apart, paddingHorizontal: space.apart },
  /** Overlaps the lower edge of the banner, but not its dots. */
  entries: { marginTop: -5 },
  barToCome: { height: CATEGORY_BAR },
  noBar: { height: space.apart },
  pinned: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
});

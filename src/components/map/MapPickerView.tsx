// The page of the place picker: a region, a search field, the phone's location and the places found.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Http } from '@/app/server/Http';
import { keyboard } from '@/platform/keyboard/keyboard';
import { bdConvertGd, type Point } from '@/platform/position/coordinates';
import { excludeFilter } from '@/utils/text';

import { Box } from '../form/Box';
import { HeaderBar } from '../header/HeaderBar';
import { Icon } from '../icon';
import { RefreshList, type RefreshListModel } from '../RefreshList';
import { PickAddress, type PickAddressOptions } from '../Region/PickAddress';
import { Touch } from '../Touch';
import { AutoInput } from './AutoInput';
import { identifyPlace, type PlaceSuggestion, readSuggestions, suggestionUrl } from './suggestions';

interface Region {
  province: string;
  city: string;
  district: string;
}

export interface MapPickerResult {
  /** The picked place. Its address does not contain the names of province, city and district. */
  item: PlaceSuggestion;
  /** The selected region, the address from the options, and the phone's position. */
  value: Region & { address: string; longitude: number; latitude: number };
}

export interface MapPickerOptions extends Partial<Region> {
  /** The picker stays open if this returns false. */
  success?: (result: MapPickerResult) => unknown;
  title?: string;
  placeholder?: string;
  /** How the phone's location is shown: 0 address, 1 province, 2 city, 3 district. */
  locationLevel?: number;
  pickOptions?: PickAddressOptions;
  /** The text of the first search. */
  address?: string;
  longitude?: number;
  latitude?: number;
}

interface State extends Region {
  localAddress: string;
  /** In BD-09 coordinates. */
  longitude: number;
  latitude: number;
}

type Props = MapPickerOptions & { close(): void };

export class MapPickerView extends Component<Props, State> {
  override state: State = {
    localAddress: '',
    longitude: this.props.longitude ?? 0,
    latitude: this.props.latitude ?? 0,
    province: this.props.province ?? '',
    city: this.props.city ?? '',
    district: this.props.district ?? '',
  };

  private readonly list = createRef<RefreshListModel<PlaceSuggestion>>();
  private lastSearch = '';
  private searches = 0;
  /** How many times the user has selected a region. */
  private regionChanges = 0;
  /** The search text while the field is empty. */
  private street = '';

  override componentDidMount() {
    void this.locate(this.props.address);
  }

  private async locate(text = '', isRelocated = false) {
    const { searches: searchesBefore, regionChanges: regionChangesBefore } = this;
    const position = await GOD.fn.location.get();
    const { latitude, longitude, address, country, province, city, district, street } = position;
    if (!latitude || !longitude || !address) return;

    const places = [address.replace(country, ''), province, city, district];
    const located = { province, city, district };
    const given: Partial<Region> = isRelocated ? {} : this.props;
    this.street = street || address;
    // Do not replace a region that the user has just selected.
    if (this.regionChanges === regionChangesBefore) {
      this.changeRegion({
        province: given.province || located.province,
        city: given.city || located.city,
        district: given.district || located.district,
      });
    }
    this.setState(
      {
        localAddress: places[this.props.locationLevel ?? 0] || places[0]!,
        longitude,
        latitude,
      },
      () => {
        // Do not replace the results of a search that the user has just made.
        if (this.searches === searchesBefore) void this.search(text || this.street);
      },
    );
  }

  /** Resets `lastSearch`, since the same text finds other places in another region. */
  private changeRegion(region: Region) {
    this.lastSearch = '';
    this.setState(region);
  }

  private async search(text: string) {
    if (!text || text === this.lastSearch) return;
    this.lastSearch = text;
    const search = ++this.searches;
    const { province, city, district } = this.state;
    const point = this.phonePoint();
    const url = suggestionUrl(text, city || province || district, point);
    const places = readSuggestions((await Http.get(url)).data, point);
    // Ignores a late answer to an earlier search.
    if (search !== this.searches) return;
    if (places) this.list.current?.refresh(places);
    else this.lastSearch = '';
  }

  /** The phone's position in GCJ-02, the coordinates of the places. */
  private phonePoint(): Point | null {
    const { longitude, latitude } = this.state;
    return longitude && latitude ? bdConvertGd(longitude, latitude) : null;
  }

  private readonly pick = (place: PlaceSuggestion) => {
    keyboard.dismiss();
    const { province, city, district, longitude, latitude } = this.state;
    const names = [
      ...[province, city, district],
      ...[place.province, place.city, place.district || place.area],
    ];
    const result = this.props.success?.({
      item: { ...place, address: excludeFilter(place.address, names, '-') },
      value: {
        province,
        city,
        district,
        address: this.props.address ?? '',
        longitude,
        latitude,
      },
    });
    if (result !== false) this.props.close();
  };

  private readonly switchCity = () => {
    const { province, city, district } = this.state;
    PickAddress.open(
      (region) => {
        this.regionChanges++;
        this.changeRegion({
          province: region.province.label,
          city: region.city.label,
          district: region.district.label,
        });
      },
      { select: { province, city, district }, level: 2, ...this.props.pickOptions },
    );
  };

  private readonly renderPlace = ({ item }: { item: PlaceSuggestion }) => (
    <Touch isRow style={styles.place} onPress={() => this.pick(item)}>
      <View style={styles.nameRow}>
        <Text numberOfLines={1} style={styles.name}>
          {item.name}
        </Text>
        <Text style={styles.distance}>{item.distance}</Text>
      </View>
      <Text numberOfLines={2} style={styles.address}>
        {item.address}
      </Text>
    </Touch>
  );

  override render() {
    const { title = '地址', placeholder, locationLevel = 0, close } = this.props;
    const { city, localAddress } = this.state;
    return (
      <>
        <HeaderBar centerTitle={title} barFlex={[1, 8, 1]} leftOnPress={close} />
        <View style={styles.searchRow}>
          <Touch style={styles.city} onPress={this.switchCity}>
            <Text numberOfLines={1} style={styles.cityName}>
              {city || '定位中'}
            </Text>
            <Icon name="icon-df-down" size={12} color="#333" />
          </Touch>
          <AutoInput
            placeholder={placeholder || GOD.fn.lang('system.map_t4')}
            onSearch={(text) => void this.search(text || this.street)}
          />
        </View>
        <View style={styles.localRow}>
          <Text style={styles.localLabel}>当前定位</Text>
          {locationLevel > 0 ? (
            <Icon name="icon-df-share1" size={18} color="#999" />
          ) : (
            <Icon name="icon-df-address" size={20} color={['#666', 'transparent']} />
          )}
          <Text numberOfLines={1} style={styles.localAddress}>
            {localAddress}
          </Text>
          <Touch onPress={() => void this.locate('', true)}>
            <Text style={styles.relocate}>重新定位</Text>
          </Touch>
        </View>
        <Box>
          <RefreshList
            ref={this.list}
            ItemLayout={ROW_HEIGHT}
            identify={identifyPlace}
            ListEmptyComponent
            ListEmptyComponentText={GOD.fn.lang('system.list_null')}
            renderItem={this.renderPlace}
          />
        </Box>
      </>
    );
  }
}

const ROW_HEIGHT = 70;
const LINE = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: tint.line };

const styles = StyleSheet.create({
  searchRow: { flexDirection: 'row', alignItems: 'center', padding: space.apart },
  city: { width: 80, flexDirection: 'row', alignItems: 'center', gap: space.tight },
  cityName: { maxWidth: 60, fontSize: 14, color: '#333' },
  localRow: {
    ...LINE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: space.apart,
    paddingBottom: space.apart,
  },
  localLabel: { fontSize: 13, color: '#999' },
  localAddress: { flex: 1, fontSize: 14, fontWeight: 'bold', color: '#333' },
  relocate: { fontSize: 13, color: '#2FB6FF' },
  place: { ...LINE, height: ROW_HEIGHT, justifyContent: 'center', paddingHorizontal: space.apart },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, fontSize: 15, fontWeight: 'bold', color: tint.ink },
  distance: { fontSize: 12, color: '#999' },
  address: { marginTop: 3, fontSize: 12, lineHeight: 16, color: tint.faint },
});

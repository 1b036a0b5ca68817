// Chooses the place of a post: none, the one chosen before, or a place near the phone.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { LoadMode } from '@/components/RefreshList/RefreshListModel';
import { leavePage, type ScreenProps } from '@/app/screen';
import { Http } from '@/app/server/Http';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { MapPicker } from '@/components/map/MapPicker';
import { RefreshList, type RefreshListModel } from '@/components/RefreshList';
import { read } from '@/utils/shape';

import { type PostPlace, postPlace } from './release/place';
import { PLACE_ROW, PlaceRow } from './release/PlaceRow';
import { type PlaceQuery, PLACES_A_PAGE, placeSearchUrl, readPlaces } from './release/placeSearch';

const NONE = '不显示位置';
const FOUND = 0;

const placeId = ({ uid, name, address }: PostPlace) => uid || `${name} ${address}`;

export default class DynamicReleaseAddress extends Component<ScreenProps> {
  static readonly SAFE_VIEW = tint.white;

  private readonly chosen = read(this.props.route.params, { address: '', data: postPlace });
  private readonly list = createRef<RefreshListModel<PostPlace>>();
  /** null until the position of the phone is known. */
  private search: PlaceQuery | null = null;

  override componentDidMount() {
    void this.locate();
  }

  private async locate() {
    const { longitude, latitude, address, street } = await GOD.fn.location.get();
    if (!longitude || !latitude || !address) {
      // Finding the position may take long, so the user may have left the page.
      if (this.props.navigation.isFocused()) GOD.fn.msg('lang.system.local_error', 'warning');
      this.list.current?.end();
      return;
    }
    this.search = { query: street || address, longitude, latitude };
    void this.getListData(null);
  }

  private readonly getListData = async (mode: LoadMode) => {
    const page = this.list.current?.start(mode, PLACES_A_PAGE);
    if (!page || !this.search) return;
    const { data } = await Http.get(placeSearchUrl(this.search, page - 1), {}, null, {
      showsFailure: false,
    });
    this.list.current?.end(data, mode, readPlaces(data), FOUND, 'status');
  };

  private readonly choose = (place: object) =>
    this.props.navigation.navigate('DynamicRelease', place);

  private readonly onPick = () => MapPicker.open({ success: ({ item }) => this.choose(item) });

  override render() {
    const { navigation } = this.props;
    const { address, data } = this.chosen;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme={tint.white}
          centerTitle="所在位置"
          navigation={navigation}
          rightBar={<Icon name="icon-df-search" size={22} color={tint.ink} />}
          rightLabel="搜索"
          rightOnPress={this.onPick}
        />
        <RefreshList
          ref={this.list}
          ItemLayout={PLACE_ROW}
          identify={placeId}
          ListEmptyComponent
          onLoader={() => this.getListData(false)}
          // Called by the retry button only: the list can't be pulled.
          onRefresh={() => (this.search ? this.getListData(null) : this.locate())}
          refreshControl={undefined}
          ListHeaderComponent={
            <>
              <PlaceRow
                name={NONE}
                color="#586b95"
                isChosen={!address}
                onPress={() => this.choose({ name: NONE, address: '' })}
              />
              {address !== '' && (
                <PlaceRow
                  name={address}
                  address={data.address}
                  isChosen
                  onPress={() => leavePage(navigation)}
                />
              )}
            </>
          }
          renderItem={({ item }) => (
            <PlaceRow name={item.name} address={item.address} onPress={() => this.choose(item)} />
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.white } });

// Lists nearby shops, in the phone's city or in another one, and searches them.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { PickAddress } from '@/components/Region/PickAddress';

import { DiscoverHeader } from './nearby/DiscoverHeader';
import { StoreList, type StoreListHandle } from './nearby/StoreList';

interface State {
  province: string;
  city: string;
  district: string;
  /** The search bar is open. */
  search: boolean;
}

export default class Discover extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = false;

  override state: State = {
    province: GOD.location.province,
    city: GOD.location.city,
    district: GOD.location.district,
    search: false,
  };

  private readonly list = createRef<StoreListHandle>();

  /** The search word of the shown shops. */
  private word = '';
  private hasPickedCity = false;

  override componentDidMount() {
    void GOD.fn.location.get(({ city }) => {
      if (!this.hasPickedCity) this.setState({ city });
    });
  }

  onReturn = () => this.reload(true);

  private reload(isReturn = false) {
    this.list.current?.onRefresh(this.state.city, this.word, isReturn);
  }

  private readonly pickCity = () => {
    const { province, city, district } = this.state;
    PickAddress.open(
      (region) => {
        this.hasPickedCity = true;
        this.word = '';
        this.setState(
          {
            province: region.province.label,
            // Some provinces have no cities.
            city: region.city.label || region.province.label,
            district: region.district.label,
          },
          () => this.reload(),
        );
      },
      { select: { province, city, district }, level: 2, location: true },
    );
  };

  private readonly search = (word: string) => {
    this.word = word;
    this.reload();
  };

  private readonly cancelSearch = () => {
    this.setState({ search: false });
    if (this.word !== '') this.search('');
  };

  override render() {
    return (
      <View style={styles.page}>
        <DiscoverHeader
          city={this.state.city}
          onCity={this.pickCity}
          isSearching={this.state.search}
          onOpenSearch={() => this.setState({ search: true })}
          onCancelSearch={this.cancelSearch}
          onSearch={this.search}
        />
        <StoreList ref={this.list} navigation={this.props.navigation} location={GOD.location} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

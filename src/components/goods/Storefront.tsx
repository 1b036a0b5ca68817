// The home page of the mall or of a shop: banners, tabs, and a grid of products that can be searched.
import { Component, createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Fields } from '@/app/server/Http';
import type { Shape, Told } from '@/utils/shape';

import { Banners } from '../Banners';
import type { DotColors } from '../Carousel';
import { SearchCover } from '../search/SearchCover';
import { PagedList, type PagedListHandle, type PagedListProps } from '../RefreshList';
import { GoodsCellBlank } from './GoodsCell';
import { goodsGrid } from './goodsGrid';
import { GoodsTabs } from './GoodsTabs';
import { goodsTint } from './goodsTint';
import { MallSearchPop } from './MallSearchPop';
import { SearchButton } from '../search/SearchButton';

interface Filter {
  /** The selected tab. "": none selected yet; the server then returns the products of the first one. */
  tab: string;
  /** The search text; "" shows all products of the tab. */
  word: string;
}

type Goods = 'action' | 'page' | 'identify' | 'hidesReason' | 'extraData' | 'renderItem';

interface Props<RowShape extends Shape> extends Pick<PagedListProps<RowShape>, Goods | 'onAnswer'> {
  /** Covered by the search bar during a search. */
  header: ReactNode;
  /** Addresses of the banner pictures. */
  banners: readonly string[];
  dotColors?: DotColors;
  tabs: readonly { id: string; name: string }[];
  /** The tab and search text at the start. */
  opened: Filter;
  fieldsOf(filter: Filter): Fields;
}

export class Storefront<const RowShape extends Shape> extends Component<Props<RowShape>, Filter> {
  override state = this.props.opened;

  private readonly list = createRef<PagedListHandle<Told<RowShape>>>();

  /** The list reloads by itself when tab or word change; if both are the same, reload it here. */
  private show(filter: Partial<Filter>) {
    const { tab, word } = { ...this.state, ...filter };
    if (tab === this.state.tab && word === this.state.word) void this.list.current?.reload(true);
    this.setState({ tab, word });
  }

  private readonly search = (word: string) => this.show({ word: word.trim() });

  readonly onSearch = () => MallSearchPop.open(this.search, { value: this.state.word });

  override render() {
    const { header, banners, dotColors, tabs, opened: _opened, fieldsOf, ...goods } = this.props;
    const { tab, word } = this.state;
    return (
      <View style={styles.page}>
        <View style={styles.head}>
          {header}
          {word !== '' && (
            <SearchCover
              color={goodsTint.red}
              textColor={tint.white}
              onCancel={() => this.search('')}
            >
              <SearchButton word={word} onSearch={this.search} />
            </SearchCover>
          )}
        </View>
        <PagedList
          {...goodsGrid}
          {...goods}
          ref={this.list}
          fields={fieldsOf(this.state)}
          EmptyMarginTop={40}
          placeholder={10}
          placeholderTag="home-goods-list"
          placeholderItem={({ index }) => <GoodsCellBlank index={index} />}
          ListHeaderComponent={
            <>
              <View style={styles.banners}>
                <Banners pictures={banners} dotColors={dotColors} />
              </View>
              <GoodsTabs
                tabs={tabs}
                selected={tab === '' ? 0 : tabs.findIndex(({ id }) => id === tab)}
                onSelect={(index) => this.show({ tab: tabs[index]!.id })}
                onSearch={this.onSearch}
              />
            </>
          }
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  head: { zIndex: 10 },
  banners: { paddingTop: space.apart, paddingHorizontal: 15 },
});

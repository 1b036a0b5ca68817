// The storefront of other shopping platforms: banners, tabs, and a grid of goods that can be searched.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { Banners } from '@/components/Banners';
import { GoodsCellBlank } from '@/components/goods/GoodsCell';
import { goodsGrid } from '@/components/goods/goodsGrid';
import { GoodsTabs } from '@/components/goods/GoodsTabs';
import { goodsTint } from '@/components/goods/goodsTint';
import { MallSearchPop } from '@/components/goods/MallSearchPop';
import { SearchButton } from '@/components/goods/SearchButton';
import { HeaderBar } from '@/components/header/HeaderBar';
import { HeaderButton } from '@/components/header/HeaderButton';
import { SearchCover } from '@/components/header/SearchCover';
import { Icon } from '@/components/icon';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { read, type Told } from '@/utils/shape';

import { storefront, type UnionGoods, unionGoods } from './affiliate/unionGoods';
import { UnionGoodsCell } from './affiliate/UnionGoodsCell';

interface State extends Omit<Told<typeof storefront>, 'real_is_ok'> {
  /** The chosen tab; "" until one has been chosen. */
  type2: string;
  /** What is searched for; "" shows all goods of the tab. */
  word: string;
}

/** Two platforms may give a goods the same number. */
const identify = ({ goodsType, goodsId }: UnionGoods) => `${goodsType} ${goodsId}`;

export default class ShopHome extends Component<ScreenProps, State> {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = false;

  private readonly opened = read(this.props.route.params, { type: '', word: '' });

  override state: State = {
    title: 'Qiv商城',
    show_store_type_name: '',
    bannerArray: [],
    typeArray: [],
    type2: '',
    word: this.opened.word,
  };

  private readonly list = createRef<PagedListHandle<UnionGoods>>();

  private readonly takeAnswer = (answer: Answer, { success }: { success: boolean }) => {
    if (!success) return;
    const { real_is_ok, ...shown } = readRecord(answer, storefront);
    GOD.userinfo.real_is_ok = real_is_ok;
    this.setState(shown);
  };

  /** Other goods are loaded by the list itself; the same ones have to be asked for. */
  private show({ type2, word }: Pick<State, 'type2' | 'word'>) {
    const isShown = type2 === this.state.type2 && word === this.state.word;
    if (isShown) void this.list.current?.reload(true);
    this.setState({ type2, word });
  }

  private readonly search = (word: string) => this.show({ ...this.state, word: word.trim() });

  private readonly onSearch = () => MallSearchPop.open(this.search, { value: this.state.word });

  override render() {
    const { navigation } = this.props;
    const { title, show_store_type_name, bannerArray, typeArray, type2, word } = this.state;
    return (
      <View style={styles.page}>
        <View style={styles.head}>
          <HeaderBar
            navigation={navigation}
            theme={goodsTint.red}
            border={false}
            barFlex={[2, 3, 2]}
            leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
            centerTitle={title}
            centerTitleStyle={styles.title}
            rightBar={
              <View style={styles.buttons}>
                <HeaderButton label="搜索" onPress={this.onSearch}>
                  <Icon name="icon-df-search" size={22} color={tint.white} />
                </HeaderButton>
                <HeaderButton label="订单" onPress={() => navigation.navigate('ThirdOrder')}>
                  <Text style={styles.orders}>订单</Text>
                </HeaderButton>
              </View>
            }
          />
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
          ref={this.list}
          action="view_rover_store"
          fields={{ word, type: this.opened.type, type2 }}
          rows="goods_array"
          row={unionGoods}
          identify={identify}
          refusal={null}
          EmptyMarginTop={40}
          placeholder={10}
          placeholderTag="home-goods-list"
          placeholderItem={({ index }) => <GoodsCellBlank index={index} />}
          extraData={show_store_type_name}
          renderItem={({ item, index }) => (
            <UnionGoodsCell item={item} index={index} platform={show_store_type_name} />
          )}
          onAnswer={this.takeAnswer}
          ListHeaderComponent={
            <>
              <View style={styles.banners}>
                <Banners pictures={bannerArray.map(({ number }) => number)} />
              </View>
              <GoodsTabs
                tabs={typeArray}
                // Until one is chosen the first is what the server shows.
                selected={type2 === '' ? 0 : typeArray.findIndex(({ id }) => id === type2)}
                onSelect={(index) => this.show({ ...this.state, type2: typeArray[index]!.id })}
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
  title: { color: tint.white },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  orders: { fontSize: 16, color: tint.white },
  banners: { paddingTop: space.apart, paddingHorizontal: 15 },
});

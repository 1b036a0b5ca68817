// The home of the mall: banners, tabs, and a grid of goods that can be searched. Two screens show it, each with a header
// of its own.
import { Component, createRef, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { Banners } from '@/components/Banners';
import type { GoodsCard } from '@/components/goods/goods';
import { GoodsCell, GoodsCellBlank } from '@/components/goods/GoodsCell';
import { goodsGrid } from '@/components/goods/goodsGrid';
import { GoodsTabs } from '@/components/goods/GoodsTabs';
import { goodsTint } from '@/components/goods/goodsTint';
import { MallSearchPop } from '@/components/goods/MallSearchPop';
import { SearchButton } from '@/components/goods/SearchButton';
import { SearchCover } from '@/components/header/SearchCover';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { overlay } from '@/platform/overlay/layers';
import { read, type Told } from '@/utils/shape';

import { CodeInfo } from './CodeInfo';
import { HomeHeader } from './HomeHeader';
import { mallHome } from './mallHome';

export interface MallHomeProps extends ScreenProps {
  /** Draws another header. */
  topBar?(parts: { that: ShopQivChildren }): ReactElement;
}

interface State extends Pick<
  Told<typeof mallHome>,
  'bannerArray' | 'industryArray' | 'server_img'
> {
  selectIndex: number;
  /** What is searched for; "" shows all goods of the tab. */
  word: string;
}

const DOTS = ['#f1f1f1', '#ecbdbe'] as const;

export class ShopQivChildren extends Component<MallHomeProps, State> {
  private readonly opened = read(this.props.route.params, {
    from: '',
    share_id: '',
    word: '',
    index: 0,
  });

  override state: State = {
    bannerArray: [],
    industryArray: [],
    server_img: '',
    selectIndex: this.opened.index,
    word: this.opened.word.trim(),
  };

  private readonly list = createRef<PagedListHandle<GoodsCard>>();

  /** Once it has been shown, the card keeps its picture. */
  private card = { link_url: '' };

  override componentDidMount() {
    const { from, share_id } = this.opened;
    if (from !== 'share' || !share_id) return;
    this.props.navigation.navigate('CommodityDetails', { number: share_id });
  }

  private readonly takeAnswer = (answer: Answer, { success }: { success: boolean }) => {
    if (!success) return;
    const { real_is_ok, ...shown } = readRecord(answer, mallHome);
    GOD.userinfo.real_is_ok = real_is_ok;
    this.setState(shown);
  };

  /** Other goods are loaded by the list itself; the same ones have to be asked for. */
  private show({ word, selectIndex }: Pick<State, 'word' | 'selectIndex'>) {
    const isShown = word === this.state.word && selectIndex === this.state.selectIndex;
    if (isShown) void this.list.current?.reload(true);
    this.setState({ word, selectIndex });
  }

  private readonly search = (word: string) => this.show({ ...this.state, word: word.trim() });

  readonly onSearch = () => MallSearchPop.open(this.search, { value: this.state.word });

  readonly openCard = () => {
    if (!GOD.fn.isLogin()) return;
    if (!this.card.link_url) this.card = { link_url: this.state.server_img };
    overlay.show({
      kind: 'popup',
      backdropOpacity: 0.3,
      animated: false,
      content: (close) => <CodeInfo info={this.card} close={close} />,
    });
  };

  override render() {
    const { navigation, topBar } = this.props;
    const { bannerArray, industryArray, selectIndex, word } = this.state;
    return (
      <View style={styles.page}>
        <View style={styles.head}>
          {topBar?.({ that: this }) ?? (
            <HomeHeader
              navigation={navigation}
              onService={this.openCard}
              onSearch={this.onSearch}
            />
          )}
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
          action="main_shop"
          fields={{ word, type: selectIndex }}
          rows="goodsArray"
          EmptyMarginTop={40}
          placeholder={10}
          placeholderTag="home-goods-list"
          placeholderItem={({ index }) => <GoodsCellBlank index={index} />}
          renderItem={({ item, index }) => <GoodsCell hasPoints item={item} index={index} />}
          onAnswer={this.takeAnswer}
          ListHeaderComponent={
            <>
              <View style={styles.banners}>
                <Banners
                  pictures={bannerArray.map(({ banner_img }) => banner_img)}
                  dotColors={DOTS}
                />
              </View>
              <GoodsTabs
                tabs={industryArray}
                selected={selectIndex}
                onSelect={(index) => this.show({ ...this.state, selectIndex: index })}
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

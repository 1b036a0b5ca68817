// The shop of the video courses: the popular and the new ones, and a search.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { TabBar } from '@/components/tabs/TabBar';
import { asItCame, readOver, type Told } from '@/utils/shape';

import { coursePage, type VideoCourse } from './course';
import { CourseBanners } from './list/CourseBanners';
import { videoShop } from './list/shop';
import { ShopHeader } from './list/ShopHeader';
import { VideoCourseCard } from './VideoCourseCard';

interface State extends Told<typeof videoShop> {
  tabIndex: number;
  /** The search bar covers the header. */
  search: boolean;
  /** The search word of the shown courses. */
  word: string;
}

const TABS = [
  { key: '0', title: '热门视频', type: 1 },
  { key: '1', title: '最新视频', type: 2 },
] as const;

export default class VideoList extends Component<ScreenProps, State> {
  override state: State = {
    bannerArray: [{ banner_img: '', number: '' }],
    tabIndex: 0,
    search: false,
    word: '',
  };

  private readonly list = createRef<PagedListHandle<VideoCourse>>();

  /** The text in the search field. It is searched for when the user submits it or touches the list. */
  private typed = '';

  private readonly takeAnswer = (answer: Answer) => {
    const shop = readRecord(answer, asItCame);
    this.setState(({ bannerArray }) => readOver(shop, videoShop, { bannerArray }));
  };

  /** The list loads new courses itself when the word or the tab changes; otherwise it has to be reloaded. */
  private show(tabIndex: number) {
    const word = this.typed;
    const isShown = word === this.state.word && tabIndex === this.state.tabIndex;
    if (isShown) void this.list.current?.reload(true);
    this.setState({ word, tabIndex });
  }

  private readonly search = () => this.show(this.state.tabIndex);

  private readonly searchTyped = () => {
    if (this.typed !== this.state.word) this.search();
  };

  private readonly cancelSearch = () => {
    this.typed = '';
    this.setState({ search: false });
    this.search();
  };

  private readonly openRecords = () => {
    if (GOD.fn.isLogin()) this.props.navigation.navigate('VideoBuyRecord');
  };

  private readonly openCourse = (number: string) =>
    this.props.navigation.navigate('VideoDetail', { number });

  override render() {
    const { navigation } = this.props;
    const { bannerArray, tabIndex, search, word } = this.state;
    return (
      <View style={styles.page}>
        <ShopHeader
          navigation={navigation}
          onRecords={this.openRecords}
          isSearching={search}
          onOpenSearch={() => this.setState({ search: true })}
          onCancelSearch={this.cancelSearch}
          onSearch={this.search}
          onType={(typed) => {
            this.typed = typed;
          }}
        />
        <View style={styles.list} onTouchMove={this.searchTyped}>
          <PagedList
            ref={this.list}
            reloadsOnReturn
            action="video_index"
            fields={{ word, type: TABS[tabIndex]!.type }}
            page={coursePage}
            pageSize={15}
            recycles
            hidesReason
            EmptyMarginTop={40}
            ListEmptyComponentText={GOD.fn.lang('system.list_null')}
            onAnswer={this.takeAnswer}
            renderItem={({ item }) => (
              <View style={styles.row}>
                <VideoCourseCard
                  course={item}
                  bought="立即观看"
                  onPress={() => this.openCourse(item.number)}
                  onBuy={() => navigation.navigate('VideoBuy', { number: item.number })}
                />
              </View>
            )}
            ListHeaderComponent={
              <>
                {bannerArray.length > 0 && (
                  <CourseBanners banners={bannerArray} onOpen={this.openCourse} />
                )}
                <TabBar
                  routes={TABS}
                  index={tabIndex}
                  onPress={(index) => this.show(index)}
                  style={styles.tabs}
                  activeColor={GOD.Theme.theme}
                  inactiveColor={tint.soft}
                  labelStyle={styles.tab}
                  activeLabelStyle={styles.shownTab}
                  indicatorLineStyle={styles.line}
                />
              </>
            }
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { flex: 1 },
  row: { marginHorizontal: space.apart, marginBottom: space.apart },
  tabs: { marginBottom: space.near },
  tab: { fontSize: 15 },
  shownTab: { fontWeight: 'bold' },
  line: { maxWidth: 80, height: 2 },
});

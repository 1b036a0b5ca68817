// A merchant's products in tabs by state, and the button to add one.
import { Component, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar } from '@/components/header/HeaderBar';
import { MainButton } from '@/components/buttons/MainButton';
import { RNTabView } from '@/components/tabs/RNTabView';
import { TabCount } from '@/components/tabs/TabCount';
import { read } from '@/utils/shape';

import { ManagerGoodsList } from './ManagerGoodsList';
import { type GoodsCounters, goodsCounters, type GoodsTab, goodsTabs } from './merchantGoods';

interface ShelfProps {
  ref?: Ref<GoodsShelf>;
  navigation: ScreenNavigation;
}

interface Props extends ShelfProps {
  tabs: readonly GoodsTab[];
  /** Shows the counts as badges instead of in the titles. */
  hasBadges?: boolean;
}

interface State extends GoodsCounters {
  index: number;
}

export const OnlineGoodsManager = (props: ShelfProps) => (
  <GoodsShelf {...props} tabs={goodsTabs.shop} hasBadges />
);

export const StoreGoodsManager = (props: ShelfProps) => (
  <GoodsShelf {...props} tabs={goodsTabs.store} />
);

export class GoodsShelf extends Component<Props, State> {
  override state: State = { ...read({}, goodsCounters), index: 0 };

  private readonly lists: (ManagerGoodsList | null)[] = [];
  private outdated = new Set<ManagerGoodsList | null | undefined>();

  /** A product may have moved to another tab: the open tab reloads now, the others when the user opens them. */
  readonly reload = () => {
    this.outdated = new Set(this.lists);
    this.refresh(this.state.index);
  };

  private refresh(index: number) {
    const list = this.lists[index];
    if (this.outdated.delete(list)) list?.reload();
  }

  private readonly showTab = (index: number) => {
    this.setState({ index });
    this.refresh(index);
  };

  private readonly pages = this.props.tabs.map(({ filter }, index) => (
    <ManagerGoodsList
      key={index}
      ref={(list) => {
        this.lists[index] = list;
      }}
      filter={filter}
      navigation={this.props.navigation}
      onSuccess={(counters) => this.setState(counters)}
      onChange={this.reload}
    />
  ));

  private titleOf({ title, counter }: GoodsTab) {
    const count = this.state[counter];
    return count > 0 && !this.props.hasBadges ? `${title}(${count})` : title;
  }

  override render() {
    const { navigation, tabs, hasBadges } = this.props;
    const scenes = tabs.map((tab, index) => [
      index,
      { title: this.titleOf(tab), scene: this.pages[index] },
    ]);
    return (
      <View style={styles.page}>
        <HeaderBar navigation={navigation} centerTitle="商品管理" border={false} />
        <RNTabView
          scene={Object.fromEntries(scenes)}
          initPage={this.state.index}
          onIndexChange={this.showTab}
          tabBarContainerStyle={styles.bar}
          tabBarProps={{
            activeColor: goodsTint.red,
            inactiveColor: tint.faint,
            renderBadge: ({ route }) =>
              hasBadges && (
                <TabCount
                  count={this.state[tabs[Number(route.key)]!.counter]}
                  most={99}
                  color={tint.orange}
                />
              ),
          }}
        />
        <View style={styles.footer}>
          <MainButton title="发布商品" onPress={() => navigation.navigate('GoodsRelease')} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  bar: { backgroundColor: tint.white },
  footer: { padding: space.apart, backgroundColor: tint.white },
});

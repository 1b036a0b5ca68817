// The storefront of other shopping platforms.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { goodsTint } from '@/components/goods/goodsTint';
import { Storefront } from '@/components/goods/Storefront';
import { HeaderBar } from '@/components/header/HeaderBar';
import { HeaderButton } from '@/components/header/HeaderButton';
import { Icon } from '@/components/icon';
import { read, type Told } from '@/utils/shape';

import { storefront, type UnionGoods, unionGoods, unionGoodsPage } from './affiliate/unionGoods';
import { UnionGoodsCell } from './affiliate/UnionGoodsCell';

type State = Omit<Told<typeof storefront>, 'real_is_ok'>;

/** Goods of two platforms can have the same number. */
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
  };

  private readonly storefront = createRef<Storefront<typeof unionGoods>>();

  private readonly takeAnswer = (answer: Answer) => {
    const { real_is_ok, ...shown } = readRecord(answer, storefront);
    GOD.userinfo.real_is_ok = real_is_ok;
    this.setState(shown);
  };

  private renderHeader() {
    const { navigation } = this.props;
    return (
      <HeaderBar
        navigation={navigation}
        theme={goodsTint.red}
        border={false}
        barFlex={[2, 3, 2]}
        leftBar={{ name: 'icon-left', size: 16, color: tint.white }}
        centerTitle={this.state.title}
        centerTitleStyle={styles.title}
        rightBar={
          <View style={styles.buttons}>
            <HeaderButton label="搜索" onPress={() => this.storefront.current?.onSearch()}>
              <Icon name="icon-df-search" size={22} color={tint.white} />
            </HeaderButton>
            <HeaderButton label="订单" onPress={() => navigation.navigate('ThirdOrder')}>
              <Text style={styles.orders}>订单</Text>
            </HeaderButton>
          </View>
        }
      />
    );
  }

  override render() {
    const { show_store_type_name, bannerArray, typeArray } = this.state;
    const { type, word } = this.opened;
    return (
      <Storefront
        ref={this.storefront}
        header={this.renderHeader()}
        banners={bannerArray.map(({ number }) => number)}
        tabs={typeArray}
        opened={{ tab: '', word }}
        action="view_rover_store"
        fieldsOf={(asked) => ({ word: asked.word, type, type2: asked.tab })}
        page={unionGoodsPage}
        identify={identify}
        hidesReason
        extraData={show_store_type_name}
        renderItem={({ item, index }) => (
          <UnionGoodsCell item={item} index={index} platform={show_store_type_name} />
        )}
        onAnswer={this.takeAnswer}
      />
    );
  }
}

const styles = StyleSheet.create({
  title: { color: tint.white },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  orders: { fontSize: 16, color: tint.white },
});

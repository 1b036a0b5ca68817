// A merchant's products, for an online or a physical shop.
import { Component, createRef } from 'react';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { read } from '@/utils/shape';

import { type GoodsShelf, OnlineGoodsManager, StoreGoodsManager } from './goods/GoodsShelf';

export default class GoodsManager extends Component<ScreenProps> implements ScreenHooks {
  static readonly SUBJECT = 'type';
  static readonly SAFE_VIEW = tint.white;

  private readonly type = read(this.props.route.params, { type: 'store' }).type;
  private readonly shelf = createRef<GoodsShelf>();

  override componentDidMount() {
    if (this.type === '') this.props.navigation.goBack();
  }

  onReturn = () => this.shelf.current?.reload();

  override render() {
    const { navigation } = this.props;
    if (this.type === 'shop')
      return <OnlineGoodsManager ref={this.shelf} navigation={navigation} />;
    if (this.type === 'store')
      return <StoreGoodsManager ref={this.shelf} navigation={navigation} />;
    return null;
  }
}

// One goods: its pictures and prices, the shop that sells it, and the way to buy it.
import { Component } from 'react';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { read } from '@/utils/shape';

import { GoodsPage } from './goods/GoodsPage';

export default class CommodityDetails extends Component<ScreenProps> {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = tint.white;

  override render() {
    const { navigation, route } = this.props;
    const { number } = read(route.params, { number: '' });
    // An open screen may be handed another goods.
    return <GoodsPage key={number} number={number} navigation={navigation} />;
  }
}

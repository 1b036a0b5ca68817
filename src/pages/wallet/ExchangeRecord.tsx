import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class ExchangeRecord extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="兑换记录" navigation={this.props.navigation} />;
  }
}

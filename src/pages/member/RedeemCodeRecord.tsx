import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class RedeemCodeRecord extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="我的兑换码" navigation={this.props.navigation} />;
  }
}

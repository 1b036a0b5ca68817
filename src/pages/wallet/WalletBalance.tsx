import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class WalletBalance extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="账户余额" navigation={this.props.navigation} />;
  }
}

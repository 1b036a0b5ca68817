import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class Withdrawal extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="余额提现" navigation={this.props.navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class DepositRecord extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="充值记录" navigation={this.props.navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class BankOutBind extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="提现绑卡" navigation={this.props.navigation} />;
  }
}

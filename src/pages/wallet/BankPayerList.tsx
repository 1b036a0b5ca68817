import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class BankPayerList extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="快捷支付绑卡" navigation={this.props.navigation} />;
  }
}

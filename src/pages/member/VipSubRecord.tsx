import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class VipSubRecord extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="订阅记录" navigation={this.props.navigation} />;
  }
}

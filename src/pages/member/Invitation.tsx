import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class Invitation extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="邀请奖励" navigation={this.props.navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class FriendAdd extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="申请添加朋友" navigation={this.props.navigation} />;
  }
}

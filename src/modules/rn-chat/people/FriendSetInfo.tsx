import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class FriendSetInfo extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="设置备注和权限" navigation={this.props.navigation} />;
  }
}

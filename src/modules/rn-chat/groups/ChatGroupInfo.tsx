import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class ChatGroupInfo extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="聊天信息" navigation={this.props.navigation} />;
  }
}

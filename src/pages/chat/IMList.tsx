import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class IMList extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="Qiv聊" navigation={this.props.navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class PrivacySet extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="隐私设置" navigation={this.props.navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class PrepaidRefill extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="话费充值" navigation={this.props.navigation} />;
  }
}

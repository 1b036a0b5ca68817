import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class EcosystemCode extends Component<ScreenProps> {
  override render() {
    return <HeaderBar centerTitle="收款码" navigation={this.props.navigation} />;
  }
}

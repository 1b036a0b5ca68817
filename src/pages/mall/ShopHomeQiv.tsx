// The mall's home as a separate page.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';

import { ShopQivChildren } from './home/ShopQivChildren';

export default class ShopHomeQiv extends Component<ScreenProps> {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = false;

  override render() {
    return <ShopQivChildren {...this.props} />;
  }
}

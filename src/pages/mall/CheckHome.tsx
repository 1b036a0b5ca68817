// The mall's home as the first tab for guests and review accounts. As the first screen, it also looks for updates.
import { Component } from 'react';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { Icon } from '@/components/icon';
import { RNPermissions } from '@/components/media/RNPermissions';
import { Upgrade } from '@/components/Upgrade';
import { splash } from '@/platform/system/splash';

import { MallHeader, MallTitle } from './home/HomeHeader';
import { type MallHomeProps, ShopQivChildren } from './home/ShopQivChildren';

const renderHeader: MallHomeProps['topBar'] = ({ that }) => (
  <MallHeader
    leftBar={<MallTitle />}
    rightBar={<Icon name="icon-df-search" size={22} color={tint.white} />}
    rightLabel="搜索"
    rightOnPress={that.onSearch}
  />
);

export default class CheckHome extends Component<ScreenProps> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = false;

  override componentDidMount() {
    splash.hide();
    // The login screen must not look for an update again.
    GOD.sysconfig.is_show_update = false;
    void Upgrade.open();
    RNPermissions.hasPostNotifications();
  }

  onListenerDidFocus() {
    splash.hide();
  }

  onListenerBackHandler() {
    return GodComponent.exitApp('Home');
  }

  override render() {
    return <ShopQivChildren {...this.props} topBar={renderHeader} />;
  }
}

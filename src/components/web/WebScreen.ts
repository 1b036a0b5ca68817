// A screen around a web page: going back first leads through the visited pages, then out of the screen.
import { Component, createRef } from 'react';

import { tint } from '@/app/look';
import { leavePage, type ScreenHooks, type ScreenProps } from '@/app/screen';
import type { WebViewHandle } from '@/platform/web/webPage';

export abstract class WebScreen<State>
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = tint.white;

  protected readonly page = createRef<WebViewHandle>();

  protected readonly leave = () => leavePage(this.props.navigation);

  protected readonly onBack = () => {
    if (!this.page.current?.goBack()) this.leave();
  };

  onListenerBackHandler() {
    this.onBack();
    return true;
  }
}

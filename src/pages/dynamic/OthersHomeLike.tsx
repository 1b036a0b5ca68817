import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';

import { InteractionPage } from './interactions/InteractionPage';

export default class OthersHomeLike extends Component<ScreenProps> {
  override render() {
    return (
      <InteractionPage
        {...this.props}
        title="我的赞"
        action="po_like_list_my"
        clearAction="po_like_clear"
        post="ask_number"
      />
    );
  }
}

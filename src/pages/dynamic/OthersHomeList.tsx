import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';

import { InteractionPage } from './interactions/InteractionPage';

export default class OthersHomeList extends Component<ScreenProps> {
  override render() {
    return (
      <InteractionPage
        {...this.props}
        title="我的评论"
        action="po_ask_list_my"
        clearAction="po_ask_clear"
        post="ask_parent_number"
      />
    );
  }
}

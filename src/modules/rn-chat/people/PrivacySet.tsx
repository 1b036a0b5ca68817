// What other users may do in the chat without the user's permission. The switches are not saved when the page closes.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PullScroll } from '@/components/screen/PullScroll';
import { ToggleRow } from '@/components/rows/ToggleRow';

const LABELS = ['允许临时会话', '加好友需验证', '无需验证加群'];

interface State {
  isOn: Record<string, boolean>;
}

export default class PrivacySet extends Component<ScreenProps, State> {
  override state: State = { isOn: {} };

  override componentDidMount() {
    void this.getData();
  }

  private readonly getData = () => loadFor(this, 'user_info_show', {}, {});

  override render() {
    const { isOn } = this.state;
    return (
      <>
        <HeaderBar centerTitle="隐私设置" navigation={this.props.navigation} />
        <PullScroll onRefresh={this.getData}>
          {LABELS.map((label) => (
            <ToggleRow
              key={label}
              label={label}
              value={isOn[label] === true}
              onChange={(value) => this.setState({ isOn: { ...isOn, [label]: value } })}
            />
          ))}
        </PullScroll>
      </>
    );
  }
}

// Makes a group of the friends who are ticked, and opens its room.
import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';

import { madeGroup } from './group';
import { PeoplePicker, type PickerList } from './PeoplePicker';

const FEWEST = 2;

export default class ChatGroupList extends Component<ScreenProps> implements ScreenHooks {
  private readonly list = createRef<PickerList>();

  onReturn = () => this.list.current?.reload(true);

  private readonly chatGroupCreate = oneAtATime(async (group_user: string) => {
    const { navigation } = this.props;
    const fields = { group_name: '', group_user, group_number: '' };
    const made = await ask('group_create', fields, madeGroup, {
      loading: '正在发起群聊',
      refusal: 'warning',
      tellsSuccess: true,
      unanswered: this.showGroups,
    });
    if (!made || !navigation.isFocused()) return;
    navigation.navigate('ChatRoom', {
      room_id: made.group_number_im,
      room_mode: 'group',
      room_name: made.room_name || '未命名群聊',
    });
  });

  /** The group may have been made all the same. The ticks stay for the way back. */
  private readonly showGroups = () => {
    const { navigation } = this.props;
    GOD.fn.msg('未收到创建结果，请先查看群聊是否已创建', 'warning', 'center', { duration: 3000 });
    if (navigation.isFocused()) navigation.push('MyChatGroupList');
  };

  override render() {
    return (
      <PeoplePicker
        navigation={this.props.navigation}
        title="发起群聊"
        button="完成"
        least={FEWEST}
        action="po_friends_list_show"
        list={this.list}
        onFinish={this.chatGroupCreate}
      />
    );
  }
}

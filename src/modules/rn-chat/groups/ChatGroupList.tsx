// Creates a group with the selected friends, and opens its chat.
import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { findListed, recordShows } from '@/app/server/lookUp';
import { sendNew } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import type { Told } from '@/utils/shape';

import { groupAnswer, groupPage, madeGroup } from './group';
import { PeoplePicker, type PickerList } from './PeoplePicker';

const FEWEST = 2;

export default class ChatGroupList extends Component<ScreenProps> implements ScreenHooks {
  private readonly list = createRef<PickerList>();

  onReturn = () => this.list.current?.reload();

  private readonly chatGroupCreate = oneAtATime(async (group_user: string) => {
    const { navigation } = this.props;
    const findGroups = () =>
      findListed('group_list', {}, groupPage, ({ group_number_im }) => [group_number_im]);
    let found: Told<typeof madeGroup> | undefined;
    const isIt = (group_number_im: string) =>
      recordShows(
        'group_show',
        { group_number: group_number_im },
        groupAnswer,
        ({ groupShowArray: [group] }) => {
          const members = group?.persion_array.map(({ s_uid }) => s_uid);
          const hasAll = group_user.split(',').every((id) => members?.includes(id));
          if (!hasAll || group?.is_manager !== 1) return false;
          found = { group_number_im, room_name: group.group_name };
          return true;
        },
      );
    const fields = { group_name: '', group_user, group_number: '' };
    const made = await sendNew('group_create', fields, findGroups, {
      loading: '正在发起群聊',
      refusal: 'warning',
      record: madeGroup,
      isIt,
    });
    if (!made || !navigation.isFocused()) return;
    const { group_number_im, room_name } = found ?? made;
    navigation.navigate('ChatRoom', {
      room_id: group_number_im,
      room_mode: 'group',
      room_name: room_name || '未命名群聊',
    });
  });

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

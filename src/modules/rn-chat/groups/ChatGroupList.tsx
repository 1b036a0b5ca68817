// Makes a group of the friends who are ticked, and opens its room.
import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { ownedByUser } from '@/app/session/ownership';
import { HookMap } from '@/app/storage/HookMap';

import { type GroupListRecord, groupPage, madeGroup } from './group';
import { PeoplePicker, type PickerList } from './PeoplePicker';

const FEWEST = 2;
const ALL = { nowpage: 1, pagesize: 300 };

/** The groups that there were before one was asked for to which no answer came, by the ids of its people. */
const groupsBefore = ownedByUser(new HookMap<readonly GroupListRecord[]>());

export default class ChatGroupList extends Component<ScreenProps> implements ScreenHooks {
  private readonly list = createRef<PickerList>();

  onReturn = () => this.list.current?.reload();

  private readonly chatGroupCreate = oneAtATime(async (group_user: string) => {
    const { navigation } = this.props;
    const loading = '正在发起群聊';
    const known = groupsBefore.get(group_user);
    const before = known ?? (await ask('group_list', ALL, groupPage, { loading }))?.groupListArray;
    if (!before) return;

    let found: GroupListRecord | undefined;
    const hasArrived = async () => {
      groupsBefore.set(group_user, before);
      const now = await ask('group_list', ALL, groupPage, { loading: false, refusal: null });
      const numbers = before.map(({ group_number_im }) => group_number_im);
      found = now?.groupListArray.find(({ group_number_im }) => !numbers.includes(group_number_im));
      return now ? found !== undefined : null;
    };
    const fields = { group_name: '', group_user, group_number: '' };
    const options = { loading, refusal: 'warning', tellsSuccess: true, hasArrived } as const;
    const made = await sendOnce('group_create', fields, madeGroup, options);
    if (!made) return;
    groupsBefore.remove(group_user);
    if (!navigation.isFocused()) return;
    navigation.navigate('ChatRoom', {
      room_id: found?.group_number_im ?? made.group_number_im,
      room_mode: 'group',
      room_name: (found?.group_name ?? made.room_name) || '未命名群聊',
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

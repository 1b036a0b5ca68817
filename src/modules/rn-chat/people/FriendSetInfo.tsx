// The user's notes on a friend, and the friend's permissions.
import { Component } from 'react';

import { leavePage, type ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { read } from '@/utils/shape';

import { foundUser, type UserSearchRecord } from './foundUser';
import {
  FriendField,
  FriendForm,
  PermissionBoxes,
  permissionFields,
  type Permissions,
} from './friendForm';

interface State extends Permissions {
  /** Null until it has loaded. */
  friend: UserSearchRecord | null;
}

const notesOf = ({ add_nickname: you_name, add_tag, add_phone }: UserSearchRecord) => ({
  you_name,
  add_tag,
  add_phone,
});

const permissionsOf = (friend: UserSearchRecord): Permissions => ({
  auth_index: friend.add_is_only_chat,
  no_see_me: friend.add_no_see_me,
  no_see_you: friend.no_see_you,
});

export default class FriendSetInfo extends Component<ScreenProps, State> {
  static readonly SUBJECT = 'user_id';

  override state: State = { friend: null, auth_index: 0, no_see_me: false, no_see_you: false };

  private notes = { you_name: '', add_tag: '', add_phone: '' };

  private readonly getData = async () => {
    const { user_id: obj_id } = read(this.props.route.params, { user_id: '' });
    const friend = await loadFor(this, 'user_seach', { obj_id }, foundUser);
    if (!friend) return;
    this.notes = notesOf(friend);
    this.setState({ friend, ...permissionsOf(friend) });
  };

  private readonly onSubmit = oneAtATime(async () => {
    const friend = this.state.friend!;
    const { user_id } = friend;
    const fields = { ...this.notes, ...permissionFields(this.state) };
    const isKept = (known: UserSearchRecord) => {
      const kept = { ...notesOf(known), ...permissionFields(permissionsOf(known)) };
      return JSON.stringify(kept) === JSON.stringify(fields);
    };
    const hasArrived = () => recordShows('user_seach', { obj_id: user_id }, foundUser, isKept);
    const sent = { you_id: user_id, ...fields };
    const save = () =>
      sendOnce('update_friends_infomation', sent, hasArrived, { showsSuccess: false });
    if (isKept(friend) || (await save())) leavePage(this.props.navigation);
  });

  override render() {
    const { friend } = this.state;
    return (
      <FriendForm
        title="设置备注和权限"
        button="完成"
        navigation={this.props.navigation}
        load={this.getData}
        onSubmit={this.onSubmit}
      >
        {friend && (
          <>
            <FriendField
              title="备注"
              placeholder={friend.add_nickname}
              defaultValue={friend.add_nickname}
              maxLength={50}
              getValue={(text) => (this.notes.you_name = text)}
            />
            <FriendField
              title="标签"
              placeholder="请输入标签"
              defaultValue={friend.add_tag}
              maxLength={50}
              getValue={(text) => (this.notes.add_tag = text)}
            />
            <FriendField
              title="电话"
              placeholder="请输入电话号码"
              type="phone-pad"
              defaultValue={friend.add_phone}
              maxLength={50}
              getValue={(text) => (this.notes.add_phone = text)}
            />
            <PermissionBoxes
              {...this.state}
              onChange={(change) => this.setState(change as Permissions)}
            />
          </>
        )}
      </FriendForm>
    );
  }
}

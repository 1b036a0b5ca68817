// What the signed-in user notes of a friend, and what the friend may see.
import { Component } from 'react';

import { leavePage, type ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { read } from '@/utils/shape';

import { foundUser, type UserSearchRecord } from './foundUser';
import {
  FriendForm,
  KnownField,
  PermissionBoxes,
  permissionFields,
  type Permissions,
} from './friendForm';

interface State extends Permissions {
  /** Null while it is not known what there is to change. */
  friend: UserSearchRecord | null;
}

const permissionsOf = (friend: UserSearchRecord): Permissions => ({
  auth_index: friend.add_is_only_chat,
  no_see_me: friend.add_no_see_me,
  no_see_you: friend.no_see_you,
});

const fieldsOf = (
  [you_name, add_tag, add_phone]: [name: string, tag: string, phone: string],
  permissions: Permissions,
) => ({ you_name, add_tag, add_phone, ...permissionFields(permissions) });

export default class FriendSetInfo extends Component<ScreenProps, State> {
  override state: State = { friend: null, auth_index: 0, no_see_me: false, no_see_you: false };

  private remark = '';
  private tag = '';
  private phone = '';

  override componentDidMount() {
    void this.getData();
  }

  /** Only a user who waits for it is told that it failed. */
  private async getData(isAwaited = false) {
    const { user_id: obj_id } = read(this.props.route.params, { user_id: '' });
    const refusal = isAwaited ? 'error' : null;
    const options = { owner: this, loading: isAwaited, refusal } as const;
    const friend = await ask('user_seach', { obj_id }, foundUser, options);
    if (friend) this.setState({ friend, ...permissionsOf(friend) });
  }

  private readonly onSubmit = oneAtATime(async () => {
    const { friend } = this.state;
    // What the form has not shown yet it would empty.
    if (!friend) return this.getData(true);
    const { add_nickname, add_tag, add_phone } = friend;
    const known = fieldsOf([add_nickname, add_tag, add_phone], permissionsOf(friend));
    const fields = fieldsOf([this.remark, this.tag, this.phone], this.state);
    const isSame = JSON.stringify(fields) === JSON.stringify(known);
    if (isSame || (await ask('update_friends_infomation', { you_id: friend.user_id, ...fields })))
      leavePage(this.props.navigation);
  });

  override render() {
    const { friend } = this.state;
    return (
      <FriendForm
        title="设置备注和权限"
        button="完成"
        navigation={this.props.navigation}
        onSubmit={this.onSubmit}
      >
        <KnownField
          title="备注"
          placeholder={friend?.add_nickname}
          known={friend?.add_nickname}
          maxLength={50}
          getValue={(text) => (this.remark = text)}
        />
        <KnownField
          title="标签"
          placeholder="请输入标签"
          known={friend?.add_tag}
          maxLength={50}
          getValue={(text) => (this.tag = text)}
        />
        <KnownField
          title="电话"
          placeholder="请输入电话号码"
          type="phone-pad"
          known={friend?.add_phone}
          maxLength={50}
          getValue={(text) => (this.phone = text)}
        />
        {friend && (
          <PermissionBoxes
            {...this.state}
            onChange={(change) => this.setState(change as Permissions)}
          />
        )}
      </FriendForm>
    );
  }
}

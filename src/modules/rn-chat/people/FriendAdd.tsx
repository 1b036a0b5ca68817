// The form for sending a friend request.
import { Component } from 'react';

import { space } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { postChecked } from '@/components/machine/postChecked';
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
  receiver: UserSearchRecord | null;
}

export default class FriendAdd extends Component<ScreenProps, State> {
  static readonly SUBJECT = 'user_id';

  override state: State = { receiver: null, auth_index: 0, no_see_me: false, no_see_you: false };

  private verify = '';
  private remark = '';

  private readonly getData = async () => {
    const { user_id: obj_id } = read(this.props.route.params, { user_id: '' });
    const receiver = await loadFor(this, 'user_seach', { obj_id }, foundUser);
    if (!receiver) return;
    this.verify = receiver.tips;
    this.remark = receiver.nickname;
    this.setState({ receiver, no_see_you: receiver.no_see_you });
  };

  private readonly onSubmit = () => {
    const fields = {
      type: 1,
      obj_id: this.state.receiver?.user_id,
      msg: this.verify,
      remark: this.remark,
      ...permissionFields(this.state),
    };
    postChecked('po_friends_im', fields, {}, (_answer, msg) => {
      GOD.fn.msg(msg, 'success');
      leavePage(this.props.navigation);
    });
  };

  override render() {
    const { receiver } = this.state;
    return (
      <FriendForm
        title="申请添加朋友"
        button="发送"
        navigation={this.props.navigation}
        load={this.getData}
        onSubmit={this.onSubmit}
      >
        {receiver && (
          <>
            <FriendField
              title="发送添加朋友申请"
              placeholder="请输入验证信息"
              defaultValue={receiver.tips}
              maxLength={100}
              inputProps={{ multiline: true }}
              input={{ style: { paddingVertical: space.apart } }}
              getValue={(text) => (this.verify = text)}
            />
            <FriendField
              title="设置备注"
              defaultValue={receiver.nickname}
              input={{ height: 55 }}
              getValue={(text) => (this.remark = text)}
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

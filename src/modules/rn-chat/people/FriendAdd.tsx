// Asks somebody to become a friend.
import { Component } from 'react';

import { space } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { postChecked } from '@/components/machine/postChecked';
import { read } from '@/utils/shape';

import { foundUser, type UserSearchRecord } from './foundUser';
import {
  FriendForm,
  KnownField,
  PermissionBoxes,
  permissionFields,
  type Permissions,
} from './friendForm';

interface State {
  receiver: UserSearchRecord | null;
  /** What the user has set by hand. */
  chosen: Partial<Permissions>;
}

export default class FriendAdd extends Component<ScreenProps, State> {
  override state: State = { receiver: null, chosen: {} };

  private readonly obj_id = read(this.props.route.params, { user_id: '' }).user_id;
  private verify = '';
  private remark = '';

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const options = { owner: this, loading: false, refusal: null };
    const receiver = await ask('user_seach', { obj_id: this.obj_id }, foundUser, options);
    if (receiver) this.setState({ receiver });
  }

  private get permissions(): Permissions {
    const { receiver, chosen } = this.state;
    const no_see_you = receiver?.no_see_you ?? false;
    return { auth_index: 0, no_see_me: false, no_see_you, ...chosen };
  }

  private readonly onSubmit = () => {
    const fields = {
      type: 1,
      obj_id: this.state.receiver?.user_id || this.obj_id,
      msg: this.verify,
      remark: this.remark,
      ...permissionFields(this.permissions),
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
        onSubmit={this.onSubmit}
      >
        <KnownField
          title="发送添加朋友申请"
          placeholder="请输入验证信息"
          known={receiver?.tips}
          maxLength={100}
          inputProps={{ multiline: true }}
          input={{ style: { paddingVertical: space.apart } }}
          getValue={(text) => (this.verify = text)}
        />
        <KnownField
          title="设置备注"
          known={receiver?.nickname}
          input={{ height: 55 }}
          getValue={(text) => (this.remark = text)}
        />
        <PermissionBoxes
          {...this.permissions}
          onChange={(change) =>
            this.setState(({ chosen }) => ({ chosen: { ...chosen, ...change } }))
          }
        />
      </FriendForm>
    );
  }
}

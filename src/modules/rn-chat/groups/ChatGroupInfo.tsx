// The settings of a group: those for all members, which only the owner can change, and the user's own.
import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import type { ActionName } from '@/app/server/actionTable';
import { loadFor } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import { isGone, isListed } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { Confirm } from '@/components/popup/Confirm';
import { Prompt } from '@/components/popup/Prompt';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MenuRow } from '@/components/rows/MenuRow';
import { PullScroll } from '@/components/screen/PullScroll';
import { ToggleRow } from '@/components/rows/ToggleRow';
import { Touch } from '@/components/Touch';

import { groupAnswer, groupNumberOf, groupPage, type GroupRecord } from './group';
import { MemberGrid } from './MemberGrid';

/** The states of the switches. */
const flagsOf = (record: GroupRecord) => ({
  isBanned: record.group_state === 2,
  isGroupAddUser: record.group_add_user === 1,
  isNoTips: record.is_notips === 1,
  isTop: record.is_top === 1,
});

type Flag = keyof ReturnType<typeof flagsOf>;

type Shown = GroupRecord & Record<Flag, boolean>;

interface State {
  /** Null until it has loaded. */
  group: Shown | null;
}

/** The server's names for turning a switch on and off. */
type Types = readonly [on: string, off: string];

/** Whether the user is no longer in the group; null without an answer. */
const hasLeft = (group: string) =>
  isGone(isListed('group_list', {}, groupPage, ({ group_number_im }) => group_number_im === group));

export default class ChatGroupInfo extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SUBJECT = 'group_number';

  override state: State = { group: null };

  private get group_number() {
    return groupNumberOf(this.props.route);
  }

  private get isOwner() {
    return this.state.group?.is_manager === 1;
  }

  private readonly getData = async () => {
    const fields = { group_number: this.group_number };
    const answer = await loadFor(this, 'group_show', fields, groupAnswer);
    const record = answer?.groupShowArray[0];
    if (!record) return null;
    const group = { ...record, ...flagsOf(record) };
    this.setState({ group });
    return group;
  };
  onReturn = this.getData;

  private show(part: Partial<Shown>) {
    this.setState(({ group }) => ({ group: group && { ...group, ...part } }));
  }

  /** Sends a change of the settings, and shows the result. */
  private send(action: ActionName, fields: Fields, change: Partial<Shown>, showsSuccess = true) {
    const changed = Object.entries(change) as [keyof Shown, unknown][];
    const hasArrived = async () => {
      const group = await this.getData();
      return group && changed.every(([name, value]) => group[name] === value);
    };
    const sent = { group_number: this.group_number, ...fields };
    return sendOnce(action, sent, hasArrived, { refusal: 'warning', showsSuccess });
  }

  private readonly updateName = () => {
    if (!this.isOwner) {
      GOD.fn.msg('仅群主可以更改群聊名称', 'warning');
      return;
    }
    const rename = async (group_name: string) => {
      const fields = { type: 'name', msg: group_name };
      if (!(await this.send('group_update_manager', fields, { group_name }))) return;
      this.show({ group_name });
      void this.getData();
    };
    Prompt.open((name: string) => void rename(name), {
      title: '修改群聊名称',
      placeholder: '请输入新的群聊名称',
      value: this.state.group?.group_name,
      minLength: 1,
      maxLength: 25,
    });
  };

  private readonly updateNickname = () => {
    const rename = async (group_my_name: string) => {
      const fields = { new_name: group_my_name };
      if (!(await this.send('group_set_name', fields, { group_my_name }))) return;
      this.show({ group_my_name });
      void this.getData();
    };
    Prompt.open((name: string) => void rename(name), {
      title: '修改群内昵称',
      placeholder: '请输入新的群内昵称',
      value: this.state.group?.group_my_name,
      minLength: 1,
      maxLength: 15,
    });
  };

  private readonly onGroupUpdateManager = (value: boolean, flag: Flag, types: Types) => {
    if (this.isOwner) this.turn('group_update_manager', value, flag, types);
    else GOD.fn.msg('仅群主可以设置该选项', 'warning');
  };

  private readonly onImSessionSet = (value: boolean, flag: Flag, types: Types) =>
    this.turn('im_session_set', value, flag, types);

  /** Turns the switch at once, and turns it back if the request fails. */
  private readonly turn = oneAtATime(
    async (action: ActionName, value: boolean, flag: Flag, [on, off]: Types) => {
      const change = { [flag]: value };
      this.show(change);
      const type = value ? on : off;
      if (await this.send(action, { type, msg: type }, change, false)) void this.getData();
      else this.show({ [flag]: !value });
    },
  );

  private readonly quitChat = () =>
    Confirm.open('确认解散群吗？', () =>
      this.leave('group_update_manager', { type: 'delete', msg: 'delete' }),
    );

  private readonly outChat = () =>
    Confirm.open('确认退出群聊吗？', () => this.leave('group_user_out', {}));

  private readonly leave = oneAtATime(async (action: ActionName, fields: Fields) => {
    const { group_number } = this;
    const hasArrived = () => hasLeft(group_number);
    const sent = { group_number, ...fields };
    const isDone = await sendOnce(action, sent, hasArrived, { refusal: 'warning' });
    // The server also refuses if the group no longer exists or the user is no longer a member.
    if (isDone || (await hasLeft(group_number))) this.props.navigation.navigate('Chat');
  });

  override render() {
    const { group } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="聊天信息" navigation={this.props.navigation} />
        {group ? this.renderGroup(group) : <FirstLoad load={this.getData} />}
      </View>
    );
  }

  private renderGroup({ group_name, group_bbs, group_my_name, persion_array, ...group }: Shown) {
    const { isGroupAddUser, isBanned, isNoTips, isTop } = group;
    const { navigation } = this.props;
    const { group_number, isOwner } = this;
    return (
      <PullScroll onRefresh={this.getData} contentContainerStyle={styles.blocks}>
        <View>
          <MemberGrid
            members={persion_array}
            canAdd={isOwner || isGroupAddUser}
            canRemove={isOwner}
            onMember={(user_id) => navigation.navigate('FriendInformation', { user_id })}
            onManage={(add) => navigation.navigate('ChatGroupUserManger', { group_number, add })}
            onMore={() => navigation.navigate('ChatGroupInfoUser', { group_number })}
          />
        </View>
        <View>
          <MenuRow label="群聊名称" value={group_name} onPress={this.updateName} />
          <MenuRow
            label="群二维码"
            value={<Icon name="icon-qrcode" size={18} color={tint.faint} />}
            onPress={() => navigation.navigate('ChatGroupInfoCode', { group_number })}
          />
          <MenuRow
            label="群公告"
            value={group_bbs ? '' : '未发布群公告'}
            text={group_bbs}
            onPress={() => navigation.navigate('ChatGroupInfoNoticeList', { group_number })}
          />
          {isOwner && (
            <ToggleRow
              label="允许群友邀请好友"
              value={isGroupAddUser}
              onChange={(value) =>
                this.onGroupUpdateManager(value, 'isGroupAddUser', [
                  'friends_add_yes',
                  'friends_add_no',
                ])
              }
            />
          )}
          <ToggleRow
            label="全部禁言"
            value={isBanned}
            disabled={!isOwner}
            onChange={(value) => this.onGroupUpdateManager(value, 'isBanned', ['stop', 'start'])}
          />
        </View>
        <MenuRow
          label="查找聊天记录"
          onPress={() => navigation.navigate('ChatMsgRecord', { group_number })}
        />
        <View>
          <ToggleRow
            label="消息免打扰"
            value={isNoTips}
            onChange={(value) => this.onImSessionSet(value, 'isNoTips', ['notips', 'yestips'])}
          />
          <ToggleRow
            label="置顶聊天"
            value={isTop}
            onChange={(value) => this.onImSessionSet(value, 'isTop', ['uptop', 'downtop'])}
          />
          <MenuRow label="设置群内昵称" value={group_my_name} onPress={this.updateNickname} />
        </View>
        {isOwner ? (
          <LeaveButton onPress={this.quitChat}>解散群聊</LeaveButton>
        ) : (
          <LeaveButton onPress={this.outChat}>退出群聊</LeaveButton>
        )}
      </PullScroll>
    );
  }
}

const LeaveButton = ({ children, onPress }: { children: ReactNode; onPress(): void }) => (
  <Touch onPress={onPress} isRow style={styles.leave}>
    <Text style={styles.leaveText}>{children}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  blocks: { gap: space.near, paddingBottom: 24 },
  leave: {
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tint.white,
  },
  leaveText: { fontSize: 16, color: tint.red },
});

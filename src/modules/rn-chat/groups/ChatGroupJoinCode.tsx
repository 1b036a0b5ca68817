// The page that a group's QR code opens: the user joins the group here, and opens its chat.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { MainButton } from '@/components/buttons/MainButton';

import { ChatRoomMode } from '../constants';
import { groupCardAnswer, type GroupCardRecord, groupNumberOf } from './group';
import { GroupCard, GroupCardPage } from './GroupCardPage';

const isMember = ({ is_jolin }: GroupCardRecord) => is_jolin === 0;

export default class ChatGroupJoinCode extends Component<ScreenProps> {
  static readonly SUBJECT = 'group_number';

  private readonly managerGroup = oneAtATime(async (card: GroupCardRecord) => {
    const { navigation, route } = this.props;
    const group_number = groupNumberOf(route);
    if (!isMember(card)) {
      const fields = { group_number, msg: GOD.userinfo.username, type: 'add' };
      const hasArrived = () =>
        recordShows('group_infomation_show', { group_number }, groupCardAnswer, (answer) =>
          answer.groupInfomationShowArray.some(isMember),
        );
      const options = { loading: '正在加入群聊', refusal: 'warning', showsSuccess: false } as const;
      if (!(await sendOnce('group_update_manager', fields, hasArrived, options))) return;
    }
    if (!navigation.isFocused()) return;
    navigation.replace('ChatRoom', {
      room_id: group_number,
      room_mode: ChatRoomMode.GroupChat,
      room_name: card.group_name,
    });
  });

  override render() {
    const { navigation, route } = this.props;
    const group_number = groupNumberOf(route);
    return (
      <GroupCardPage navigation={navigation} group_number={group_number}>
        {(card) => (
          <>
            <GroupCard
              picture={card.group_img}
              title={`${card.group_name}(${card.group_person})`}
            />
            <MainButton
              title={isMember(card) ? '进入群聊' : '加入群聊'}
              onPress={() => this.managerGroup(card)}
            />
          </>
        )}
      </GroupCardPage>
    );
  }
}

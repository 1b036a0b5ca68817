// The list of blocked users, who are blocked both in the chat and in the feed.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { isGone, isListed } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { SvgButton } from '@/components/buttons/SvgButton';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageUri } from '@/components/media/ImageUri';
import { Confirm } from '@/components/popup/Confirm';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';

import { openRowMenu } from '../rowMenu';
import { blackPage, friendId, type FriendRecord, signatureOf } from './friend';
import { PERSON_ROW, PersonRow } from './PersonRow';

const LIST = 'po_friends_black_list_po';
const REMOVE = '从黑名单移除';

export default class BlackList extends Component<ScreenProps> {
  private readonly list = createRef<PagedListHandle<FriendRecord>>();

  private readonly switchBlack = (user: FriendRecord) =>
    Confirm.open('确定将对方从黑名单移除吗？', {
      text: REMOVE,
      color: '#FF6049',
      onPress: () => void this.remove(user),
    });

  private readonly remove = oneAtATime(async ({ po_user_id }: FriendRecord) => {
    const fields = { shop_id: po_user_id, type: 0 };
    const isIt = (row: FriendRecord) => row.po_user_id === po_user_id;
    const hasArrived = () => isGone(isListed(LIST, {}, blackPage, isIt));
    if (await sendOnce('po_friends_black_po', fields, hasArrived)) this.list.current?.remove(isIt);
  });

  override render() {
    const { navigation } = this.props;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="黑名单" navigation={navigation} />
        <PagedList
          ref={this.list}
          reloadsOnReturn
          action={LIST}
          page={blackPage}
          identify={friendId}
          ItemLayout={PERSON_ROW}
          recycles
          hidesReason
          renderItem={({ item }) => (
            <PersonRow
              name={item.po_uname}
              picture={
                <ImageUri
                  source={{ uri: GOD.fn.thumb(item.po_user_ico, 100) }}
                  style={styles.portrait}
                  radius={5}
                />
              }
              sex={item.sex}
              text={signatureOf(item)}
              endsInButton
              end={
                <SvgButton
                  type={2}
                  width={48}
                  height={24}
                  color="#FF9500"
                  title="移除"
                  onPress={() => this.switchBlack(item)}
                />
              }
              onPress={() => navigation.navigate('OthersHome', { user_id: item.po_user_id })}
              onLongPress={(event) =>
                openRowMenu(event, {
                  title: REMOVE,
                  icon: 'icon-user-check3',
                  onPress: () => this.switchBlack(item),
                })
              }
            />
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.page },
  portrait: { width: 50, height: 50, backgroundColor: tint.panel },
});

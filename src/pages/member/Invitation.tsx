// Invites friends by an ID, a code or a link, or by a poster with all of them.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { PullScroll } from '@/components/screen/PullScroll';

import { InvitationShare, type PosterHandle } from './invite/InvitationShare';
import { InviteBackdrop } from './invite/InviteBackdrop';
import { InviteCard } from './invite/InviteCard';

interface State {
  link_url: string;
  /** The header shows its title once the banner, which has the same text, is scrolled away. */
  hasTitle: boolean;
}

export default class Invitation extends Component<ScreenProps, State> {
  static readonly SAFE_VIEW = '#ff6f25';

  override state: State = { link_url: '', hasTitle: false };
  private readonly inviteId = GOD.userinfo.username;
  private readonly poster = createRef<PosterHandle>();

  private readonly getData = async () => {
    const answer = await loadFor(this, 'view_friends_list', {}, { link_url: '' });
    if (answer) this.setState(answer);
  };

  private readonly onScroll = (offset: number) => {
    const hasTitle = Math.floor(offset) > GOD.APP_TOP_HEIGHT;
    if (hasTitle !== this.state.hasTitle) this.setState({ hasTitle });
  };

  private readonly share = oneAtATime(
    () => new Promise<void>((resolve) => this.poster.current?.onSave(resolve)),
  );

  override render() {
    const { navigation } = this.props;
    const { link_url, hasTitle } = this.state;
    const { inviteId } = this;
    const isReview = GOD.userinfo.is_check;
    return (
      <View style={styles.page}>
        <InviteBackdrop />
        <InvitationShare ref={this.poster} inviteId={inviteId} link={link_url} />
        <HeaderBar
          theme="transparent"
          leftBar={{ color: tint.white }}
          centerTitle={hasTitle ? '邀请奖励' : ''}
          centerTitleStyle={styles.white}
          rightTitle={isReview ? '' : '我的团队'}
          rightTitleStyle={styles.white}
          navigation={navigation}
          rightOnPress={isReview ? undefined : () => navigation.navigate('MyTeam')}
        />
        <PullScroll
          onRefresh={this.getData}
          onScroll={this.onScroll}
          contentContainerStyle={styles.content}
        >
          <InviteCard inviteId={inviteId} link={link_url}>
            <FirstLoad load={this.getData} />
          </InviteCard>
          <View style={styles.buttons}>
            <MainButton
              title="复制邀请链接"
              color={tint.white}
              textColor="#f4511e"
              disabled={link_url === ''}
              style={styles.button}
              onPress={() => GOD.fn.copy(link_url)}
            />
            <MainButton
              title="分享邀请海报"
              color="#ffca28"
              textColor="#7a3b00"
              disabled={link_url === ''}
              style={styles.button}
              onPress={this.share}
            />
          </View>
        </PullScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  white: { color: tint.white },
  content: { gap: space.edge, paddingTop: space.near, paddingBottom: 24 },
  buttons: { flexDirection: 'row', gap: space.apart, marginHorizontal: 20 },
  button: { flex: 1 },
});

// The user's written conversation with the service staff. New answers come with each reload; nothing polls.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { LoadMode, RefreshListModel } from '@/app/RefreshList';
import { type ScreenHooks, type ScreenProps, TAB_BAR } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { ask, readRecord } from '@/app/server/ask';
import { RefreshList } from '@/components/RefreshList';
import { KeyboardSpacer } from '@/components/screen/KeyboardSpacer';
import { keyboard } from '@/platform/keyboard/keyboard';
import { read } from '@/utils/shape';

import { Composer } from './service/Composer';
import { isPicture, Message, serviceMessage, type ServiceMessage } from './service/Message';

interface State {
  isSend: boolean;
}

const PAGE = 20;

export default class CustomerService extends Component<ScreenProps, State> implements ScreenHooks {
  /** Review accounts have this page as a tab, above the tab bar. */
  static get SAFE_VIEW() {
    return GOD.userinfo.is_check ? false : '#f7f7f7';
  }

  override state: State = { isSend: false };

  private readonly list = createRef<RefreshListModel<ServiceMessage>>();
  /** Set at once, other than the state that draws it: a second press comes before the next drawing. */
  private isSending = false;
  /** New rows are not at once where they will stand: the end is kept in sight until the user touches the list. */
  private isAtEnd = true;

  override componentDidMount() {
    void this.getListData(null);
  }

  onReturn = () => this.getListData(null);

  private contentHeight = 0;

  private readonly keepEnd = () => {
    if (!this.isAtEnd) return;
    this.list.current?.getRef()?.scrollToOffset({ offset: this.contentHeight, animated: true });
  };

  private readonly takeSize = (_width: number, height: number) => {
    this.contentHeight = height;
    this.keepEnd();
  };

  private readonly takeTouch = () => {
    this.isAtEnd = false;
    keyboard.dismiss();
  };

  private readonly getListData = async (mode: LoadMode) => {
    // Older rows come below: the place of reading stays.
    if (mode === false) this.isAtEnd = false;
    await this.list.current?.load(
      mode,
      PAGE,
      '@view_quetion_list',
      { address: GOD.userinfo.username, ...read(this.props.route.params, { number: '' }) },
      (answer) => readRecord(answer, { resultData: [serviceMessage] }).resultData,
    );
  };

  /** How often the user has sent this, as far as the conversation is loaded. */
  private countOf(sent: string) {
    const rows = this.list.current?.getList() ?? [];
    return rows.filter(({ type, content }) => type === 'a' && content.includes(sent)).length;
  }

  /** One message at a time. Tells whether it has been sent. */
  private readonly dialogue = async (quetion_content: string, quetion_type: 'txt' | 'img') => {
    if (this.isSending) return false;
    this.isSending = true;
    this.setState({ isSend: true });
    const count = this.countOf(quetion_content);
    const answer = await ask('quetion_add_new', {
      quetion_content,
      quetion_type,
      address: GOD.userinfo.username,
    });
    this.isAtEnd = true;
    await this.getListData(null);
    this.isSending = false;
    this.setState({ isSend: false });
    this.keepEnd();
    // When only the answer was lost, the conversation has the message.
    return answer !== null || this.countOf(quetion_content) > count;
  };

  private readonly showImage = (message: ServiceMessage) => {
    const pictures = (this.list.current?.getList() ?? []).filter(isPicture);
    ImageZoomViewer.show(
      pictures.map(({ content }) => content),
      pictures.indexOf(message),
      true,
    );
  };

  private readonly renderMessage = ({ item }: { item: ServiceMessage }) => (
    <Message message={item} onPicture={this.showImage} />
  );

  override render() {
    const isReview = GOD.userinfo.is_check;
    return (
      <View style={styles.page}>
        {isReview ? (
          <HeaderBar
            theme="#E14B4A"
            barFlex={[2, 0, 3]}
            leftBar={false}
            leftTitle="在线客服"
            leftTitleStyle={styles.reviewTitle}
          />
        ) : (
          <HeaderBar centerTitle="在线客服" navigation={this.props.navigation} />
        )}
        <View style={styles.page} onTouchStart={this.takeTouch}>
          <RefreshList<ServiceMessage>
            ref={this.list}
            ListEmptyComponent
            refreshFailureText={null}
            footerNoMoreDataComponent={<></>}
            onRefresh={() => this.getListData(true)}
            onLoader={() => this.getListData(false)}
            renderItem={this.renderMessage}
            onContentSizeChange={this.takeSize}
          />
        </View>
        <Composer isSending={this.state.isSend} hasPictures={!isReview} onSend={this.dialogue} />
        <KeyboardSpacer bottom={isReview ? TAB_BAR : 0} onChange={this.keepEnd} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  reviewTitle: { fontSize: 16, fontWeight: '600', color: tint.white },
});

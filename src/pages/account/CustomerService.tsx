// The user's written conversation with the service staff. New answers come with each reload; nothing polls.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { type ScreenHooks, type ScreenProps, TAB_BAR } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { areShown } from '@/components/media/uploadFiles';
import { findListed } from '@/app/server/lookUp';
import { sendNew } from '@/app/server/sendOnce';
import { type AnsweredLoad, PagedList, type PagedListHandle } from '@/components/RefreshList';
import { KeyboardSpacer } from '@/components/screen/KeyboardSpacer';
import { keyboard } from '@/platform/keyboard/keyboard';
import { read } from '@/utils/shape';

import { Composer } from './service/Composer';
import { conversationPage, isPicture, Message, type ServiceMessage } from './service/Message';

const LIST = 'view_quetion_list';

/** Messages have no number, and their times may be relative: only the count of equal ones shows a new one. */
const keysOf = (row: ServiceMessage, sent: string) => {
  const isSame = isPicture(row)
    ? areShown([sent], [row.content])
    : row.content.includes(sent.trim());
  return row.type === 'a' && isSame ? [sent] : [];
};

interface State {
  isSend: boolean;
}

export default class CustomerService extends Component<ScreenProps, State> implements ScreenHooks {
  /** Review accounts have this page as a tab, above the tab bar. */
  static get SAFE_VIEW() {
    return GOD.userinfo.is_check ? false : tint.panel;
  }

  override state: State = { isSend: false };

  private readonly fields = {
    address: GOD.userinfo.username,
    ...read(this.props.route.params, { number: '' }),
  };
  private readonly list = createRef<PagedListHandle<ServiceMessage>>();
  /** Set at once, other than the state that draws it: a second press comes before the next drawing. */
  private isSending = false;
  /** New rows are not at once where they will stand: the end is kept in sight until the user touches the list. */
  private isAtEnd = true;

  onReturn = () => this.reload();

  private contentHeight = 0;

  private readonly keepEnd = () => {
    if (!this.isAtEnd) return;
    this.list.current
      ?.model()
      ?.getRef()
      ?.scrollToOffset({ offset: this.contentHeight, animated: true });
  };

  private readonly takeSize = (_width: number, height: number) => {
    this.contentHeight = height;
    this.keepEnd();
  };

  /** Older rows come below: the place of reading stays. */
  private readonly takeAnswer = (_answer: unknown, { isFirstPage }: AnsweredLoad) => {
    if (!isFirstPage) this.isAtEnd = false;
  };

  private readonly takeTouch = () => {
    this.isAtEnd = false;
    keyboard.dismiss();
  };

  private readonly reload = () => this.list.current?.reload();

  private rows() {
    return this.list.current?.model()?.getList() ?? [];
  }

  /** One message at a time. Tells whether it has been sent. */
  private readonly dialogue = async (quetion_content: string, quetion_type: 'txt' | 'img') => {
    if (this.isSending) return false;
    this.isSending = true;
    this.setState({ isSend: true });
    const answer = await sendNew(
      'quetion_add_new',
      { quetion_content, quetion_type, address: GOD.userinfo.username },
      () => findListed(LIST, this.fields, conversationPage, (row) => keysOf(row, quetion_content)),
      { tellsSuccess: false },
    );
    this.isAtEnd = true;
    await this.reload();
    this.isSending = false;
    this.setState({ isSend: false });
    this.keepEnd();
    return answer !== null;
  };

  private readonly showImage = (message: ServiceMessage) => {
    const pictures = this.rows().filter(isPicture);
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
            theme={tint.red}
            barFlex={[2, 0, 3]}
            leftBar={false}
            leftTitle="在线客服"
            leftTitleStyle={styles.reviewTitle}
          />
        ) : (
          <HeaderBar centerTitle="在线客服" navigation={this.props.navigation} />
        )}
        <View style={styles.page} onTouchStart={this.takeTouch}>
          <PagedList
            ref={this.list}
            action={LIST}
            fields={this.fields}
            page={conversationPage}
            refusal={null}
            footerNoMoreDataComponent={<></>}
            onAnswer={this.takeAnswer}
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

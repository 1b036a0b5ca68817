// The user's written conversation with the service staff. New answers come with each reload; nothing polls.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { LoadMode, RefreshListModel } from '@/app/RefreshList';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { afterFirst } from '@/app/afterFirst';
import { ask, readRecord } from '@/app/server/ask';
import { RefreshList } from '@/components/RefreshList';
import { keyboard } from '@/platform/keyboard/keyboard';
import { KeyboardLift } from '@/platform/keyboard/KeyboardLift';
import { read } from '@/utils/shape';

import { Composer } from './service/Composer';
import { isPicture, Message, serviceMessage, type ServiceMessage } from './service/Message';

interface State {
  isSend: boolean;
}

const PAGE = 20;
const FIRST_SCROLL_DELAY = 500;
/** New rows are not at once where they will stand. */
const LAYOUT_TIME = 100;
const SPACE_ABOVE_KEYBOARD = 10;

export default class CustomerService extends Component<ScreenProps, State> implements ScreenHooks {
  /** Review accounts have this page as a tab, above the tab bar. */
  static get SAFE_VIEW() {
    return GOD.userinfo.is_check ? false : '#f7f7f7';
  }

  override state: State = { isSend: false };

  private readonly list = createRef<RefreshListModel<ServiceMessage>>();
  private isScrolledBefore = false;
  private scrollTimer: ReturnType<typeof setTimeout> | undefined;

  override componentDidMount() {
    void this.getListData(null);
  }

  override componentWillUnmount() {
    clearTimeout(this.scrollTimer);
  }

  onListenerFocus = afterFirst(() => this.getListData(null));

  private scrollToEnd(delay: number) {
    clearTimeout(this.scrollTimer);
    this.scrollTimer = setTimeout(
      () => this.list.current?.getRef()?.scrollToEnd({ animated: true }),
      delay,
    );
  }

  private readonly getListData = async (mode: LoadMode) => {
    const result = await this.list.current?.load(
      mode,
      PAGE,
      '@view_quetion_list',
      { address: GOD.userinfo.username, ...read(this.props.route.params, { number: '' }) },
      (answer) => readRecord(answer, { resultData: [serviceMessage] }).resultData,
    );
    if (!result?.success || this.isScrolledBefore) return;
    this.isScrolledBefore = true;
    this.scrollToEnd(FIRST_SCROLL_DELAY);
  };

  /** One message at a time. Tells whether it has been sent. */
  private readonly dialogue = async (quetion_content: string, quetion_type: 'txt' | 'img') => {
    if (this.state.isSend) return false;
    this.setState({ isSend: true });
    const answer = await ask('quetion_add_new', {
      quetion_content,
      quetion_type,
      address: GOD.userinfo.username,
    });
    this.setState({ isSend: false });
    if (answer) void this.getListData(null).then(() => this.scrollToEnd(LAYOUT_TIME));
    return answer !== null;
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
      <KeyboardLift extra={SPACE_ABOVE_KEYBOARD} style={styles.page}>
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
        <View style={styles.page} onTouchStart={keyboard.dismiss}>
          <RefreshList<ServiceMessage>
            ref={this.list}
            ListEmptyComponent
            refreshFailureText={null}
            footerNoMoreDataComponent={<></>}
            onRefresh={() => this.getListData(true)}
            onLoader={() => this.getListData(false)}
            renderItem={this.renderMessage}
          />
        </View>
        <Composer isSending={this.state.isSend} hasPictures={!isReview} onSend={this.dialogue} />
      </KeyboardLift>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  reviewTitle: { fontSize: 16, fontWeight: '600', color: tint.white },
});

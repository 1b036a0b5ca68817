// The user's written conversation with the service staff. New answers come with each reload; nothing polls.
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';

import { Http } from '@/app/Http';
import type { LoadMode, RefreshListModel } from '@/app/RefreshList';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { RefreshList } from '@/components/RefreshList';
import { keyboard } from '@/platform/keyboard';
import { KeyboardLift } from '@/platform/KeyboardLift';

import { tellRefusal } from './accountSummary';

interface ServiceMessage {
  /** a: the user's; b: the staff's; c: a notice. */
  type: string;
  time: string;
  /** The text, or the address of a picture. */
  content: string;
  quetion_type: string;
  ico?: string;
}

type Kind = 'txt' | 'img';

interface State {
  text: string;
  isSend: boolean;
}

const PAGE = 20;
const FIRST_SCROLL_DELAY = 500;
const SPACE_ABOVE_KEYBOARD = 10;

export default class CustomerService
  extends Component<ScreenProps<{ number: string }>, State>
  implements ScreenHooks
{
  /** Review accounts have this page as a tab, above the tab bar. */
  static get SAFE_VIEW() {
    return GOD.userinfo.is_check ? false : '#f7f7f7';
  }

  override state: State = { text: '', isSend: false };

  private readonly list = createRef<RefreshListModel<ServiceMessage>>();
  private isShownBefore = false;
  private isScrolledBefore = false;
  private scrollTimer: ReturnType<typeof setTimeout> | undefined;

  override componentDidMount() {
    void this.getListData(null);
  }

  override componentWillUnmount() {
    clearTimeout(this.scrollTimer);
  }

  onListenerFocus() {
    if (this.isShownBefore) void this.getListData(null);
    this.isShownBefore = true;
  }

  private readonly scrollToEnd = () => this.list.current?.getRef()?.scrollToEnd({ animated: true });

  private readonly getListData = async (mode: LoadMode) => {
    const result = await this.list.current?.load(
      mode,
      PAGE,
      '@view_quetion_list',
      { address: GOD.userinfo.username, number: this.props.route.params?.number ?? '' },
      'data.0.resultData',
    );
    GOD.fn.loading.hide();
    if (!result?.success || this.isScrolledBefore) return;
    this.isScrolledBefore = true;
    this.scrollTimer = setTimeout(this.scrollToEnd, FIRST_SCROLL_DELAY);
  };

  private readonly sendText = () => {
    const { text } = this.state;
    if (text) void this.dialogue(text, 'txt');
    else GOD.fn.msg('请输入内容');
  };

  private readonly openSelect = () =>
    RNImagePicker.upload((address) => void this.dialogue(address, 'img'));

  /** One message at a time; what was typed stays until it has been sent. */
  private async dialogue(quetion_content: string, quetion_type: Kind) {
    if (this.state.isSend) return;
    this.setState({ isSend: true });
    GOD.fn.loading.show();
    const { success, data } = await Http.post('@quetion_add_new', {
      quetion_content,
      quetion_type,
      address: GOD.userinfo.username,
    });
    this.setState({ isSend: false });
    if (!success) {
      GOD.fn.loading.hide();
      tellRefusal({ data });
      return;
    }
    if (quetion_type === 'txt') this.setState({ text: '' });
    await this.getListData(null);
    this.scrollToEnd();
  }

  private readonly showImage = (message: ServiceMessage) => {
    const pictures = (this.list.current?.getList() ?? []).filter(isPicture);
    ImageZoomViewer.show(
      pictures.map(({ content }) => content),
      pictures.indexOf(message),
      true,
    );
  };

  override render() {
    const { text, isSend } = this.state;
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
        <View style={styles.list} onTouchStart={keyboard.dismiss}>
          <RefreshList<ServiceMessage>
            ref={this.list}
            ListEmptyComponent
            refreshFailureText={null}
            onRefresh={() => this.getListData(true)}
            onLoader={() => this.getListData(false)}
            renderItem={({ item }) => <Message message={item} onPicture={this.showImage} />}
          />
        </View>
        <View style={styles.composer}>
          <TextInput
            multiline
            maxLength={300}
            placeholder="请简述您的问题"
            placeholderTextColor="#a8adb5"
            value={text}
            onChangeText={(typed) => this.setState({ text: typed })}
            style={styles.input}
          />
          {isReview ? (
            <View style={styles.gap} />
          ) : (
            <Pressable style={styles.picture} accessibilityLabel="图片" onPress={this.openSelect}>
              <Icon name="icon-df-picture" size={28} color="#b2b2b2" />
            </Pressable>
          )}
          <Pressable accessibilityRole="button" style={styles.send} onPress={this.sendText}>
            <Text style={styles.sendText}>{isSend ? '发送中' : '发送'}</Text>
          </Pressable>
        </View>
      </KeyboardLift>
    );
  }
}

const isPicture = ({ quetion_type }: ServiceMessage) => quetion_type === 'img';

function Message({
  message,
  onPicture,
}: {
  message: ServiceMessage;
  onPicture(message: ServiceMessage): void;
}) {
  const { type, time, content, ico } = message;
  if (!['a', 'b', 'c'].includes(type)) return null;
  const isOwn = type === 'a';
  return (
    <View style={styles.message}>
      <Text style={styles.time}>{time}</Text>
      {type === 'c' ? (
        <Text style={styles.notice}>{content}</Text>
      ) : (
        <View style={[styles.line, isOwn && styles.ownLine]}>
          {ico || !isOwn ? (
            <ImageUri source={{ uri: ico ?? '' }} style={styles.avatar} radius={17.5} />
          ) : (
            <View style={[styles.avatar, styles.logo]}>
              <Icon name="icon-diy-logo" size={20} />
            </View>
          )}
          {isPicture(message) ? (
            <ImageUri
              source={{ uri: content }}
              style={styles.photo}
              radius={8}
              onPress={() => onPicture(message)}
            />
          ) : (
            <View style={[styles.bubble, isOwn && styles.ownBubble]}>
              <Text selectable style={styles.text}>
                {content}
              </Text>
            </View>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  reviewTitle: { fontSize: 16, fontWeight: '600', color: '#fff' },
  list: { flex: 1 },
  message: { gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  time: { textAlign: 'center', fontSize: 11, color: '#a3a8b0' },
  notice: {
    alignSelf: 'center',
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 4,
    fontSize: 12,
    color: '#fff',
    backgroundColor: 'rgba(0,0,0,.3)',
  },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  ownLine: { flexDirection: 'row-reverse' },
  avatar: { width: 35, height: 35 },
  logo: {
    borderRadius: 17.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
  },
  photo: { width: 120, height: 120 },
  bubble: {
    maxWidth: GOD.WIN_WIDTH * 0.8 - 55,
    paddingHorizontal: 12,
    paddingVertical: 9,
    borderRadius: 8,
    backgroundColor: '#fff',
  },
  ownBubble: { backgroundColor: '#95ec69' },
  text: { fontSize: 15, lineHeight: 22, color: '#1f2329' },
  composer: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: 8,
    backgroundColor: '#f7f7f7',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#dcdcdc',
  },
  input: {
    flex: 1,
    minHeight: 38,
    maxHeight: 110,
    paddingHorizontal: 12,
    paddingVertical: 9,
    borderRadius: 8,
    fontSize: 16,
    backgroundColor: '#fff',
  },
  gap: { width: 10 },
  picture: { width: 44, height: 38, alignItems: 'center', justifyContent: 'center' },
  send: {
    height: 38,
    paddingHorizontal: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#07c160',
  },
  sendText: { fontSize: 15, color: '#fff' },
});

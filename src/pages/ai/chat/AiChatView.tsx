// The conversation with one assistant: its history, what is asked and answered during this visit, and the composer.
import { Component, createRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { GodContext } from '@/app/GodContext';
import { Http } from '@/app/server/Http';
import type { RefreshListModel } from '@/app/RefreshList';
import { ask } from '@/app/server/ask';
import { Confirm } from '@/components/popup/Confirm';
import { RefreshList } from '@/components/RefreshList';
import { KeyboardSpacer } from '@/components/screen/KeyboardSpacer';
import { AudioPlayer } from '@/components/voice/AudioPlayer';
import { SendStatus } from '@/components/voice/sendStatus';
import { dismissOnDrag } from '@/platform/keyboard/dismissOnDrag';
import { anyParams } from '@/utils/path';
import { debounceFn } from '@/utils/timing';

import { AIChatService, type AnswerEvent } from './AIChatService';
import { Composer, type ComposerHandle } from './Composer';
import { EmptyChat } from './EmptyChat';
import { LiveAnswer } from './LiveAnswer';
import {
  type AiMessage,
  conversationOf,
  type Exchange,
  keyOf,
  readHistory,
  type Speakers,
  spokenExchange,
  typedExchange,
} from './message';
import { ChatItemCenter } from './rows/ChatItemCenter';
import { ChatItemLeft } from './rows/ChatItemLeft';
import { ChatItemRight } from './rows/ChatItemRight';

/** How many questions are left. */
export interface AiQuota {
  ai_sum_have_show: string;
  ai_sum_have: string | number;
  ai_sum_end: string | number;
  /** 1: the membership is to be offered. */
  is_open_buy: string | number;
}

/** What the server tells of a conversation beside its rows. */
export interface AiChatProfile extends Speakers {
  speed: string | number;
  time: string;
  user_grade: string;
  user_grade_name: string;
}

interface HistoryAnswer extends AiChatProfile {
  /** Newest first. */
  resultData: AiMessage[];
}

interface Props {
  /** The assistant; without one the server takes the user's current one. */
  number?: string;
  /** The assistant's record. */
  data?: object;
  /** Height of what lies under the view. */
  bottom?: number;
  style?: StyleProp<ViewStyle>;
  /** Gets the data of each history answer. */
  success?(data: unknown): void;
  loadSum?(quota: AiQuota & AiChatProfile): void;
}

interface VisitExchange extends Pick<Exchange, 'answer'> {
  /** Missing when it was asked during an earlier visit: the history has it. */
  question?: Exchange['question'];
  live: LiveAnswer;
}

interface State {
  /** What was asked since the view has opened; the history does not have it yet. */
  visit: readonly VisitExchange[];
  placeholder: string;
  /** The user reads further up. */
  isAway: boolean;
}

const PAGE = 20;
const SCROLL_DELAY = 300;
const AT_END = 40;
/** What is read stays in its place while an answer grows below it. Browsers do so by themselves. */
const KEPT = { minIndexForVisible: 0 } as object;

export class AiChatView extends Component<Props, State> {
  override state: State = {
    visit: LiveAnswer.comingFrom(this.props.number ?? '').map((live) => ({
      answer: live.message,
      live,
    })),
    placeholder: '',
    isAway: false,
  };

  private readonly list = createRef<RefreshListModel<AiMessage>>();
  private readonly composer = createRef<ComposerHandle>();
  private info: AiQuota & AiChatProfile = {
    ai_sum_have_show: '',
    ai_sum_have: '',
    ai_sum_end: '',
    is_open_buy: 0,
    system_headimg: '',
    system_name: '',
    user_headimg: '',
    user_name: '',
    speed: 150,
    time: '',
    user_grade: '',
    user_grade_name: '',
  };
  private loads = 0;
  private subscriptions: (() => void)[] = [];

  override componentDidMount() {
    this.subscriptions = [
      GodContext.emitter.once('routeBlur', () => void AudioPlayer.stop()),
      AIChatService.emitter.on('onSendMessage', this.takeLateAnswer),
    ];
    void this.getListData();
  }

  override componentWillUnmount() {
    this.subscriptions.forEach((unsubscribe) => unsubscribe());
    this.scrollSoon.cancel();
    this.state.visit.forEach(({ live }) => live.leave());
    void AudioPlayer.stop();
  }

  private get number() {
    return this.props.number ?? '';
  }

  /** Loads the history from its newest rows on; true also drops what was asked during this visit. */
  readonly getListData = async (reset?: boolean) => {
    const list = this.list.current;
    if (!list) return;
    const { number } = this;
    const mode = reset === true ? true : null;
    const request = list.begin(mode, PAGE, { ai_number: number });
    const asked = this.state.visit.length;
    const load = ++this.loads;
    const { success, data } = await Http.post('@view_ai_list', request);
    GOD.fn.loading.hide();
    if (load !== this.loads) return;
    const { resultData, ...profile } = anyParams<Partial<HistoryAnswer>>(data, 'data.0', {});
    if (success) {
      this.info = { ...this.info, ...profile };
      this.props.success?.(data.data);
      if (reset === true) this.dropVisit(asked);
    }
    list.end(data, mode, readHistory(resultData, conversationOf(number)));
    this.scrollSoon();
  };

  /** Clears the history on the server. */
  readonly onClean = async () => {
    const options = { tellsSuccess: true };
    if (!(await ask('ai_add_clear', { ai_number: this.number }, {}, options))) return;
    await this.startOver();
  };

  /** Shows nothing of the conversation so far, whether the history can be loaded or not. */
  readonly startOver = async () => {
    this.dropVisit();
    this.list.current?.update([]);
    await this.getListData();
  };

  /** Forgets the oldest exchanges of this visit, or all of them. */
  private dropVisit(count = this.state.visit.length) {
    this.state.visit.slice(0, count).forEach(({ live }) => live.drop());
    if (count) this.setState(({ visit }) => ({ visit: visit.slice(count) }));
  }

  /** An answer that has lost its row to a reload comes back with the history. */
  private readonly takeLateAnswer = ({ item, status }: AnswerEvent) => {
    if (status === SendStatus.PROCESS || item.assistant !== this.number) return;
    if (!this.state.visit.length) void this.getListData();
  };

  private readonly scrollToNewest = () =>
    this.list.current?.getRef()?.scrollToOffset({ offset: 0, animated: false });

  private readonly scrollSoon = debounceFn(this.scrollToNewest, { wait: SCROLL_DELAY });

  private readonly followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isAway = nativeEvent.contentOffset.y > AT_END;
    if (isAway !== this.state.isAway) this.setState({ isAway });
  };

  private readonly ask = (text: string) => {
    if (!text) {
      GOD.fn.msg('请输入您要查询的内容', '', 'center');
      return;
    }
    this.composer.current?.clear();
    this.add(typedExchange(text, this.number, this.info));
    void this.loadQuota();
  };

  private readonly askByVoice = (file: string, seconds: number) => {
    if (!GOD.fn.isLogin()) return;
    this.composer.current?.clear();
    if (file) this.add(spokenExchange(file, seconds, this.number, this.info));
  };

  private add(exchange: Exchange) {
    // It hears of its answer from the first event on.
    const live = new LiveAnswer(exchange.answer);
    AIChatService.sendMessage(exchange.answer);
    this.setState(({ visit }) => ({ visit: [...visit, { ...exchange, live }] }));
    this.scrollSoon();
  }

  private async loadQuota() {
    const { success, data } = await Http.post('@ai_have_sum');
    if (!success) return;
    const { tips: _tips, ...info }: AiQuota & AiChatProfile & { tips?: string } = {
      ...this.info,
      ...anyParams(data, 'data.0', {}),
    };
    this.info = info;
    this.props.loadSum?.(info);
    this.setState({ placeholder: info.ai_sum_have_show });
  }

  private readonly confirmDelete = (message: AiMessage) => {
    Confirm.open('确定删除该条记录吗？', () => {
      void this.delete(message);
    });
  };

  private async delete(message: AiMessage) {
    const id = keyOf(message);
    if (!(await ask('ai_back_delete', { id }, {}, { tellsSuccess: true }))) return;
    const list = this.list.current;
    const row = list?.getList().find((one) => String(one.id) === id || one.msgId === id);
    if (row) row.remove = true;
    list?.refreshDom('delete');
    this.setState(({ visit }) => ({
      visit: visit.map((one) =>
        one.answer.msgId === id ? { ...one, answer: { ...one.answer, remove: true } } : one,
      ),
    }));
  }

  private readonly drawRow = ({ item }: { item: AiMessage }) => this.row(item);

  private row(message: AiMessage, live?: LiveAnswer) {
    if (message.remove) return null;
    if (message.role === 'a') return <ChatItemRight message={message} />;
    if (message.role === 'c') return <ChatItemCenter message={message} />;
    if (message.role !== 'b') return null;
    return <ChatItemLeft message={message} live={live} onDelete={this.confirmDelete} />;
  }

  override render() {
    const { bottom = 0, style } = this.props;
    const { visit, placeholder, isAway } = this.state;
    return (
      <View style={[styles.view, style]}>
        <RefreshList<AiMessage>
          ref={this.list}
          inverted
          // Each further row costs time with every letter that streams in.
          initialNumToRender={8}
          windowSize={5}
          renderItem={this.drawRow}
          identify={keyOf}
          // Upside down, the header stands below all rows.
          ListHeaderComponent={
            <View>
              {visit.map(({ question, answer, live }) => (
                <View key={answer.msgId}>
                  {question && this.row(question)}
                  {this.row(answer, live)}
                </View>
              ))}
            </View>
          }
          ListEmptyComponent={visit.length ? null : <EmptyChat />}
          refreshFailureText={null}
          contentContainerStyle={styles.rows}
          {...dismissOnDrag}
          onScroll={this.followScroll}
          scrollEventThrottle={100}
          maintainVisibleContentPosition={isAway ? KEPT : undefined}
        />
        <Composer
          ref={this.composer}
          placeholder={placeholder}
          bottom={bottom}
          onSend={this.ask}
          onSpeak={this.askByVoice}
          onResize={this.scrollToNewest}
        />
        <KeyboardSpacer bottom={bottom} onChange={this.scrollToNewest} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: tint.panel },
  // A short conversation begins at the top.
  rows: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: space.near },
});

// The conversation with one assistant: its history, what is asked and answered during this visit, and the composer.
import { Component, createRef, type ReactNode } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import type { RefreshListModel } from '@/components/RefreshList/RefreshListModel';
import { ask, readRecord, SILENT } from '@/app/server/ask';
import { Confirm } from '@/components/popup/Confirm';
import { RefreshList } from '@/components/RefreshList';
import { KeyboardSpacer } from '@/components/screen/KeyboardSpacer';
import { AudioPlayer } from '@/components/voice/AudioPlayer';
import { dismissOnDrag } from '@/platform/keyboard/dismissOnDrag';
import { read, type Told } from '@/utils/shape';
import { debounceFn } from '@/utils/timing';

import { type AiHuman, personaOf, type Speakers, speakers, withPersona } from '../personas';
import { AIChatService } from './AIChatService';
import { beforeHistory, type ChatRow, identify, speakerOf } from './chatRows';
import { Composer, type ComposerHandle } from './Composer';
import { EmptyChat } from './EmptyChat';
import { LiveAnswer } from './LiveAnswer';
import {
  type AiMessage,
  type Exchange,
  fromHistory,
  historyRow,
  keyOf,
  spokenExchange,
  typedExchange,
} from './message';
import { ChatItemCenter } from './rows/ChatItemCenter';
import { ChatItemLeft } from './rows/ChatItemLeft';
import { ChatItemRight } from './rows/ChatItemRight';

/** How many questions are left. */
export const aiQuota = {
  /** The same in words. */
  ai_sum_have_show: '',
  /** 1: the membership is to be offered. */
  is_open_buy: 0,
} as const;

export type AiQuota = Told<typeof aiQuota>;

export const historyAnswer = { ...speakers, resultData: [historyRow] } as const;

interface Props {
  /** The assistant; without one the server takes the user's current one. */
  number?: string;
  /** Height of what lies under the view. */
  bottom?: number;
  style?: StyleProp<ViewStyle>;
  /** Stands above the conversation and tells with whom it is. */
  header?(speakers: Speakers): ReactNode;
  /** The history has come. */
  success?(): void;
  loadSum?(quota: AiQuota): void;
}

interface State {
  speakers: Speakers;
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
  override state: State = { speakers: read({}, speakers), placeholder: '', isAway: false };

  private readonly list = createRef<RefreshListModel<ChatRow>>();
  private readonly composer = createRef<ComposerHandle>();

  override componentDidMount() {
    void this.getListData();
  }

  override componentWillUnmount() {
    this.scrollSoon.cancel();
    void AudioPlayer.stop();
  }

  /** For the screen around it: the user goes elsewhere. */
  turnAway() {
    this.leaveRows();
    void AudioPlayer.stop();
  }

  /** For the screen around it: the user is here again, and what could not be loaded may come now. */
  loadMissing() {
    if (!this.list.current?.getList().length) void this.getListData();
  }

  private get number() {
    return this.props.number ?? '';
  }

  readonly reload = async () => {
    const wait = GOD.fn.loading.waitForPage();
    await this.getListData();
    wait.end();
  };

  /** Loads the history. What is still to come of this visit stays, and so does what is asked meanwhile. */
  private readonly getListData = async () => {
    const list = this.list.current;
    if (!list) return;
    this.leaveRows();
    const shown = this.liveRows();
    const untold = LiveAnswer.allUntold();
    const fields = { ai_number: this.number };
    const result = await list.load(null, PAGE, '@view_ai_list', fields, (answer) => {
      const { resultData, ...told } = readRecord(answer, historyAnswer);
      this.setState({ speakers: told });
      const asked = this.liveRows().filter((live) => !shown.includes(live));
      const own = [...asked, ...untold.filter((live) => this.isWith(live, told))];
      own.forEach((live) => {
        live.assistant = this.assistantOf(told);
      });
      return beforeHistory(own, resultData.map(fromHistory));
    });
    if (!result) return;
    if (result.success) this.props.success?.();
    else if (list.getList().length) GOD.fn.toast('lang.system.list_fail');
    this.scrollSoon();
  };

  /** Clears the history on the server. */
  readonly onClean = async () => {
    if (!this.number && !(await this.isStillCurrent())) return;
    const options = { tellsSuccess: true, unanswered: this.getListData };
    if (!(await ask('ai_add_clear', { ai_number: this.number }, {}, options))) return;
    const growing = LiveAnswer.allUntold().filter((live) => this.isWith(live));
    growing.forEach((live) => live.stop());
    await this.startOver();
  };

  /**
   * Without a number the server clears whatever conversation is the current one. Another phone may have changed it, or a
   * choice whose answer was lost: then it is shown first.
   */
  private async isStillCurrent() {
    const fields = { nowpage: 1, pagesize: 1, ai_number: '' };
    const told = await ask('view_ai_list', fields, speakers);
    if (!told) return false;
    if (this.assistantOf(told) === this.assistantOf()) return true;
    GOD.fn.msg('请确认当前助理，再清空记录', 'warning');
    this.turnTo(personaOf(told));
    return false;
  }

  /** Another assistant answers from now on. When nobody knows who, the history tells. */
  turnTo(persona?: AiHuman) {
    this.setState((before) => ({ speakers: withPersona(before.speakers, persona) }));
    void this.startOver();
  }

  /** Shows nothing of the conversation so far, whether the history can be loaded or not. */
  private readonly startOver = async () => {
    this.leaveRows();
    this.list.current?.reset();
    this.list.current?.refreshDom('startOver');
    await this.getListData();
  };

  /** With whom the conversation is; "" until the server has told who the current assistant is. */
  private assistantOf(told = this.state.speakers) {
    return this.number || personaOf(told).ai_user_id;
  }

  /** Whoever was asked as the current assistant may be known by now. */
  private isWith({ assistant }: LiveAnswer, told?: Speakers) {
    return [this.number, this.assistantOf(told)].includes(assistant);
  }

  private liveRows() {
    return this.list.current?.getList().filter((row) => row instanceof LiveAnswer) ?? [];
  }

  private leaveRows() {
    this.liveRows().forEach((live) => live.leave());
  }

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
    this.add(typedExchange(text, this.number));
    void this.loadQuota();
  };

  private readonly askByVoice = (file: string, seconds: number) => {
    if (!GOD.fn.isLogin()) return;
    this.composer.current?.clear();
    if (file) this.add(spokenExchange(file, seconds, this.number));
  };

  private add(exchange: Exchange) {
    // It hears of its answer from the first event on.
    const live = new LiveAnswer(exchange, this.assistantOf());
    AIChatService.sendMessage(live.message);
    this.list.current?.push([live, live.question]);
    this.scrollSoon();
  }

  private async loadQuota() {
    const quota = await ask('ai_have_sum', {}, aiQuota, { ...SILENT, owner: this });
    if (!quota) return;
    this.props.loadSum?.(quota);
    this.setState({ placeholder: quota.ai_sum_have_show });
  }

  private readonly confirmDelete = (message: AiMessage) => {
    Confirm.open('确定删除该条记录吗？', () => {
      void this.delete(message);
    });
  };

  private async delete(message: AiMessage) {
    const options = { tellsSuccess: true, unanswered: this.getListData };
    if (!(await ask('ai_back_delete', { id: keyOf(message) }, {}, options))) return;
    const isDeleted = (row: ChatRow) => identify(row) === identify(message);
    this.liveRows().find(isDeleted)?.forget();
    const list = this.list.current;
    list?.update(list.getList().filter((row) => !isDeleted(row)));
  }

  private readonly renderRow = ({ item }: { item: ChatRow }) => {
    const [message, live] = item instanceof LiveAnswer ? [item.message, item] : [item];
    const speaker = speakerOf(message, this.state.speakers);
    switch (message.role) {
      case 'a':
        return <ChatItemRight message={message} {...speaker} />;
      case 'b':
        return (
          <ChatItemLeft message={message} live={live} {...speaker} onDelete={this.confirmDelete} />
        );
      case 'c':
        return <ChatItemCenter message={message} />;
      default:
        return null;
    }
  };

  override render() {
    const { bottom = 0, style, header } = this.props;
    const { speakers: told, placeholder, isAway } = this.state;
    return (
      <View style={[styles.view, style]}>
        {header?.(told)}
        <RefreshList<ChatRow>
          ref={this.list}
          inverted
          // Each further row costs time with every letter that streams in.
          initialNumToRender={8}
          windowSize={5}
          renderItem={this.renderRow}
          identify={identify}
          extraData={told}
          ListEmptyComponent={<EmptyChat />}
          // For its offer to try again: a conversation is not pulled.
          onRefresh={this.startOver}
          refreshControl={undefined}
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

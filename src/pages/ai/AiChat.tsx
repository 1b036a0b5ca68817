// The chat with an assistant from the catalogue.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { read } from '@/utils/shape';

import { AiChatView } from './chat/AiChatView';
import { HistoryMenu } from './chat/HistoryMenu';
import { aiAssistant } from './creation/assistants';

export default class AiChat extends Component<ScreenProps> implements ScreenHooks {
  static readonly SUBJECT = 'number';
  static readonly SAFE_VIEW = tint.panel;

  private readonly chat = createRef<AiChatView>();

  onReturn() {
    this.chat.current?.loadMissing();
  }

  onListenerBlur() {
    this.chat.current?.leave();
  }

  override render() {
    const { navigation, route } = this.props;
    const { number, data } = read(route.params, { number: '', data: aiAssistant });
    return (
      <View style={styles.page}>
        <HeaderBar
          theme={tint.white}
          navigation={navigation}
          centerTitle={data.nickname}
          rightBar={
            <HistoryMenu
              onReload={() => void this.chat.current?.reload()}
              onClear={() => void this.chat.current?.onClean()}
            />
          }
        />
        <AiChatView ref={this.chat} number={number} success={() => GOD.im.chatGetMsg()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

// A typed or recorded question of the user.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { keyboard } from '@/platform/keyboard/keyboard';

import { type AiMessage, TXT } from '../message';
import { Portrait } from './Portrait';
import { RNChatItemContent } from './RNChatItemContent';
import { RowButton } from './RowButton';
import { rowStyles } from './rowStyles';

interface Props {
  message: AiMessage;
  /** Name and picture of the user. */
  name: string;
  face: string;
}

export const ChatItemRight = memo(function ChatItemRight({ message, name, face }: Props) {
  const { time, type, content } = message;
  const isLogin = GOD.fn.isLogin(false);
  return (
    <View style={[rowStyles.row, styles.row]} onTouchStart={keyboard.dismiss}>
      <View style={[rowStyles.heading, styles.wide]}>
        {Boolean(time) && isLogin && <Text style={rowStyles.time}>{time}</Text>}
        <Text numberOfLines={1} style={rowStyles.name}>
          {name}
        </Text>
        {isLogin && <Portrait address={face} logoSize={20} />}
      </View>
      <View style={[styles.line, styles.wide]}>
        {type === TXT && (
          <RowButton
            name="icon-df-copy3"
            size={14}
            label="复制"
            onPress={() => GOD.fn.copy(content)}
          />
        )}
        <RNChatItemContent message={message} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'flex-end' },
  // Without this, a long text in a right-aligned row would be wider than the screen.
  wide: { maxWidth: '100%' },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 2, paddingLeft: 32 },
});

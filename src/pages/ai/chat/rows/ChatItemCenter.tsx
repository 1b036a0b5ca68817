// A notice between the messages.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { keyboard } from '@/platform/keyboard/keyboard';

import type { AiMessage } from '../message';
import { rowStyles } from './rowStyles';

export const ChatItemCenter = memo(function ChatItemCenter({ message }: { message: AiMessage }) {
  return (
    <View style={[rowStyles.row, styles.row]} onTouchStart={keyboard.dismiss}>
      <Text style={rowStyles.time}>{message.time}</Text>
      <View style={styles.notice}>
        <Text style={styles.text}>{message.content}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'center' },
  notice: {
    maxWidth: '85%',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 12,
    backgroundColor: tint.blank,
  },
  text: { fontSize: 12, lineHeight: 18, color: '#6b717a', textAlign: 'center' },
});

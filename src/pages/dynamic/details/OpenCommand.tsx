// The bar above the keyboard for writing a comment.
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { GrowingField } from '@/components/fields/GrowingField';
import { Touch } from '@/components/Touch';
import { keepFocus } from '@/platform/keyboard/keepFocus';

import { nameTint } from '../nameTint';

interface Props {
  value?: string;
  /** The comment answers another comment, written by `nickname`. */
  isBack: boolean;
  nickname: string;
  onChangeText(text: string): void;
  onSend(text: string): void;
}

const LONGEST = 200;
const HEIGHTS = [40, 222] as const;

export function OpenCommand({ value = '', isBack, nickname, onChangeText, onSend }: Props) {
  const [text, setText] = useState(value);
  return (
    <View style={[styles.bar, { paddingBottom: GOD.SAFE_INSETS.bottom + space.near }]}>
      {isBack && (
        <Text numberOfLines={1} style={styles.title}>
          正在回复：<Text style={styles.name}>{nickname}</Text>
        </Text>
      )}
      <View style={styles.row}>
        <View style={styles.field}>
          <GrowingField
            autoFocus
            heights={HEIGHTS}
            label="评论内容"
            placeholder="善语结善缘，恶言伤人心"
            defaultValue={value}
            maxLength={LONGEST}
            onChangeText={(typed) => {
              setText(String(typed));
              onChangeText(String(typed));
            }}
          />
        </View>
        <Touch
          style={[styles.send, text !== '' && styles.ready]}
          {...keepFocus}
          onPress={() => onSend(text)}
        >
          <Text style={[styles.sendText, text !== '' && styles.readyText]}>发送</Text>
        </Touch>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: space.near, padding: space.apart, backgroundColor: tint.panel },
  title: { fontSize: 14, color: tint.soft },
  name: { color: nameTint },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.near },
  field: { flex: 1, borderRadius: 6, overflow: 'hidden', backgroundColor: tint.white },
  send: {
    width: 60,
    height: HEIGHTS[0],
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#c6c6c6',
    borderRadius: 6,
  },
  ready: { borderColor: tint.green, backgroundColor: tint.green },
  sendText: { fontSize: 15, color: '#c6c6c6' },
  readyText: { color: tint.white },
});

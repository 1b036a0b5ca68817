// The row below the conversation: the text that is being written, and the ways to send.
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { RNImagePicker } from '@/components/media/RNImagePicker';

interface Props {
  isSending: boolean;
  hasPictures: boolean;
  /** Answers whether the message has been sent. */
  onSend(content: string, type: 'txt' | 'img'): Promise<boolean>;
}

export function Composer({ isSending, hasPictures, onSend }: Props) {
  const [text, setText] = useState('');
  /** Stored, but refused: the next press sends it again, unless something is typed. */
  const refusedPicture = useRef('');

  const sendPicture = async (address: string) => {
    refusedPicture.current = (await onSend(address, 'img')) ? '' : address;
  };
  const send = async () => {
    if (text) {
      if (await onSend(text, 'txt')) setText((current) => (current === text ? '' : current));
    } else if (refusedPicture.current) await sendPicture(refusedPicture.current);
    else GOD.fn.msg('请输入内容');
  };
  const type = (typed: string) => {
    refusedPicture.current = '';
    setText(typed);
  };

  return (
    <View style={styles.composer}>
      <TextInput
        multiline
        numberOfLines={1}
        maxLength={300}
        placeholder="请简述您的问题"
        placeholderTextColor={tint.faint}
        value={text}
        onChangeText={type}
        style={styles.input}
      />
      {hasPictures ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="发送图片"
          style={({ pressed }) => [styles.picture, pressed && styles.pressed]}
          onPress={() => RNImagePicker.upload((address) => void sendPicture(address))}
        >
          <Icon name="icon-df-picture" size={28} color="#b2b2b2" />
        </Pressable>
      ) : (
        <View style={styles.gap} />
      )}
      <Pressable
        accessibilityRole="button"
        style={({ pressed }) => [styles.send, pressed && styles.pressed]}
        onPress={send}
      >
        <Text style={styles.sendText}>{isSending ? '发送中' : '发送'}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  composer: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    padding: space.near,
    backgroundColor: '#f7f7f7',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#dcdcdc',
  },
  input: {
    flex: 1,
    minHeight: 38,
    maxHeight: 110,
    paddingHorizontal: space.apart,
    paddingVertical: 9,
    borderRadius: 8,
    // Browsers frame the focused field.
    outlineStyle: 'solid',
    outlineWidth: 0,
    fontSize: 16,
    lineHeight: 20,
    color: tint.ink,
    backgroundColor: tint.white,
    // Phones grow a field with its text; a browser has to be told.
    fieldSizing: 'content',
  } as TextStyle,
  gap: { width: 10 },
  picture: { width: 44, height: 38, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.8 },
  send: {
    height: 38,
    paddingHorizontal: space.edge,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tint.green,
  },
  sendText: { fontSize: 15, color: tint.white },
});

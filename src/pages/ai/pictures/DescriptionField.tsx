// The field for the description of a picture. The user cannot type more than the limit. Inserted phrases may exceed it,
// but only the text up to the limit is sent.
import { type Ref, useImperativeHandle, useReducer, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Input, type InputHandle } from '@/components/fields/Input';
import { Touch } from '@/components/Touch';

export interface DescriptionHandle {
  /** Returns the text to send. */
  get(): string;
  /** Replaces the text in the field. */
  put(text: string): void;
}

const MOST = 75;
const HINT =
  '请输入描述画面内容，描述的形式：[主语]，[细节设定]，[修饰语或艺术家]。例如：白狐，梦幻修饰，手绘头像，厚涂...';

export function DescriptionField({ ref }: { ref: Ref<DescriptionHandle> }) {
  const input = useRef<InputHandle>(null);
  const description = useRef('');
  const [typingLimit, setTypingLimit] = useState(MOST);
  const [, redraw] = useReducer((count: number) => count + 1, 0);

  const put = (text: string) => input.current?.setValue(text);
  useImperativeHandle(ref, () => ({ get: () => description.current, put }));
  return (
    <View style={styles.card}>
      <Input
        ref={input}
        placeholder={HINT}
        // Some phones cut off a text that is longer than this limit.
        maxLength={typingLimit}
        inputProps={{ multiline: true }}
        inputStyle={styles.input}
        getValue={(text) => {
          description.current = text.slice(0, MOST);
          setTypingLimit(Math.max(MOST, text.length));
        }}
        throttle={redraw}
      />
      <View style={styles.foot}>
        <Touch hitSlop={10} onPress={() => put('')}>
          <Text style={styles.clear}>清空文本</Text>
        </Touch>
        <Text style={styles.count}>
          {description.current.length}/{MOST}个字
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.apart, borderRadius: 10, backgroundColor: tint.white },
  input: { height: 100, fontSize: 15, lineHeight: 22 },
  foot: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: space.near },
  clear: { fontSize: 13, color: '#3f6fb5' },
  count: { fontSize: 13, color: tint.faint },
});

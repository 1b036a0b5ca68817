// The field for the words that are to become a picture. Phrases put into it may run over the limit, typing may not;
// what counts is the beginning.
import { type Ref, useImperativeHandle, useReducer, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Input, type InputHandle } from '@/components/fields/Input';
import { Touch } from '@/components/Touch';

export interface DescriptionHandle {
  /** What will be sent. */
  get(): string;
  /** Takes the place of all that stands in the field. */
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
        // A limit below the text's own length would cut the text on some phones.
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

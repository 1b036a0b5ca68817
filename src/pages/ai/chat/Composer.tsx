// The input bar, in which the user types or records a question.
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import { FIELD_HEIGHT, GrowingField } from '@/components/fields/GrowingField';
import type { InputHandle } from '@/components/fields/Input';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { VoiceButton } from '@/components/voice/VoiceButton';
import { keyboard } from '@/platform/keyboard/keyboard';

export interface ComposerHandle {
  clear(): void;
}

interface Props {
  ref?: Ref<ComposerHandle>;
  placeholder: string;
  bottom: number;
  onSend(text: string): void;
  onSpeak(file: string, seconds: number): void;
  /** Called when the height of the field changes. */
  onResize(): void;
}

/** In ms. A tap on "send" this soon after the last one is the second tap of a double tap. */
const DOUBLE_TAP = 400;

export function Composer({ ref, placeholder, bottom, onSend, onSpeak, onResize }: Props) {
  const [isSpeaking, setSpeaking] = useState(false);
  const field = useRef<InputHandle>(null);
  const text = useRef('');
  const sentAt = useRef(0);
  useImperativeHandle(ref, () => ({ clear: () => field.current?.setValue('') }));

  const switchKind = () => {
    if (!GOD.fn.isLogin()) return;
    setSpeaking(!isSpeaking);
    if (isSpeaking) field.current?.focus();
    else keyboard.dismiss();
  };

  const send = () => {
    if (text.current) sentAt.current = Date.now();
    else if (Date.now() - sentAt.current < DOUBLE_TAP) return;
    onSend(text.current);
  };

  return (
    <View style={styles.bar}>
      {!GOD.userinfo.is_check && (
        <Touch
          accessibilityLabel={isSpeaking ? '键盘输入' : '语音输入'}
          style={styles.button}
          onPress={switchKind}
        >
          <Icon name={isSpeaking ? 'icon-keys3' : 'icon-audio'} size={26} color={tint.soft} />
        </Touch>
      )}
      <View style={[styles.box, isSpeaking && styles.spoken]} onLayout={onResize}>
        <GrowingField
          ref={field}
          label="输入问题"
          placeholder={placeholder}
          getValue={(value) => {
            text.current = value.replace(/\r?\n/, '');
          }}
        />
        {isSpeaking && (
          <VoiceButton
            bottom={bottom}
            style={styles.hold}
            textStyle={styles.holdText}
            onSend={onSpeak}
          />
        )}
      </View>
      <Touch accessibilityLabel="发送" style={styles.button} onPress={send}>
        <Icon name="icon-send" size={26} color={GOD.Theme.theme} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: space.tight,
    paddingHorizontal: space.near,
    paddingTop: space.near,
    paddingBottom: 10,
    backgroundColor: tint.panel,
  },
  button: { width: 40, height: FIELD_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  box: {
    flex: 1,
    minHeight: FIELD_HEIGHT,
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  spoken: { height: FIELD_HEIGHT },
  hold: { ...StyleSheet.absoluteFill, borderRadius: 22 },
  holdText: { fontSize: 16, fontWeight: '600', color: tint.ink },
});

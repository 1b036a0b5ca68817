// The bar that records while it is held: sliding up and letting go cancels, letting go on it sends.
import { useEffect, useRef, useState } from 'react';
import {
  PanResponder,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { tint } from '@/app/look';
import { dragStyle } from '@/platform/touch/dragStyle';
import { overlay, type OverlayView } from '@/platform/overlay/layers';

import { VoicePanel } from './VoicePanel';
import { VoicePress, type VoicePressState } from './VoicePress';

export interface VoiceButtonProps {
  /** Gets the file and its length in seconds. */
  onSend?: (file: string, seconds: number) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  height?: number;
  /** Longest recording in seconds. */
  max?: number;
  /** Space below the bar. */
  bottom?: number;
  /** How far up from the window's lower edge letting go still sends. */
  maxHeight?: number;
}

const SHADE = 0.6;

export function VoiceButton(props: VoiceButtonProps) {
  const { style, textStyle, height = 45 } = props;
  const [state, setState] = useState<VoicePressState | null>(null);
  const bar = useRef<View>(null);
  const latest = useRef(props);
  latest.current = props;
  const [hold] = useState(() => createHold(bar, latest, setState));
  useEffect(() => hold.drop, [hold]);

  const hint = state?.isCancelling ? '松开取消' : '松开发送';
  return (
    <View
      ref={bar}
      collapsable={false}
      accessibilityRole="button"
      style={[dragStyle, styles.bar, { height }, style]}
      {...hold.handlers}
    >
      <Text style={[styles.text, textStyle]}>{state?.isRecording ? hint : '按住说话'}</Text>
    </View>
  );
}

/** Follows the finger through one press after the other. */
function createHold(
  bar: React.RefObject<View | null>,
  latest: React.RefObject<VoiceButtonProps>,
  setState: (state: VoicePressState) => void,
) {
  let press: VoicePress | null = null;
  let panel: OverlayView | null = null;
  let top = 0;

  const show = (state: VoicePressState) => {
    setState(state);
    if (!state.isRecording) {
      // At once, so that the next press reaches the bar.
      panel?.close(false);
      panel = null;
      return;
    }
    const content = <VoicePanel {...state} height={latest.current.maxHeight} />;
    if (panel) panel.update({ content });
    else {
      panel = overlay.show({
        kind: 'view',
        level: 'message',
        backdropOpacity: SHADE,
        onCloseRequest: drop,
        content,
      });
    }
  };
  const drop = () => void press?.drop();

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant() {
      const { max = 60, onSend } = latest.current;
      bar.current?.measureInWindow((_x, y) => (top = y));
      drop();
      press = new VoicePress({ max, onSend, onChange: show });
      void press.start();
    },
    onPanResponderMove(_event, { moveY }) {
      const { maxHeight = 200, height = 45, bottom = 0 } = latest.current;
      press?.move(Math.abs(moveY - top) > maxHeight - height - bottom);
    },
    onPanResponderRelease: () => void press?.release(),
    onPanResponderTerminate: drop,
  });
  return { handlers: panHandlers, drop };
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tint.white,
  },
  text: { fontSize: 16, color: '#555', userSelect: 'none' },
});

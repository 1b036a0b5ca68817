// The bar that records a voice message while it is pressed. Releasing sends the message; sliding up first cancels it.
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
  onSend?: (file: string, seconds: number) => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  height?: number;
  /** Longest recording in seconds. */
  max?: number;
  /** Space below the bar. */
  bottom?: number;
  /** Height of the area at the bottom of the window in which releasing the bar sends the message. */
  maxHeight?: number;
}

const SHADE = 0.6;

export function VoiceButton(props: VoiceButtonProps) {
  const { style, textStyle, height = 45 } = props;
  const [state, setState] = useState<VoicePressState | null>(null);
  const bar = useRef<View>(null);
  const latest = useRef(props);
  latest.current = props;
  const [presses] = useState(() => createPresses(bar, latest, setState));
  useEffect(() => presses.drop, [presses]);

  const hint = state?.isCancelling ? '松开取消' : '松开发送';
  return (
    <View
      ref={bar}
      collapsable={false}
      accessible
      accessibilityRole="button"
      style={[dragStyle, styles.bar, { height }, style]}
      {...presses.handlers}
    >
      <Text style={[styles.text, textStyle]}>{state?.isRecording ? hint : '按住说话'}</Text>
    </View>
  );
}

/** Handles the touches of the bar, and shows the panel during each press. */
function createPresses(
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
      // Without animation, so that the next press reaches the bar.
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

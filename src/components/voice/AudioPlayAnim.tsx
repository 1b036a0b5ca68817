// The icon of a voice message. Its arcs appear one after another while the message plays.
import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { SvgView } from '@/platform/drawing/SvgView';

import { VOICE_WAVES } from '../icon/sets/DfDiyIcons';

interface AudioPlayAnimProps {
  style?: StyleProp<ViewStyle>;
  size?: number;
  /** Duration of each step in ms. */
  speed?: number;
  color?: string;
  play?: boolean;
  /** Turns the icon by 180°. */
  rotate?: boolean;
}

const COMPLETE = 2;

export default function AudioPlayAnim({
  style,
  size = 35,
  speed = 400,
  color = '#000000',
  play = false,
  rotate = false,
}: AudioPlayAnimProps) {
  const [step, setStep] = useState(COMPLETE);
  useEffect(() => {
    if (!play) return;
    const timer = setInterval(() => setStep((last) => last + 1), speed);
    return () => {
      clearInterval(timer);
      setStep(COMPLETE);
    };
  }, [play, speed]);

  const waves = VOICE_WAVES.slice(0, (step % VOICE_WAVES.length) + 1);
  const paths = waves.map((d) => `<path d="${d}"/>`).join('');
  return (
    <View style={[rotate && { transform: [{ rotate: '180deg' }] }, style]}>
      <SvgView
        width={size}
        height={size}
        markup={`<svg viewBox="0 0 200 200"><g fill="${color}">${paths}</g></svg>`}
      />
    </View>
  );
}

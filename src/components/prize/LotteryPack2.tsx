// The prize card.
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';
import { playEffect } from '@/platform/sound/playEffect';
import { forgive } from '@/platform/system/faults';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { Confetti } from './Confetti';
import { BUTTON, CARD } from './prizePictures';

interface Props {
  /** True: the user has pressed "查看" or "领取". False: the user only closes the card. */
  close?(isWanted: boolean): void;
}

const SOUND = require('@/assets/sounds/redpack.wav') as string | number;
const SOUND_DELAY = 100;

export function LotteryPack2({ close }: Props) {
  const [isCelebrated, setCelebrated] = useState(false);
  const window = useWindowSize();
  const width = Math.min(window.width * 0.8, window.height * 0.6);
  const height = width / 0.99;
  useEffect(() => {
    const timer = setTimeout(() => playEffect(SOUND).catch(forgive('sound')), SOUND_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.column}>
      <View style={[styles.card, { width, height }]}>
        <View style={StyleSheet.absoluteFill}>
          <SvgView markup={CARD} width={width} height={height} />
        </View>
        <Text style={[styles.headline, { fontSize: width * 0.09 }]}>恭喜您获得</Text>
        <Text style={[styles.prize, { fontSize: width * 0.08 }]}>
          <Text style={[styles.amount, { fontSize: width * 0.165 }]}>100</Text> Qiv豆
        </Text>
        <View style={styles.buttons}>
          {['查看', '领取'].map((label) => (
            <PictureButton
              key={label}
              label={label}
              width={(width - 60) / 2}
              onPress={() => close?.(true)}
            />
          ))}
        </View>
        <Touch accessibilityLabel="关闭" style={styles.corner} onPress={() => close?.(false)}>
          <Icon name="icon-df-close2" size={24} color="rgba(0,0,0,.2)" />
        </Touch>
        {!isCelebrated && (
          <Confetti width={width} height={height} onEnd={() => setCelebrated(true)} />
        )}
      </View>
      <Touch
        accessibilityLabel="关闭"
        disabled={!isCelebrated}
        style={[styles.lower, !isCelebrated && styles.hidden]}
        onPress={() => close?.(false)}
      >
        <Icon name="icon-close2" size={25} color="rgba(255,255,255,.6)" />
      </Touch>
    </View>
  );
}

interface PictureButtonProps {
  label: string;
  width: number;
  onPress(): void;
}

function PictureButton({ label, width, onPress }: PictureButtonProps) {
  const height = width / 3.173;
  return (
    <Touch style={[styles.button, { width, height }]} onPress={onPress}>
      <View style={StyleSheet.absoluteFill}>
        <SvgView markup={BUTTON} width={width} height={height} />
      </View>
      <Text style={styles.label}>{label}</Text>
    </Touch>
  );
}

const FONT = 'AlimamaShuHeiTi';

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  card: {
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: '7%',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: '#ffdf9e',
  },
  headline: { fontFamily: FONT, color: '#000000' },
  prize: { marginBottom: '17%', fontFamily: FONT, color: '#000000' },
  amount: { color: '#ff0000' },
  buttons: { flexDirection: 'row', gap: 16 },
  button: { alignItems: 'center', justifyContent: 'center' },
  label: { marginBottom: 3, fontSize: 16, fontWeight: '700', color: '#a84300' },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
  },
  lower: { padding: 40 },
  hidden: { opacity: 0 },
});

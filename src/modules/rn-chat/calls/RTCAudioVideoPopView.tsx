// The banner of an incoming call. After the user has declined the call, the banner offers to write a message instead.
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { isNativeDriver } from '@/platform/layout/animation';

import { RTCWindowType } from '../constants';
import { BannerButton, Receiver } from './CallButton';
import { CallBackdrop } from './CallBackdrop';
import { callControl } from './CallControl';
import { type CallState, isVideoCall } from './callState';

const { Hide, Full } = RTCWindowType;
const STAY = 3000;
const SLIDE = 300;
const AWAY = -170;

interface Props {
  call: CallState;
  isLeaving: boolean;
}

export const invitation = (call: CallState) =>
  isVideoCall(call) ? '邀请你视频通话...' : '邀请你语音通话...';

const hide = () => callControl.change({ window: Hide });
const open = () => callControl.change({ window: Full });

export function RTCAudioVideoPopView({ call, isLeaving }: Props) {
  const [isDeclined, setDeclined] = useState(false);
  const slide = useRef(new Animated.Value(AWAY)).current;
  useEffect(() => {
    const toValue = isLeaving ? AWAY : 0;
    Animated.timing(slide, { toValue, duration: SLIDE, useNativeDriver: isNativeDriver }).start();
  }, [isLeaving, slide]);
  useEffect(() => {
    if (!isDeclined) return undefined;
    const timer = setTimeout(hide, STAY);
    return () => clearTimeout(timer);
  }, [isDeclined]);

  const decline = () => {
    callControl.decline();
    setDeclined(true);
  };
  const write = () => {
    callControl.openRoom();
    hide();
  };

  return (
    <Animated.View
      style={[
        styles.card,
        { top: GOD.APP_STATUSBAR_HEIGHT + 15, transform: [{ translateY: slide }] },
      ]}
    >
      <CallBackdrop imgsrc={call.imgsrc} thumb={400} blur={10} darkness={0.6} />
      {isDeclined ? (
        <Touch style={styles.notice} onPress={write}>
          <Receiver size={22} color="rgba(255,255,255,.6)" isHungUp />
          <Text style={styles.declined}>已拒绝通话</Text>
          <Text style={styles.name}>发消息</Text>
          <Icon name="icon-right" size={16} color={tint.white} />
        </Touch>
      ) : (
        <Touch holdsButtons style={styles.offer} onPress={open}>
          <ImageUri
            source={{ uri: GOD.fn.thumb(call.imgsrc, 200) }}
            style={styles.portrait}
            radius={5}
          />
          <Touch style={styles.words} onPress={open}>
            <Text numberOfLines={1} style={styles.name}>
              {call.nickname}
            </Text>
            <Text numberOfLines={2} style={styles.kind}>
              {invitation(call)}
            </Text>
          </Touch>
          <BannerButton onPress={decline} />
          <BannerButton isAccept onPress={() => void callControl.accept()} />
        </Touch>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 15,
    right: 15,
    borderRadius: 15,
    overflow: 'hidden',
    boxShadow: '0 4px 16px rgba(0,0,0,.25)',
  },
  offer: {
    height: 130,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.edge,
  },
  notice: {
    height: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.edge,
  },
  portrait: { width: 50, height: 50 },
  words: { flex: 1, gap: 5 },
  name: { fontSize: 16, color: tint.white },
  kind: { fontSize: 14, color: 'rgba(255,255,255,.6)' },
  declined: { flex: 1, fontSize: 16, color: 'rgba(255,255,255,.6)' },
});

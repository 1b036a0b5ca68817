// The full-screen window of a call.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { CallVideo } from '@/platform/calls/CallVideo';

import { RTCWindowType } from '../constants';
import { RTCService } from '../service/RTCService';
import { CallBackdrop } from './CallBackdrop';
import { CallButton, callColors, CallSwitch } from './CallButton';
import { callControl } from './CallControl';
import { CallPhase, type CallState, isConnected, isOffered, isVideoCall } from './callState';
import { invitation } from './RTCAudioVideoPopView';
import { RTCVideoPopMiniView, SMALL_PICTURE } from './RTCVideoPopMiniView';
import { TimerClock } from './TimerClock';

interface Props {
  call: CallState;
}

const STATES: Partial<Record<CallState['phase'], string>> = {
  [CallPhase.Ringing]: '等待对方接受邀请...',
  [CallPhase.Accepting]: '正在连接...',
  [CallPhase.Connected]: '正在通话中...',
};

export function RTCAudioVideoView({ call }: Props) {
  const isVideo = isVideoCall(call);
  const { cameraEnable, hasPictures, localVideoIsMini, remoteUsers } = call;
  const partner = remoteUsers[0] ?? 0;
  const hasLarge = hasPictures && (cameraEnable || localVideoIsMini);
  const hasSmall =
    hasPictures && isConnected(call) && partner > 0 && (cameraEnable || !localVideoIsMini);
  return (
    <View style={styles.screen}>
      <CallBackdrop imgsrc={call.imgsrc} thumb={200} blur={18} darkness={0.3} />
      {hasLarge && (
        <CallVideo uid={localVideoIsMini ? partner : 0} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.head, { paddingTop: GOD.APP_STATUSBAR_HEIGHT }]}>
        <View style={styles.side}>
          {!isVideo && !isOffered(call) && (
            <Touch
              accessibilityLabel="缩小"
              hitSlop={12}
              onPress={() => callControl.change({ window: RTCWindowType.Move })}
            >
              <Icon name="icon-chat-diy-min-win" size={24} color={tint.white} />
            </Touch>
          )}
        </View>
        {isConnected(call) && <TimerClock style={styles.clock} />}
        <View style={[styles.side, hasSmall && styles.besidePicture]} />
      </View>
      <View style={styles.partner}>
        {(!isVideo || !isConnected(call)) && (
          <>
            <ImageUri
              source={{ uri: GOD.fn.thumb(call.imgsrc, 200) }}
              style={styles.portrait}
              radius={10}
            />
            <Text numberOfLines={1} style={styles.name}>
              {call.nickname}
            </Text>
          </>
        )}
      </View>
      <View style={[styles.foot, { paddingBottom: GOD.SAFE_INSETS.bottom + 30 }]}>
        {isOffered(call) ? <Answer call={call} /> : <Controls call={call} />}
      </View>
      {hasSmall && <RTCVideoPopMiniView uid={localVideoIsMini ? 0 : partner} />}
    </View>
  );
}

const Answer = ({ call }: Props) => (
  <>
    <Text style={styles.status}>{invitation(call)}</Text>
    <View style={styles.buttons}>
      <CallButton
        icon="icon-chat-diy-tel"
        isHungUp
        label="挂断"
        color={callColors.hangUp}
        onPress={callControl.hangUp}
      />
      <CallButton
        icon="icon-chat-diy-tel"
        label="接听"
        color={callColors.accept}
        onPress={() => void callControl.accept()}
      />
    </View>
  </>
);

function Controls({ call }: Props) {
  const isVideo = isVideoCall(call);
  const state = isVideo && isConnected(call) ? '' : STATES[call.phase];
  const words = isConnected(call) ? '挂断' : '取消';
  const hangUp = (
    <CallButton
      icon="icon-chat-diy-tel"
      isHungUp
      label={isVideo ? '' : words}
      name={words}
      color={callColors.hangUp}
      onPress={callControl.hangUp}
    />
  );
  return (
    <>
      <Text style={styles.status}>{state}</Text>
      <View style={styles.buttons}>
        <CallSwitch
          isOn={call.micEnable}
          name="麦克风"
          icon={call.micEnable ? 'icon-chat-diy-mic-enable' : 'icon-chat-diy-mic-disable'}
          onPress={callControl.switchMicrophone}
        />
        {!isVideo && hangUp}
        <CallSwitch
          isOn={call.loudEnable}
          name="扬声器"
          icon={call.loudEnable ? 'icon-chat-diy-loud-enable' : 'icon-chat-diy-loud-disable'}
          size={30}
          onPress={callControl.switchLoudspeaker}
        />
        {isVideo && (
          <CallSwitch
            isOn={call.cameraEnable}
            name="摄像头"
            icon="icon-chat-diy-video"
            onPress={callControl.switchCamera}
          />
        )}
      </View>
      {isVideo && (
        <View style={styles.buttons}>
          <View style={styles.gap} />
          {hangUp}
          {call.cameraEnable ? (
            <CallButton
              icon="icon-chat-diy-camera-switch"
              size={32}
              name="翻转摄像头"
              color="transparent"
              onPress={() => RTCService.audioRTC.switchCamera()}
            />
          ) : (
            <View style={styles.gap} />
          )}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: '#000' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 54,
    paddingHorizontal: space.edge,
  },
  side: {
    // Phones add a growing width to the minimum width of `besidePicture`: the clock would not be in the middle.
    flexBasis: '50%',
    flexShrink: 1,
    minHeight: 54,
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  /** Moves the clock to the left if the small picture would cover it. */
  besidePicture: { minWidth: SMALL_PICTURE - space.near },
  clock: { fontSize: 18, color: tint.white },
  partner: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.edge },
  portrait: { width: 100, height: 100 },
  name: { maxWidth: '80%', fontSize: 20, fontWeight: '700', color: tint.white },
  foot: { gap: 20 },
  status: { minHeight: 20, textAlign: 'center', fontSize: 15, color: tint.white },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly' },
  gap: { width: 100 },
});

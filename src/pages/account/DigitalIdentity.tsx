// Shows the state of the user's face verification, and starts it.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { loadFor } from '@/app/server/ask';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/buttons/MainButton';
import { MenuRow } from '@/components/rows/MenuRow';
import { PullScroll } from '@/components/screen/PullScroll';
import { FaceId } from '@/components/pay/FaceId';
import { LottieView } from '@/platform/drawing/LottieView';

import { faceStateColor, isFaceVerified } from './accountSummary';
import { searching, verified } from './faceState/animations';

export const faceState = { face_state: 0, face_title: '--' };

const OPEN_STATE = 1;

interface State {
  face: typeof faceState | null;
}

export default class DigitalIdentity extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { face: null };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    const face = await loadFor(this, 'face_init', {}, faceState);
    if (face) this.setState({ face });
  };

  private readonly verify = () =>
    FaceId.open({ type: 'face_init' }, () => void this.getData(), { url: '@face_verify' });

  override render() {
    const { face } = this.state;
    const { face_state, face_title } = face ?? faceState;
    const { username } = GOD.userinfo;
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="人脸识别认证" navigation={this.props.navigation} />
        <PullScroll onRefresh={this.getData}>
          <View style={styles.state}>
            <LottieView
              source={isFaceVerified(face_state) ? verified : searching}
              style={styles.animation}
            />
            <Text style={[styles.title, { color: faceStateColor(face_state) ?? tint.white }]}>
              {face_title}
            </Text>
          </View>
          <MenuRow
            label="ID"
            value={username}
            icon="icon-df-copy2"
            onPress={() => GOD.fn.copy(username)}
          />
          <MenuRow label="状态" value={face_title} icon="" />
          {!face && <FirstLoad load={this.getData} />}
          {face_state === OPEN_STATE && (
            <MainButton title="立即识别" style={styles.button} onPress={this.verify} />
          )}
        </PullScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  state: { alignItems: 'center', gap: space.apart, paddingBottom: 24 },
  animation: { width: '100%', height: 220 },
  title: { fontSize: 22, fontWeight: '700' },
  button: { margin: space.edge },
});

import { RtcSurfaceView, VideoSourceType } from 'react-native-agora';

import type { CallVideoProps } from './callTypes';

export const CallVideo = ({ uid, isOnTop = false, style }: CallVideoProps) => (
  <RtcSurfaceView
    canvas={{
      uid,
      sourceType: uid ? VideoSourceType.VideoSourceRemote : VideoSourceType.VideoSourceCamera,
    }}
    zOrderMediaOverlay={isOnTop}
    style={style}
  />
);

// The window of the call: the whole screen, the banner of an offer, or a small tile.
import { useRef, useSyncExternalStore } from 'react';

import '../icons';
import { RTCWindowType } from '../constants';
import { callControl } from './CallControl';
import { RTCAudioPopMiniView } from './RTCAudioPopMiniView';
import { RTCAudioVideoPopView } from './RTCAudioVideoPopView';
import { RTCAudioVideoView } from './RTCAudioVideoView';

const { Hide, Full, Top } = RTCWindowType;

export default function RTCAudioVideoRootView() {
  const state = useSyncExternalStore(callControl.changes.add, () => callControl.state);
  const shown = useRef(state);
  const isLeaving = state.window === Hide;
  // What the call was stays to be seen while its window goes.
  if (!isLeaving) shown.current = state;
  const call = shown.current;
  if (call.window === Hide) return null;
  if (call.window === Full) return <RTCAudioVideoView call={call} />;
  if (call.window === Top) return <RTCAudioVideoPopView call={call} isLeaving={isLeaving} />;
  return <RTCAudioPopMiniView />;
}

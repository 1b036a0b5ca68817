// The window of the call: full screen, a banner for an incoming call, or a small tile.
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
  // Show the last state of the call while its window closes.
  if (!isLeaving) shown.current = state;
  const call = shown.current;
  if (call.window === Hide) return null;
  if (call.window === Full) return <RTCAudioVideoView call={call} />;
  if (call.window === Top) return <RTCAudioVideoPopView call={call} isLeaving={isLeaving} />;
  return <RTCAudioPopMiniView />;
}

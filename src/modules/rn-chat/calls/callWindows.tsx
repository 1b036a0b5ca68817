// Puts the windows of a call above everything else, for as long as there is a call to show.
import { lazy, Suspense } from 'react';

import { keepScreenOn } from '@/platform/calls/keepScreenOn';
import { overlay, type OverlayView } from '@/platform/overlay/layers';

import { RTCWindowType } from '../constants';
import { callControl } from './CallControl';
import { isVideoCall } from './callState';

const { Hide, Full, Move } = RTCWindowType;

const Windows = lazy(() => import('./RTCAudioVideoRootView'));

let shown: { view: OverlayView; isFull: boolean } | null = null;

/** The back key shrinks a call where its window can; it never goes on to the screens below. */
function shrink() {
  if (!isVideoCall(callControl.state)) callControl.change({ window: Move });
}

function follow() {
  const { window } = callControl.state;
  const isFull = window === Full;
  keepScreenOn(window !== Hide);
  if (window !== Hide && shown?.isFull === isFull) return;
  shown?.view.close(window === Hide);
  shown = null;
  if (window === Hide) return;
  // Opened anew, it lies above all that the user has opened beside the tile.
  const view = overlay.show({
    kind: 'view',
    isLasting: true,
    isAboveWaits: true,
    // The banner and the tile leave the screens below to the user.
    level: isFull ? 'page' : 'message',
    onCloseRequest: isFull ? shrink : undefined,
    content: (
      <Suspense fallback={null}>
        <Windows />
      </Suspense>
    ),
  });
  shown = { view, isFull };
}

callControl.changes.add(follow);

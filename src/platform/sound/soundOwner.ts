// Who is heard: a voice, a recording, a video, a ring tone, or a call. Whoever takes the sound ends the one before him;
// a call gives it up to nobody.
type Holder = { onLost(): void } | { onRefused(): void };

let holder: Holder | null = null;

function give(next: Holder) {
  const last = holder;
  holder = next;
  if (last && 'onLost' in last) last.onLost();
  return () => {
    if (holder === next) holder = null;
  };
}

export const isCallHeard = () => holder !== null && 'onRefused' in holder;

/** Gives how to let go of it; null during a call. */
export function takeSound(onLost: () => void) {
  if (!holder || 'onLost' in holder) return give({ onLost });
  holder.onRefused();
  return null;
}

/** `onRefused` tells the user why what he wants to hear is silent. */
export const takeSoundForCall = (onRefused: () => void) => give({ onRefused });

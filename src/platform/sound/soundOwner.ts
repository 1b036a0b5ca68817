// Only one sound is active at a time: a voice message, a recording, a video, a ring tone or a call. A new sound ends
// the previous one. During a call all other sounds are refused.
type Holder = { onLost(): void } | { onRefused(): void };

let holder: Holder | null = null;

function replaceHolder(next: Holder) {
  const last = holder;
  holder = next;
  if (last && 'onLost' in last) last.onLost();
  return () => {
    if (holder === next) holder = null;
  };
}

export const isCallHeard = () => holder !== null && 'onRefused' in holder;

export const isSoundTaken = () => holder !== null;

/** Returns the function that releases the sound; null during a call. */
export function takeSound(onLost: () => void) {
  if (!holder || 'onLost' in holder) return replaceHolder({ onLost });
  holder.onRefused();
  return null;
}

/** `onRefused` is called for each sound that is refused during the call, to show the user the reason. */
export const takeSoundForCall = (onRefused: () => void) => replaceHolder({ onRefused });

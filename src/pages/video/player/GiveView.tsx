// Likes a course. The server toggles a like without saying to what, so it hears of one change after the other.
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { ask } from '@/app/server/ask';
import { useFocused } from '@/app/useFocused';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { createQueue } from '@/utils/serial';
import { debounceFn } from '@/utils/timing';

import type { VideoCourse } from '../course';

/** A press may be a mistake: so long in ms the user can take it back before the server hears of it. */
const SECOND_THOUGHT = 600;

export function GiveView({ info }: { info: VideoCourse }) {
  const [{ isLiked, count }, setLike] = useState({ isLiked: info.is_like === 1, count: info.like });
  const latest = useRef(isLiked);
  const [like] = useState(() => createLike(info, latest));
  const isFocused = useFocused();
  useEffect(() => {
    if (!isFocused) like.tellNow();
  }, [isFocused, like]);
  // Here only a login that has ended leaves something to cancel.
  useEffect(() => like.tell.cancel, [like]);

  const press = () => {
    latest.current = !isLiked;
    setLike({ isLiked: !isLiked, count: Math.max(0, count + (isLiked ? -1 : 1)) });
    like.tell();
  };
  return (
    <Pressable
      style={styles.button}
      hitSlop={space.near}
      accessibilityRole="button"
      accessibilityLabel="赞"
      aria-pressed={isLiked}
      onPress={press}
    >
      <Icon name="icon-like" size={34} color={isLiked ? goodsTint.red : 'rgba(255,255,255,.8)'} />
      <Text style={styles.count}>{count}</Text>
    </Pressable>
  );
}

function createLike({ number, is_like }: VideoCourse, wanted: { current: boolean }) {
  const inTurn = createQueue();
  /** What the server has. */
  let isKnown = is_like === 1;
  const change = async () => {
    const isLiked = wanted.current;
    if (isLiked === isKnown) return;
    if (await ask('video_like', { number }, {}, { loading: false })) isKnown = isLiked;
  };
  const tell = debounceFn(() => inTurn(change), { wait: SECOND_THOUGHT });
  return {
    tell,
    tellNow() {
      tell.cancel();
      void inTurn(change);
    },
  };
}

const styles = StyleSheet.create({
  button: { alignItems: 'center' },
  count: { fontSize: 13, lineHeight: 20, color: tint.white },
});

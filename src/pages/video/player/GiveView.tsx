// The like button of a course, with the number of likes.
import { useContext, useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { ScreenContext } from '@/app/useFocused';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import type { VideoCourse } from '../course';
import { createLike, sendNow } from '../courseLikes';

export function GiveView({ info }: { info: VideoCourse }) {
  const [{ isLiked, count }, setLike] = useState({ isLiked: info.is_like === 1, count: info.like });
  const [like] = useState(() => createLike(info));
  const screen = useContext(ScreenContext);
  useEffect(() => screen?.addListener('blur', () => sendNow(like)), [screen, like]);
  // The blur has already sent the like, unless the login has ended: then the like must not be sent.
  useEffect(() => () => like.cancel(), [like]);

  const press = () => {
    setLike({ isLiked: !isLiked, count: Math.max(0, count + (isLiked ? -1 : 1)) });
    like.press(!isLiked);
  };
  return (
    <Touch
      style={styles.button}
      hitSlop={space.near}
      accessibilityLabel="赞"
      aria-pressed={isLiked}
      onPress={press}
    >
      <Icon name="icon-like" size={34} color={isLiked ? goodsTint.red : 'rgba(255,255,255,.8)'} />
      <Text style={styles.count}>{count}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center' },
  count: { fontSize: 13, lineHeight: 20, color: tint.white },
});

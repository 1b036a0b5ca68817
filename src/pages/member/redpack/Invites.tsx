// Ten places for invited friends, and the button that invites the next one.
import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { useFocused } from '@/app/useFocused';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { SvgView } from '@/platform/drawing/SvgView';
import { useLoop } from '@/platform/layout/useLoop';
import { useWindowSize } from '@/platform/layout/window';
import { rowPart } from '@/utils/rowPart';

import { Card } from './Card';
import { Face } from './Face';
import { HAND, ring } from './pictures';
import type { RedList } from './redList';
import { type ScrollTop, useScrolledPast } from './scrollTop';

type Friend = RedList['redArray'][number];

interface Props {
  friends: Friend[];
  scrollTop: ScrollTop;
  invite(): void;
  openFriend(id: string): void;
}

const PLACES = Array.from({ length: 10 }, (_, place) => place);

export function Invites({ friends, scrollTop, invite, openFriend }: Props) {
  const [bottom, setBottom] = useState(0);
  const isPast = useScrolledPast(scrollTop, bottom);
  const isSeen = useFocused() && !isPast;
  return (
    <Card
      title="我的邀请"
      onLayout={({ nativeEvent: { layout } }) => setBottom(layout.y + layout.height)}
    >
      <View style={styles.places}>
        {PLACES.map((place) => {
          const friend = friends[place];
          const id = friend?.about_user_id;
          return <Place key={place} friend={friend} onPress={id ? () => openFriend(id) : invite} />;
        })}
      </View>
      <Touch style={styles.press} onPress={invite}>
        <LinearGradient
          colors={['#ff7a3d', '#ee1f2d']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.button}
        >
          <Text style={styles.buttonText}>立即邀请</Text>
          <BeckoningHand isMoving={isSeen} />
        </LinearGradient>
      </Touch>
    </Card>
  );
}

function Place({ friend, onPress }: { friend?: Friend; onPress(): void }) {
  const width = rowPart(useWindowSize().width - 40, 5);
  const side = width - 20;
  const name = friend?.nickname;
  return (
    <Touch style={[styles.place, { width }]} onPress={onPress}>
      <View style={[styles.circle, { width: side, height: side }]}>
        <View style={StyleSheet.absoluteFill}>
          <SvgView markup={ring(side)} width={side} height={side} />
        </View>
        {friend?.face_url ? (
          <Face url={friend.face_url} size={side - 6} />
        ) : (
          <Icon name="icon-df-add-bold" size={side * 0.36} color="#d9d9d9" />
        )}
      </View>
      <MiddleCutText style={[styles.name, !name && styles.nobody]}>
        {name || '邀请好友'}
      </MiddleCutText>
    </Touch>
  );
}

function BeckoningHand({ isMoving }: { isMoving: boolean }) {
  const beat = useLoop(1100, isMoving);
  const scale = beat.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.84, 1] });
  return (
    <Animated.View style={[styles.hand, { transform: [{ scale }] }]}>
      <SvgView markup={HAND} width={40} height={40} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  places: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { alignItems: 'center', gap: 4, paddingVertical: 6 },
  circle: { alignItems: 'center', justifyContent: 'center' },
  name: { maxWidth: '94%', fontSize: 12, lineHeight: 18, color: tint.ink },
  nobody: { color: '#999' },
  press: { marginVertical: 10, marginHorizontal: '12%' },
  button: { height: 50, alignItems: 'center', justifyContent: 'center', borderRadius: 25 },
  buttonText: { fontSize: 19, fontWeight: '700', letterSpacing: 1, color: tint.white },
  hand: { position: 'absolute', right: 18, top: 14 },
});

// The card of a course: in the list, on the course's page and on the purchase page.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { fittingFigures } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import type { VideoCourse } from './course';
import { Badge } from './CourseBadge';

interface Props {
  course: VideoCourse;
  /** Text and colour of the badge of a bought course. */
  bought: string;
  boughtColor?: string;
  /** Adds a badge that opens the purchase. */
  onBuy?(): void;
  onPress(): void;
}

export function VideoCourseCard({ course, bought, boughtColor, onBuy, onPress }: Props) {
  const isBought = course.is_buy === 1;
  const canBuy = onBuy && !isBought;
  const head = (
    <>
      <Text numberOfLines={1} style={styles.title}>
        {course.title}
      </Text>
      <View style={styles.line}>
        <Icon name="icon-hot" size={15} color={goodsTint.red} />
        <Text style={styles.hits}>
          已有<Text style={styles.red}>{course.hits}</Text>人观看
        </Text>
      </View>
    </>
  );
  return (
    <Touch holdsButtons={Boolean(canBuy)} style={styles.card} onPress={onPress}>
      {canBuy ? (
        // Screen readers can't press a card with buttons inside: they press its title.
        <Touch style={styles.head} onPress={onPress}>
          {head}
        </Touch>
      ) : (
        <View style={styles.head}>{head}</View>
      )}
      <View style={styles.cover}>
        <ImageUri
          source={{ uri: course.banner }}
          thumb={800}
          resizeMode="cover"
          bgSize={60}
          style={StyleSheet.absoluteFill}
        />
        {course.time_length !== '' && (
          <LinearGradient
            colors={['#ff8a3c', goodsTint.red]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={styles.length}
          >
            <Icon name="icon-time1" size={13} color={tint.white} />
            <Text style={styles.lengthText}>{course.time_length}</Text>
          </LinearGradient>
        )}
        <View style={styles.strip}>
          <Text numberOfLines={1} style={styles.teacher}>
            {course.teacher}
          </Text>
          <Icon name="icon-heart" size={15} color={goodsTint.red} />
          <Text style={styles.likes}>{course.like}</Text>
        </View>
      </View>
      {course.content !== '' && (
        <Text numberOfLines={2} style={styles.about}>
          {course.content}
        </Text>
      )}
      <View style={styles.foot}>
        <Text style={[styles.price, fittingFigures(course.price, 24, PRICE_ROOM)]}>
          <Text style={styles.sign}>￥</Text>
          {course.price}
        </Text>
        <Text numberOfLines={1} style={styles.oldPrice}>
          ￥{course.price_show}
        </Text>
        <View style={styles.rest} />
        {canBuy ? (
          <>
            <BadgeButton title="试看" onPress={onPress} />
            <BadgeButton title="购买" color={goodsTint.red} onPress={onBuy} />
          </>
        ) : (
          <Badge title={isBought ? bought : '试看'} color={isBought ? boughtColor : undefined} />
        )}
      </View>
    </Touch>
  );
}

const BadgeButton = ({ onPress, ...badge }: { title: string; color?: string; onPress(): void }) => (
  <Touch hitSlop={space.near} onPress={onPress}>
    <Badge {...badge} />
  </Touch>
);

/** Width of the price beside two badges. */
const PRICE_ROOM = 110;

const styles = StyleSheet.create({
  card: { gap: space.near, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.ink },
  line: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  hits: { fontSize: 12, color: tint.faint },
  red: { color: goodsTint.red },
  cover: { height: 180, borderRadius: 8, overflow: 'hidden', backgroundColor: tint.blank },
  length: {
    position: 'absolute',
    top: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    paddingVertical: space.tight,
    paddingHorizontal: space.near,
    borderBottomRightRadius: 8,
  },
  lengthText: { fontSize: 12, color: tint.white },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    height: 30,
    paddingHorizontal: space.near,
    backgroundColor: 'rgba(255,255,255,.8)',
  },
  teacher: { flex: 1, fontSize: 13, color: tint.ink },
  likes: { fontSize: 13, color: tint.soft },
  about: { fontSize: 13, lineHeight: 19, color: tint.faint },
  foot: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  price: { flexShrink: 0, color: goodsTint.red },
  sign: { fontSize: 13 },
  oldPrice: {
    flexShrink: 1,
    fontSize: 12,
    textDecorationLine: 'line-through',
    color: tint.hint,
  },
  rest: { flexGrow: 1 },
});

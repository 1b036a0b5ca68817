// The lessons of a course. Only the first few are shown until the user opens the whole list.
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

import type { VideoLesson } from '../course';
import { CourseBadge } from '../CourseBadge';
import { Section } from './Section';
import { SECTIONS } from './sections';

interface Props {
  lessons: readonly VideoLesson[];
  /** A note about the lessons. */
  tips: string;
  isBought: boolean;
  onPress(lesson: VideoLesson): void;
}

const FIRST = 3;

export function LessonSection({ lessons, tips, isBought, onPress }: Props) {
  const [isWhole, setWhole] = useState(false);
  return (
    <Section
      title={SECTIONS[0]!}
      aside={
        !isBought && (
          <View style={styles.trial}>
            <Icon name="icon-shipin1" size={16} color={tint.faint} />
            <Text style={styles.small}>免费试看</Text>
          </View>
        )
      }
    >
      {tips !== '' && <Text style={[styles.tips, { color: GOD.Theme.yellow }]}>{tips}</Text>}
      {lessons.slice(0, isWhole ? undefined : FIRST).map((lesson, place) => (
        <Touch key={lesson.number || place} style={styles.lesson} onPress={() => onPress(lesson)}>
          <Text style={styles.place}>{place + 1}</Text>
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.title}>
              {lesson.title}
            </Text>
            <Text style={styles.small}>视频　时长{lesson.time_length}</Text>
          </View>
          <CourseBadge isWhole={lesson.is_buy === 1} />
        </Touch>
      ))}
      {lessons.length > FIRST && (
        <Touch style={styles.more} onPress={() => setWhole(!isWhole)}>
          <Text style={styles.moreText}>
            {`${isWhole ? '收起' : '查看全部'} ${lessons.length} 课时`}
          </Text>
          <Icon name={isWhole ? 'icon-df-up2' : 'icon-df-down2'} size={12} color={tint.hint} />
        </Touch>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  trial: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  small: { fontSize: 12, lineHeight: 18, color: tint.faint },
  tips: { paddingHorizontal: space.apart, paddingBottom: space.near, fontSize: 13 },
  lesson: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.apart,
    paddingVertical: 10,
  },
  place: { minWidth: 20, fontSize: 16, fontWeight: '700', color: tint.ink },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 15, lineHeight: 21, color: tint.ink },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.tight,
    height: 44,
  },
  moreText: { fontSize: 13, color: tint.soft },
});

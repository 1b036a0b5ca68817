// A calendar that shows one month, with marks on some days.
import { useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { formatDate } from '@/utils/time';

import { Icon } from '@/components/icon';
import { FIGURES } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';

export interface DayMark {
  /** Fills the day with `selectedColor`, or with the calendar's own colour. */
  selected?: boolean;
  selectedColor?: string;
  /** Adds a dot. */
  marked?: boolean;
}

interface Props {
  /** A day like "2026-12-23". Its month is shown until the user turns to another one. */
  today: string;
  /** The keys are days like "2026-12-23". */
  marks: Readonly<Record<string, DayMark>>;
  onDayPress(day: string): void;
}

const WEEKDAYS = ['日', '一', '二', '三', '四', '五', '六'];
const DAY = 'YYYY-MM-DD';

/** The first day of the month that contains the day. */
function monthOf(day: string) {
  const [year, month] = day.split('-').map(Number);
  return new Date(year!, month! - 1, 1);
}

/** The days of a month in weeks; "" in place of days of other months. */
function weeksOf(first: Date) {
  const month = [first.getFullYear(), first.getMonth()] as const;
  const before = Array.from({ length: first.getDay() }, () => '');
  const count = new Date(month[0], month[1] + 1, 0).getDate();
  const days = Array.from({ length: count }, (_, index) =>
    formatDate(new Date(...month, index + 1), DAY),
  );
  const cells = [...before, ...days];
  return Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_day, place) => cells[week * 7 + place] ?? ''),
  );
}

export function Calendar({ today, marks, onDayPress }: Props) {
  /** The month that the user has turned to. */
  const [chosen, setChosen] = useState<Date | null>(null);
  const first = useMemo(() => chosen ?? monthOf(today), [chosen, today]);
  const turn = (months: number) =>
    setChosen(new Date(first.getFullYear(), first.getMonth() + months, 1));
  const weeks = useMemo(() => weeksOf(first), [first]);
  return (
    <View>
      <View style={styles.head}>
        <Arrow title="上一月" onPress={() => turn(-1)} />
        <Text style={styles.title}>{formatDate(first, 'YYYY年MM月')}</Text>
        <Arrow title="下一月" isForward onPress={() => turn(1)} />
      </View>
      <View style={styles.week}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={styles.weekday}>
            {name}
          </Text>
        ))}
      </View>
      <View style={styles.weeks}>
        {weeks.map((days, week) => (
          <View key={week} style={[styles.week, styles.days]}>
            {days.map((day, place) =>
              day === '' ? (
                <View key={place} style={styles.cell} />
              ) : (
                <Day
                  key={place}
                  day={day}
                  isToday={day === today}
                  mark={marks[day]}
                  onPress={() => onDayPress(day)}
                />
              ),
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

interface ArrowProps {
  title: string;
  isForward?: boolean;
  onPress(): void;
}

const Arrow = ({ title, isForward, onPress }: ArrowProps) => (
  <Touch hitSlop={6} onPress={onPress} style={[styles.arrow, isForward && styles.forward]}>
    <Icon name={isForward ? 'icon-df-right' : 'icon-df-left'} size={12} color={tint.soft} />
    <Text style={styles.arrowText}>{title}</Text>
  </Touch>
);

interface DayProps {
  day: string;
  isToday: boolean;
  mark?: DayMark;
  onPress(): void;
}

function Day({ day, isToday, mark = {}, onPress }: DayProps) {
  const { selected = false, selectedColor = OWN_COLOR, marked } = mark;
  const [, month, date] = day.split('-').map(Number);
  return (
    <Touch
      accessibilityLabel={`${month}月${date}日${isToday ? '，今天' : ''}`}
      aria-pressed={selected}
      onPress={onPress}
      style={styles.cell}
    >
      <View style={[styles.disc, selected && { backgroundColor: selectedColor }]}>
        <Text
          style={[
            styles.date,
            isToday && [styles.today, { color: GOD.Theme.theme }],
            selected && styles.onColor,
          ]}
        >
          {date}
        </Text>
        {marked && (
          <View
            style={[styles.dot, { backgroundColor: selected ? tint.white : GOD.Theme.theme }]}
          />
        )}
      </View>
    </Touch>
  );
}

const OWN_COLOR = '#7a86f0';
const DISC = 36;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...FIGURES, fontSize: 18, fontWeight: '700', color: tint.ink },
  arrow: { flexDirection: 'row', alignItems: 'center', gap: space.tight, minHeight: 40 },
  forward: { flexDirection: 'row-reverse' },
  arrowText: { fontSize: 14, color: tint.soft },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, textAlign: 'center', fontSize: 12, lineHeight: 24, color: tint.faint },
  /** Has room for six weeks, so that nothing moves when the month changes. */
  weeks: { height: 6 * DISC + 6 },
  days: { flex: 1 },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  date: { ...FIGURES, fontSize: 18, color: tint.ink },
  today: { fontWeight: '700' },
  onColor: { fontWeight: '600', color: tint.white },
  dot: { position: 'absolute', bottom: 3, width: 5, height: 5, borderRadius: 2.5 },
});

// The sheet for choosing tags, which are then added to the description.
import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { NothingFound } from '@/components/RefreshList';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { Touch } from '@/components/Touch';
import type { Told } from '@/utils/shape';

import { countIn, placeOf, type TagChoice, textsOf, toggled } from './tagChoice';

interface Props {
  /** Called with the chosen tags, in the order in which they were first chosen. */
  callback(tags: string[]): void;
  close(): void;
}

export const tagCategory = { name: '', list: [{ name: '', list: [''] }] } as const;

type TagCategory = Told<typeof tagCategory>;

/** In ms. Loading starts after the sheet's opening animation. */
const LOADING_DELAY = 300;
const FOOT_HEIGHT = 80;

export function PicTextSelect({ callback, close }: Props) {
  const [known, setKnown] = useState<readonly TagCategory[] | null>(null);
  const [isOpen, setOpen] = useState(false);
  const [choice, setChoice] = useState<TagChoice>(new Map());
  const blocks = useRef<ScrollView>(null);
  const tops = useRef<number[]>([]);

  useEffect(() => {
    const timer = setTimeout(() => setOpen(true), LOADING_DELAY);
    return () => clearTimeout(timer);
  }, []);
  const load = async () => {
    const answer = await loadFor(tops, 'ali_ai_text_init', {}, { list: [tagCategory] });
    if (answer) setKnown(answer.list);
  };

  const toggle = useCallback(
    (place: string, text: string) => setChoice((before) => toggled(before, place, text)),
    [],
  );
  const categories = known ?? [];
  const chosen = textsOf(choice);
  return (
    <View style={styles.sheet}>
      <HeaderBar
        theme={tint.white}
        leftOnPress={close}
        centerTitle="标签生成器"
        rightTitle="清除"
        rightOnPress={() => setChoice(new Map())}
      />
      <View style={styles.lists}>
        <View style={styles.categories}>
          <ScrollView showsVerticalScrollIndicator={false}>
            {categories.map(({ name }, index) => (
              <CategoryEntry
                key={index}
                name={name}
                count={countIn(choice, index)}
                onPress={() => blocks.current?.scrollTo({ y: tops.current[index] ?? 0 })}
              />
            ))}
          </ScrollView>
        </View>
        <ScrollView
          ref={blocks}
          style={styles.blocks}
          contentContainerStyle={styles.blocksContent}
          showsVerticalScrollIndicator={false}
        >
          {known?.length === 0 && <NothingFound />}
          {categories.map(({ list }, category) => (
            <View
              key={category}
              onLayout={({ nativeEvent }) => {
                tops.current[category] = nativeEvent.layout.y;
              }}
            >
              {list.map((group, index) => (
                <View key={index} style={styles.group}>
                  <View style={styles.groupHead}>
                    <Text style={styles.groupName}>{group.name}</Text>
                    <View style={styles.line} />
                  </View>
                  <View style={styles.tags}>
                    {group.list.map((text, tag) => {
                      const place = placeOf(category, index, tag);
                      return (
                        <Tag
                          key={place}
                          place={place}
                          text={text}
                          isChosen={Boolean(choice.get(place))}
                          onPress={toggle}
                        />
                      );
                    })}
                  </View>
                </View>
              ))}
            </View>
          ))}
        </ScrollView>
        {isOpen && !known && <FirstLoad load={load} style={StyleSheet.absoluteFill} />}
      </View>
      <View
        style={[
          styles.foot,
          { height: FOOT_HEIGHT + GOD.SAFE_INSETS.bottom, paddingBottom: GOD.SAFE_INSETS.bottom },
        ]}
      >
        {chosen.length ? (
          <>
            <Text style={styles.footText}>
              已经选择了
              <Text style={[styles.total, { color: GOD.Theme.theme }]}> {chosen.length} </Text>
              个Tag
            </Text>
            <Touch
              onPress={() => callback(chosen)}
              style={[styles.button, { backgroundColor: GOD.Theme.theme }]}
            >
              <Text style={styles.buttonText}>前往生成</Text>
            </Touch>
          </>
        ) : (
          <Text style={styles.footHint}>请选择Tag</Text>
        )}
      </View>
    </View>
  );
}

interface CategoryEntryProps {
  name: string;
  count: number;
  onPress(): void;
}

const CategoryEntry = ({ name, count, onPress }: CategoryEntryProps) => (
  <Touch onPress={onPress} style={styles.category}>
    <Text numberOfLines={3} style={styles.categoryName}>
      {name}
    </Text>
    {count > 0 && (
      <View style={[styles.badge, { backgroundColor: GOD.Theme.theme }]}>
        <Text style={styles.badgeText}>{count}</Text>
      </View>
    )}
  </Touch>
);

interface TagProps {
  place: string;
  text: string;
  isChosen: boolean;
  onPress(place: string, text: string): void;
}

const Tag = memo(function Tag({ place, text, isChosen, onPress }: TagProps) {
  return (
    <Touch
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      onPress={() => onPress(place, text)}
      style={[styles.tag, isChosen && { backgroundColor: GOD.Theme.theme }]}
    >
      <Text numberOfLines={1} style={[styles.tagText, isChosen && styles.chosenText]}>
        {text}
      </Text>
    </Touch>
  );
});

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: tint.page },
  lists: { flex: 1, flexDirection: 'row' },
  categories: { width: 70, backgroundColor: tint.white },
  category: { minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: 6 },
  categoryName: { textAlign: 'center', fontSize: 14, color: tint.soft },
  badge: {
    position: 'absolute',
    top: 4,
    right: 4,
    minWidth: 18,
    height: 18,
    paddingHorizontal: space.tight,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: { fontSize: 11, fontWeight: '600', color: tint.white },
  blocks: { flex: 1 },
  blocksContent: { paddingHorizontal: space.apart, paddingBottom: 20 },
  group: { paddingTop: space.edge },
  groupHead: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 10 },
  groupName: { fontSize: 14, fontWeight: '700', color: tint.ink },
  line: { flex: 1, height: 1, backgroundColor: '#d9dce1' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.near },
  tag: {
    maxWidth: '100%',
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: space.apart,
    borderRadius: 6,
    backgroundColor: tint.white,
  },
  tagText: { fontSize: 13, color: tint.soft },
  chosenText: { color: tint.white },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.edge,
    backgroundColor: tint.white,
  },
  footText: { fontSize: 14, color: tint.soft },
  footHint: { flex: 1, textAlign: 'center', fontSize: 14, color: tint.faint },
  total: { fontSize: 18, fontWeight: '700' },
  button: { height: 42, justifyContent: 'center', paddingHorizontal: 24, borderRadius: 21 },
  buttonText: { fontSize: 15, fontWeight: '600', color: tint.white },
});

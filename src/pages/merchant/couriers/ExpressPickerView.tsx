// The list of carriers with a search field and a letter index.
import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { InputProps } from '@/components/fields/Input';
import { GUIDE_WIDTH, LetterGuide } from '@/components/pickers/LetterGuide';
import { PICK_ROW, PickList } from '@/components/pickers/PickList';
import { SearchHeader } from '@/components/search/SearchHeader';
import { Touch } from '@/components/Touch';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { keyboard } from '@/platform/keyboard/keyboard';

import { type CourierRow, CourierTable } from './CourierTable';

export interface ExpressPickerOptions {
  /** Placeholder of the search field. */
  title?: string;
  /** Initial text of the field; the search starts only when it changes. */
  value?: string;
  inputProps?: InputProps;
}

interface Props extends ExpressPickerOptions {
  close(): void;
  onPick(row: CourierRow, position: number): void;
}

const ROWS = CourierTable.map((row, position) => ({ row, position }));
/** Position of each section's head. */
const SECTIONS = new Map(
  ROWS.filter(({ row }) => row.t === '').map(({ row, position }) => [row.n, position]),
);
const ICONS = { HOT: 'icon-df-collect' };

export function ExpressPickerView({ title = 'system.express_t1', value, ...props }: Props) {
  const [text, setText] = useState('');
  const list = useRef<FlatList<(typeof ROWS)[0]>>(null);
  const height = useRef(0);
  const rows = text === '' ? ROWS : ROWS.filter(({ row }) => row.n.includes(text));

  const showSection = (name: string) => {
    const end = Math.max(0, PICK_ROW * rows.length - height.current);
    const offset = Math.min(PICK_ROW * SECTIONS.get(name)!, end);
    list.current?.scrollToOffset({ offset, animated: false });
  };
  return (
    <View style={styles.page}>
      <SearchHeader
        placeholder={GOD.fn.lang(title)}
        defaultValue={value}
        wait={0}
        {...props.inputProps}
        // The field also reports its initial text, which must not start a search.
        onSearch={(next) => setText((before) => (before === '' && next === value ? '' : next))}
        onBack={props.close}
      />
      <View style={styles.list}>
        <PickList
          ref={list}
          searched={text}
          data={rows}
          keyExtractor={({ position }) => String(position)}
          onLayout={({ nativeEvent }) => {
            height.current = nativeEvent.layout.height;
          }}
          renderItem={({ item: { row, position } }) =>
            row.t === '' ? (
              <View style={[styles.row, styles.section]}>
                <Text style={styles.sectionText}>{row.n}</Text>
              </View>
            ) : (
              <Touch
                isRow
                style={styles.row}
                onPress={() => {
                  keyboard.dismiss();
                  props.onPick(row, position);
                }}
              >
                <MiddleCutText style={styles.name}>{row.n}</MiddleCutText>
              </Touch>
            )
          }
        />
        <LetterGuide letters={[...SECTIONS.keys()]} icons={ICONS} onPress={showSection} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  /** Below the header, so that the letter index beside the rows does not cover it. */
  list: { flex: 1 },
  row: {
    height: PICK_ROW,
    justifyContent: 'center',
    paddingLeft: 15,
    paddingRight: GUIDE_WIDTH + 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  section: { backgroundColor: tint.panel },
  sectionText: { fontSize: 13, color: tint.faint },
  name: { fontSize: 15, color: tint.ink },
});

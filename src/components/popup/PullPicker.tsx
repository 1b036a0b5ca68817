// A single-choice list that slides up from the bottom.
import { Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space } from '@/app/look';
import { overlay } from '@/platform/overlay/layers';
import { scrollShield } from '@/platform/touch/scrollShield';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import type { PopupSettings } from './Popup';
import { DragMark } from './DragMark';

export interface PullPickerOptions<Item> extends PopupSettings {
  /** 1: icon, title, right text and arrow; 2: text and a dot on the chosen row; 3: a centred text. */
  itemType?: 1 | 2 | 3;
  getItemText?: (item: Item, index: number) => string;
  renderItem?: (item: Item, index: number, selected: boolean, choose: () => void) => ReactNode;
}

/** The content of a row of type 1. */
interface RichItem {
  title?: string;
  right?: string;
  icon?: ReactElement | string | number;
}

interface RowProps {
  item: unknown;
  title: string;
  selected: boolean;
  onPress(): void;
}

const colors = WidgetPalette.PullPicker;
const LINE = 1.2 * StyleSheet.hairlineWidth;
const LIST_HEIGHT = 200;
const TITLE_HEIGHT = 61;
const DOT_HEIGHT = 25;

export class PullPicker {
  /** Returns the key of the sheet. `onSelected` is called at once, while the sheet is still closing. */
  static show<Item>(
    title: string | null,
    items: readonly Item[],
    selectedIndex: number,
    onSelected?: (item: Item, index: number) => void,
    { itemType = 1, getItemText, renderItem, ...settings }: PullPickerOptions<Item> = {},
  ) {
    const Row = itemType === 2 ? DotRow : itemType === 3 ? CentredRow : RichRow;
    const view = overlay.show({
      kind: 'pull',
      content: (
        <View
          style={[styles.panel, { maxHeight: LIST_HEIGHT + (title ? TITLE_HEIGHT : DOT_HEIGHT) }]}
        >
          {title === null ? (
            <DragMark background={colors.headerBox} color={colors.headerDotBg} />
          ) : (
            <View style={styles.titleRow}>
              <Text style={styles.title}>{title}</Text>
            </View>
          )}
          <View style={styles.list} {...scrollShield}>
            <ScrollView showsVerticalScrollIndicator={false}>
              {items.map((item, index) => {
                const selected = index === selectedIndex;
                const choose = () => {
                  view.close(true);
                  onSelected?.(item, index);
                };
                if (renderItem) {
                  return (
                    <Fragment key={index}>{renderItem(item, index, selected, choose)}</Fragment>
                  );
                }
                const text = getItemText ? getItemText(item, index) : textOf(item);
                return (
                  <Row key={index} item={item} title={text} selected={selected} onPress={choose} />
                );
              })}
              <View style={{ height: GOD.SAFE_INSETS.bottom }} />
            </ScrollView>
          </View>
        </View>
      ),
      ...settings,
    });
    return view.key;
  }
}

const textOf = (item: unknown) =>
  typeof item === 'object' ? ((item as RichItem | null)?.title ?? '') : String(item ?? '');

function RichRow({ item, selected, onPress }: RowProps) {
  const { title, right = '', icon } = (item ?? {}) as RichItem;
  const textStyle = [styles.richText, { color: selected ? colors.selected1 : colors.unSelected1 }];
  return (
    <Touch
      onPress={onPress}
      style={styles.richRow}
      pressedStyle={{ backgroundColor: colors.touchActive }}
    >
      {icon !== undefined && <View style={styles.richIcon}>{pictureOf(icon)}</View>}
      <Text style={[textStyle, styles.grow]}>{title}</Text>
      <Text style={textStyle}>{right}</Text>
      <View style={styles.richArrow}>
        <Icon
          name="icon-right"
          size={18}
          color={selected ? colors.selected2 : colors.unSelected2}
        />
      </View>
    </Touch>
  );
}

function pictureOf(icon: RichItem['icon']) {
  if (isValidElement(icon)) return icon;
  const source = typeof icon === 'string' ? { uri: icon } : (icon as ImageSourcePropType);
  return <Image source={source} style={styles.richPicture} />;
}

function DotRow({ title, selected, onPress }: RowProps) {
  return (
    <Touch
      onPress={onPress}
      style={{ backgroundColor: colors.container2 }}
      pressedStyle={{ backgroundColor: colors.touchActive2 }}
    >
      <View style={styles.dotRow}>
        <Text numberOfLines={1} style={[styles.dotText, styles.grow]}>
          {title}
        </Text>
        <View style={[styles.dot, selected && { backgroundColor: colors.dot2 }]} />
      </View>
    </Touch>
  );
}

function CentredRow({ title, selected, onPress }: RowProps) {
  return (
    <View style={styles.centredCell}>
      <Touch
        onPress={onPress}
        style={styles.centredRow}
        pressedStyle={{ backgroundColor: colors.touchActive3 }}
      >
        <Text
          numberOfLines={1}
          style={[styles.centredText, { color: selected ? colors.selected3 : colors.unSelected3 }]}
        >
          {title}
        </Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: colors.container,
  },
  titleRow: {
    paddingHorizontal: space.apart,
    paddingVertical: 5,
    minHeight: 36,
    justifyContent: 'center',
  },
  title: { textAlign: 'center', fontSize: 14, color: colors.title },
  list: { flexShrink: 1 },
  grow: { flex: 1 },
  richRow: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 20,
    paddingRight: 10,
    borderTopWidth: LINE,
    borderTopColor: colors.borderTopColor1,
    backgroundColor: colors.container1,
  },
  richIcon: { width: 45 },
  richPicture: { width: 28, height: 28 },
  richText: { fontSize: 16 },
  richArrow: { width: 20, alignItems: 'flex-end' },
  dotRow: {
    height: 45,
    marginLeft: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: LINE,
    borderTopColor: colors.borderTopColor2,
  },
  dotText: { fontSize: 15, color: colors.title2 },
  dot: { width: 10, height: 10, borderRadius: 5, marginHorizontal: 15 },
  centredCell: {
    height: 50,
    overflow: 'hidden',
    backgroundColor: colors.container3,
    borderTopWidth: LINE,
    borderTopColor: colors.borderTopColor3,
  },
  centredRow: {
    minHeight: 53,
    justifyContent: 'center',
    overflow: 'hidden',
    paddingHorizontal: space.apart,
    paddingVertical: space.near,
    backgroundColor: colors.container3a,
  },
  centredText: { textAlign: 'center', fontSize: 16 },
});

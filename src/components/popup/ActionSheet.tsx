// A short list of actions that slides up. The chosen action is called once the sheet has disappeared.
import { type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { overlay } from '@/platform/overlay/layers';

import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import type { PopupSettings } from './Popup';
import { DragMark } from './DragMark';

export interface ActionItem {
  title: ReactNode;
  /**
   * If missing, choosing the item just closes the sheet.
   */
  onPress?: () => unknown;
  disabled?: boolean;
}

const colors = WidgetPalette.ActionSheet;

/**
 * Shows the items in an overlay and remembers the chosen one while the sheet closes. The handler
 * runs from `onHidden`, so whatever it opens does not meet a sheet that is still on the screen.
 * The cancel item takes the same path and may have a handler of its own.
 */
export class ActionSheet {
  /** `items` is a list, or a record with the handler of each title. */
  static show(
    title: string | null,
    items: readonly ActionItem[] | Record<string, () => unknown>,
    cancelItem?: ActionItem | null,
    options: PopupSettings = {},
  ) {
    // The casts are needed because `Array.isArray` does not narrow a readonly array. In a record,
    // titles that look like whole numbers come first in ascending order, whatever order they were
    // written in; a list keeps its order.
    const list = Array.isArray(items) ? (items as ActionItem[]) : toItems(items as never);
    // Stays undefined if the sheet closes without a choice, and then no handler is called.
    let chosen: ActionItem | undefined;
    // Reads `view`, which is declared below. This works because a row can be pressed only after
    // `overlay.show` has returned.
    const choose = (item: ActionItem) => {
      chosen = item;
      view.close(true);
    };
    const view = overlay.show({
      kind: 'pull',
      content: (
        <View style={styles.panel}>
          {title === null ? (
            <DragMark background={colors.headerWrap} color={colors.dot} />
          ) : (
            <>
              <Text style={styles.title}>{title}</Text>
              <View style={styles.titleLine} />
            </>
          )}
          {list.map((item, index) => (
            <Row key={index} item={item} hasLine={index > 0} onPress={choose} />
          ))}
          {cancelItem && (
            <>
              <View style={styles.gap} />
              <Row item={cancelItem} isCancel onPress={choose} />
            </>
          )}
          <View style={{ height: GOD.SAFE_INSETS.bottom }} />
        </View>
      ),
      ...options,
      // Has to follow `...options`: placed before it, the caller's `onHidden` would replace this
      // one and the chosen action would never run. The caller's function is called first, then the
      // action.
      onHidden: () => {
        options.onHidden?.();
        chosen?.onPress?.();
      },
    });
    return view.key;
  }
}

/**
 * Only titles that start with "lang." are translated. Titles in a list are shown as given, so
 * their caller translates them.
 */
const toItems = (items: Record<string, () => unknown>): ActionItem[] =>
  Object.entries(items).map(([title, onPress]) => ({
    title: title.startsWith('lang.') ? GOD.fn.lang(title) : title,
    onPress,
  }));

function Row({
  item,
  hasLine,
  isCancel,
  onPress,
}: {
  item: ActionItem;
  hasLine?: boolean;
  isCancel?: boolean;
  onPress(item: ActionItem): void;
}) {
  const { title, disabled } = item;
  // React Native needs text inside a `Text`. An element is drawn as it is, so the cancel and
  // disabled styles do not reach it, although `disabled` still goes to `Touch`.
  const isText = typeof title === 'string' || typeof title === 'number';
  return (
    <Touch
      isRow
      disabled={disabled}
      onPress={() => onPress(item)}
      style={[styles.row, hasLine && styles.line]}
    >
      {isText ? (
        <Text style={[styles.text, isCancel && styles.cancel, disabled && styles.disabled]}>
          {title}
        </Text>
      ) : (
        title
      )}
    </Touch>
  );
}

/**
 * `overflow: 'hidden'` keeps the header and the rows from painting over the rounded corners.
 */
const styles = StyleSheet.create({
  panel: {
    width: '100%',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: colors.container,
  },
  title: { padding: space.apart, textAlign: 'center', fontSize: 14, color: colors.title },
  titleLine: { height: 1, marginHorizontal: 30, backgroundColor: colors.headerSeparator },
  row: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.edge,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.headerSeparator },
  gap: { height: 6, backgroundColor: tint.panel },
  text: { fontSize: 16, color: tint.ink },
  cancel: { color: tint.soft },
  disabled: { opacity: 0.35 },
});

// Two small menus that stand beside something on the screen: a list hung from a rectangle, and a menu at a point.
import { isValidElement, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay, type Rect } from '@/platform/overlay/layers';

import { Icon } from '../icon';

export interface PopoverOptions {
  /** Puts the right edges of the list and its anchor under each other. */
  alignEnd?: boolean;
  /** Size of the arrow that points at the anchor; 0 for none. */
  arrowSize?: number;
  /** Space between the arrow and the list's corner. */
  cornerSpacing?: number;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  pressedColor?: string;
}

const DARK = '#4c4c4c';
const PRESSED = '#575757';

export class PopoverPicker {
  static show<Item extends ReactNode>(
    fromBounds: Rect,
    items: readonly Item[],
    selectedIndex: number,
    onSelected?: (item: Item, index: number) => void,
    options: PopoverOptions = {},
  ) {
    const { alignEnd, arrowSize = 14, cornerSpacing = 12, pressedColor = PRESSED } = options;
    keyboard.dismiss();
    const view = overlay.show({
      kind: 'anchored',
      at: fromBounds,
      alignEnd,
      gap: 4,
      content: (
        <View>
          {arrowSize > 0 && (
            <View
              style={[
                styles.arrow,
                alignEnd ? { alignSelf: 'flex-end', marginRight: cornerSpacing } : styles.centred,
                {
                  borderLeftWidth: arrowSize / 2,
                  borderRightWidth: arrowSize / 2,
                  borderBottomWidth: arrowSize / 2,
                },
              ]}
            />
          )}
          <View style={[styles.list, options.style]}>
            {items.map((item, index) => (
              <Pressable
                key={index}
                accessibilityRole="button"
                onPress={() => {
                  view.close(true);
                  onSelected?.(item, index);
                }}
                style={({ pressed }) => [
                  styles.item,
                  options.itemStyle,
                  pressed && { backgroundColor: pressedColor },
                ]}
              >
                {isValidElement(item) ? item : <Text style={styles.text}>{item}</Text>}
                {index === selectedIndex && (
                  <Icon name="icon-df-checked" size={14} color={tint.white} style={styles.mark} />
                )}
              </Pressable>
            ))}
          </View>
        </View>
      ),
    });
    return view.key;
  }
}

export interface MenuItem {
  title: string;
  /** Name of an icon. */
  icon?: string;
  onPress?: () => void;
}

export class OverlayPopMenu {
  static show(
    fromBounds: { x: number; y: number },
    items: readonly MenuItem[],
    { alignEnd }: Pick<PopoverOptions, 'alignEnd'> = {},
  ) {
    keyboard.dismiss();
    const view = overlay.show({
      kind: 'anchored',
      at: { ...fromBounds, width: 0, height: 0 },
      alignEnd,
      content: (
        <View style={[styles.list, styles.menu]}>
          {items.map(({ title, icon, onPress }) => (
            <Pressable
              key={title}
              accessibilityRole="button"
              onPress={() => {
                view.close(true);
                onPress?.();
              }}
              style={({ pressed }) => [styles.menuItem, pressed && { backgroundColor: PRESSED }]}
            >
              {icon && <Icon name={icon} size={18} color={tint.white} />}
              <Text style={styles.menuText}>{title}</Text>
            </Pressable>
          ))}
        </View>
      ),
    });
    return view.key;
  }
}

const styles = StyleSheet.create({
  arrow: {
    width: 0,
    height: 0,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: DARK,
  },
  centred: { alignSelf: 'center' },
  list: { borderRadius: 8, overflow: 'hidden', backgroundColor: DARK },
  item: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 14, minHeight: 44 },
  text: { color: tint.white, fontSize: 15 },
  mark: { marginLeft: 10 },
  menu: { flexDirection: 'row' },
  menuItem: {
    alignItems: 'center',
    gap: space.tight,
    paddingHorizontal: space.edge,
    paddingVertical: 10,
  },
  menuText: { color: tint.white, fontSize: 12 },
});

// The menu in the header of a chat, for reloading or clearing the history.
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { PopoverPicker } from '@/components/popup/menus';
import { Touch } from '@/components/Touch';

interface Props {
  onReload(): void;
  onClear(): void;
}

const entry = (icon: string, text: string) => (
  <View style={styles.entry}>
    <Icon name={icon} size={18} color={tint.white} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

export function HistoryMenu({ onReload, onClear }: Props) {
  const button = useRef<View>(null);
  const open = () => {
    if (!GOD.fn.isLogin()) return;
    button.current?.measureInWindow((x, _y, width) => {
      PopoverPicker.show(
        { x, y: 0, width, height: GOD.APP_TOP_HEIGHT - 5 },
        [entry('icon-df-refresh', '重新加载'), entry('icon-destroy', '清空记录')],
        -1,
        (_item, index) => (index === 0 ? onReload() : onClear()),
        {
          alignEnd: true,
          arrowSize: 14,
          cornerSpacing: 12,
          style: styles.list,
          itemStyle: styles.item,
        },
      );
    });
  };
  return (
    <Touch
      ref={button}
      accessibilityLabel="更多"
      hitSlop={BUTTON_SLOP}
      style={styles.button}
      onPress={open}
    >
      <Icon name="icon-moreandroid" size={22} color="#2d2d2d" />
    </Touch>
  );
}

/** Not on the left, where another button can be. */
const BUTTON_SLOP = { top: space.near, right: space.near, bottom: space.near };

const styles = StyleSheet.create({
  button: { width: 36, height: 40, alignItems: 'flex-end', justifyContent: 'center' },
  list: { width: 120 },
  item: { height: 50 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  text: { fontSize: 15, color: tint.white },
});

// The header above a web page: buttons for the previous and the first page, and the app's logo, which closes the web
// page.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch, TouchArea } from '../Touch';
import { HeaderBar } from '../header/HeaderBar';

interface Props {
  title: string;
  onBack(): void;
  onHome(): void;
  onLeave(): void;
  /** Called for a press beside the two buttons. */
  onPressBeside?(): void;
}

const RED = tint.red;
/** The sides are wide enough for two buttons on the smallest phone. */
const SHARES = [2, 3, 2];

export function WebHeader({ title, onBack, onHome, onLeave, onPressBeside }: Props) {
  const side = { width: GOD.APP_HEADERBAR_HEIGHT, height: GOD.APP_HEADERBAR_HEIGHT };
  const button = (label: string, name: string, onPress: () => void) => (
    <Touch accessibilityLabel={label} style={[styles.button, side]} onPress={onPress}>
      <Icon name={name} size={18} color={tint.white} />
    </Touch>
  );
  return (
    <HeaderBar
      theme={RED}
      border={false}
      barFlex={SHARES}
      leftBarStyle={styles.left}
      leftBar={
        <View style={styles.buttons}>
          {button('返回', 'icon-left', onBack)}
          {button('首页', 'icon-home1', onHome)}
          {onPressBeside && <TouchArea style={styles.rest} onPress={onPressBeside} />}
        </View>
      }
      centerTitle={title}
      centerTitleStyle={styles.title}
      rightBar={<Icon name="icon-diy-logo" size={26} color={tint.white} />}
      rightLabel="退出"
      rightOnPress={onLeave}
    />
  );
}

const styles = StyleSheet.create({
  left: { paddingLeft: 0 },
  buttons: { width: '100%', flexDirection: 'row' },
  button: { alignItems: 'center', justifyContent: 'center' },
  rest: { flex: 1 },
  title: { color: tint.white },
});

// Offers an application, and shows the state of a sent one below.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Action {
  title: string;
  onPress(): void;
}

interface Props {
  title: string;
  text: string;
  /** Runs on a press anywhere on the upper part. */
  action?: Action | null;
  /** State of the application. Amber if it has an action for the user. */
  state?: { title: string; text: string; action?: Action | null } | null;
}

export const StatusCard = ({ title, text, action, state }: Props) => (
  <View>
    <Touch style={styles.panel} onPress={action?.onPress}>
      <View style={styles.row}>
        <Icon name="icon-diy-OnlineBusinesses" size={26} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {action && <Lead title={action.title} color={GOD.Theme.theme} />}
      </View>
      <Text style={styles.text}>{text}</Text>
    </Touch>
    {state && (
      <View
        style={[styles.state, { backgroundColor: state.action ? tint.amber : GOD.Theme.theme }]}
      >
        <View style={styles.row}>
          <Text style={[styles.title, styles.light]}>{state.title}</Text>
          {state.action && (
            <Touch hitSlop={10} onPress={state.action.onPress}>
              <Lead title={state.action.title} color={tint.white} />
            </Touch>
          )}
        </View>
        {state.text !== '' && <Text style={[styles.text, styles.light]}>{state.text}</Text>}
      </View>
    )}
  </View>
);

const Lead = ({ title, color }: { title: string; color: string }) => (
  <View style={styles.lead}>
    <Text style={[styles.leadText, { color }]}>{title}</Text>
    <Icon name="icon-right" size={12} color={color} />
  </View>
);

const ROUND = 12;

const styles = StyleSheet.create({
  panel: {
    gap: space.near,
    padding: space.edge,
    borderRadius: ROUND,
    backgroundColor: tint.white,
    // The panel's round corners overlap the state below.
    zIndex: 1,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.ink },
  text: { fontSize: 13, lineHeight: 20, color: tint.soft },
  light: { color: tint.white },
  lead: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  leadText: { fontSize: 14 },
  state: {
    gap: space.tight,
    marginTop: -ROUND,
    paddingTop: ROUND + space.apart,
    paddingBottom: space.apart,
    paddingHorizontal: space.edge,
    borderBottomLeftRadius: ROUND,
    borderBottomRightRadius: ROUND,
  },
});

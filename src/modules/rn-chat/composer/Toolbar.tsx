// The panel with buttons for sending pictures, red packets, places and more.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

export interface Tool {
  label: string;
  icon: string;
  size?: number;
  onPress(): void;
}

export const Toolbar = ({ tools }: { tools: readonly Tool[] }) => (
  <View style={styles.tools}>
    {tools.map(({ label, icon, size = 32, onPress }) => (
      <Touch key={label} style={styles.tool} onPress={onPress}>
        <View style={styles.tile}>
          <Icon name={icon} size={size} color="#333" />
        </View>
        <Text style={styles.label}>{label}</Text>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  tools: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'space-evenly',
    backgroundColor: tint.panel,
  },
  tool: { width: '25%', alignItems: 'center', gap: space.near },
  tile: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: tint.white,
  },
  label: { fontSize: 12, color: tint.soft },
});

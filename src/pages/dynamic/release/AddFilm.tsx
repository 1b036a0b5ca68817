// Stands beside the button for pictures while there are none: a post holds either pictures or a film.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space } from '@/app/look';
import { Icon } from '@/components/icon';

interface Props {
  size: number;
  onPress(): void;
}

export const AddFilm = ({ size, onPress }: Props) => (
  <View style={[styles.cell, { width: size, height: size }]}>
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <Icon name="icon-video1" size={26} color="#aaa" />
      <Text numberOfLines={1} style={styles.text}>
        添加视频
      </Text>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  cell: { padding: 3 },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
    borderRadius: 8,
    backgroundColor: '#f7f7f7',
  },
  pressed: { opacity: 0.7 },
  text: { fontSize: 12, color: '#6f6f6f' },
});

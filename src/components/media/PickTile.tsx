// The button in a grid that adds a picture or a video.
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';

interface Props {
  title: string;
  icon: string;
  size: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  onPress(): void;
}

/** Space between the content of a cell and its edges. */
export const CELL_SPACE = 3;

export const PickTile = ({ title, icon, size, style, textStyle, onPress }: Props) => (
  <View style={[styles.cell, { width: size, height: size }]}>
    <Touch style={[styles.tile, style]} onPress={onPress}>
      <Icon name={icon} size={26} color="#aaa" />
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {title}
      </Text>
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  cell: { padding: CELL_SPACE },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
    borderRadius: 8,
    backgroundColor: tint.panel,
  },
  text: { maxWidth: '100%', fontSize: 12, color: '#6f6f6f' },
});

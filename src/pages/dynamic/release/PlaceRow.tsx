import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  name: string;
  color?: string;
  address?: string;
  isChosen?: boolean;
  onPress(): void;
}

export const PLACE_ROW = 71;

export const PlaceRow = ({ name, color, address, isChosen = false, onPress }: Props) => (
  <Touch aria-pressed={isChosen} onPress={onPress} isRow style={styles.row}>
    <View style={styles.words}>
      <Text numberOfLines={1} style={[styles.name, color ? { color } : null]}>
        {name}
      </Text>
      {Boolean(address) && (
        <Text numberOfLines={1} style={styles.address}>
          {address}
        </Text>
      )}
    </View>
    {isChosen && <Icon name="icon-df-success5" size={20} color={[GOD.Theme.theme, tint.white]} />}
  </Touch>
);

const styles = StyleSheet.create({
  row: {
    height: PLACE_ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.edge,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  words: { flex: 1, gap: 6 },
  name: { fontSize: 16, color: tint.ink },
  address: { fontSize: 12, color: '#737373' },
});

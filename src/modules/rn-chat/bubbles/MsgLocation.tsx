// A place: its name, its address and a picture of the map.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

import { Bubble } from './Bubble';
import type { BubbleProps } from './bubbleProps';

export default function MsgLocation({ item, ...bubble }: BubbleProps<'loc2'>) {
  const { name, address, thumb } = item.body;
  return (
    <Bubble
      {...bubble}
      isSelf={item.isSelf}
      color={tint.white}
      label={`位置 ${name}`}
      style={styles.card}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.address}>
          {address}
        </Text>
      </View>
      <View style={styles.map}>
        {thumb !== '' && (
          <ImageUri source={{ uri: GOD.fn.thumb(thumb, 500) }} style={StyleSheet.absoluteFill} />
        )}
        <Icon
          name="icon-local4"
          size={34}
          color={[GOD.Theme.theme, tint.white, 'transparent']}
          style={styles.pin}
        />
      </View>
    </Bubble>
  );
}

const styles = StyleSheet.create({
  card: { width: 240 },
  words: { paddingHorizontal: space.apart, paddingVertical: space.near, gap: 2 },
  name: { fontSize: 16, color: tint.ink },
  address: { fontSize: 12, color: '#b2b2b2' },
  map: {
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 6,
    borderBottomRightRadius: 6,
    overflow: 'hidden',
    backgroundColor: tint.blank,
  },
  pin: { marginBottom: 30, pointerEvents: 'none' },
});

// The current assistant of the first tab. A tap opens the list of assistants.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import type { AiHuman } from '../personas';
import { Chips } from './Chips';

interface Props {
  persona: AiHuman;
  onPress(): void;
}

export const PersonaCard = ({ persona, onPress }: Props) => (
  <Touch accessibilityLabel="更换助理" isRow style={styles.card} onPress={onPress}>
    <View style={[styles.frame, { borderColor: GOD.Theme.start }]}>
      {persona.imgsrc ? (
        <ImageUri
          source={{ uri: GOD.fn.thumb(persona.imgsrc, 100) }}
          style={styles.picture}
          radius={PICTURE / 2}
        />
      ) : (
        <Icon name="icon-diy-logo" size={40} />
      )}
    </View>
    <View style={styles.words}>
      <View style={styles.heading}>
        <Text numberOfLines={1} style={styles.title}>
          {persona.title || 'OrbelleAI'}
        </Text>
        <Chips labels={persona.tag} />
      </View>
      {Boolean(persona.content) && (
        <Text numberOfLines={2} style={styles.content}>
          {persona.content}
        </Text>
      )}
    </View>
    <Icon name="icon-df-right" size={14} color={tint.hint} />
  </Touch>
);

const FRAME = 60;
const PICTURE = 52;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.edge,
    paddingVertical: space.apart,
    backgroundColor: tint.white,
    boxShadow: '0 4px 14px rgba(31,35,41,.05)',
    zIndex: 1,
  },
  frame: {
    width: FRAME,
    height: FRAME,
    borderRadius: FRAME / 2,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: PICTURE, height: PICTURE },
  words: { flex: 1, gap: space.tight },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    flexWrap: 'wrap',
    columnGap: space.near,
    rowGap: space.tight,
  },
  title: { fontSize: 17, fontWeight: '700', color: tint.ink },
  content: { fontSize: 13, lineHeight: 19, color: tint.faint },
});

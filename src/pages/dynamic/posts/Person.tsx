// The author of a post or comment: a portrait and a name, which open the author's page.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { SexIcon } from '@/components/SexIcon';
import { Touch } from '@/components/Touch';

import { nameTint } from '../nameTint';

interface PortraitProps {
  uri: string;
  onPress(): void;
}

export const Portrait = ({ uri, onPress }: PortraitProps) => (
  <ImageUri
    accessibilityLabel="头像"
    source={{ uri: GOD.fn.thumb(uri, 100, 80) }}
    bgSize={32}
    radius={PORTRAIT / 2}
    style={styles.portrait}
    onPress={onPress}
  />
);

interface NameProps {
  name: string;
  /** 1 male, 2 female. */
  sex: number;
}

export const PersonName = ({ name, sex }: NameProps) => (
  <View style={styles.line}>
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    <SexIcon sex={sex} />
  </View>
);

interface AuthorProps extends NameProps {
  portrait: string;
  signature: string;
  headerOnPress(): void;
  userOnPress(): void;
  /** Shown at the end of the row. */
  children?: ReactNode;
}

export const AuthorRow = ({ portrait, name, sex, signature, children, ...press }: AuthorProps) => (
  <View style={styles.row}>
    <Portrait uri={portrait} onPress={press.headerOnPress} />
    <Touch style={styles.words} onPress={press.userOnPress}>
      <PersonName name={name} sex={sex} />
      {signature !== '' && (
        <Text numberOfLines={1} style={styles.signature}>
          {signature}
        </Text>
      )}
    </Touch>
    {children}
  </View>
);

const PORTRAIT = 44;
/** Space between the portrait and the texts. */
const GAP = 10;

/** Distance of the texts from the portrait's left edge. */
export const BESIDE_PORTRAIT = PORTRAIT + GAP;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  portrait: { width: PORTRAIT, height: PORTRAIT, backgroundColor: tint.panel },
  words: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 15, fontWeight: 'bold', color: nameTint },
  signature: { fontSize: 12, lineHeight: 16, color: tint.faint },
});

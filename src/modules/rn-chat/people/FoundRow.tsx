// The user that a search has found.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import type { UserSearchRecord } from './foundUser';

export const FoundRow = ({ user, onPress }: { user: UserSearchRecord; onPress(): void }) => (
  <>
    <Touch onPress={onPress} isRow style={styles.row}>
      <ImageUri
        source={{ uri: GOD.fn.thumb(user.user_headimg, 100) }}
        style={styles.portrait}
        radius={5}
      />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {user.nickname}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          ID: {user.user_id}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {user.signature}
        </Text>
      </View>
      <Icon name="icon-right" size={14} color={tint.hint} />
    </Touch>
    {user.is_friends_black === 1 && <Text style={styles.note}>对方在您的黑名单</Text>}
  </>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: 15,
    paddingVertical: space.apart,
    backgroundColor: tint.white,
  },
  portrait: { width: 60, height: 60 },
  words: { flex: 1, gap: space.tight },
  name: { fontSize: 16, color: tint.ink },
  text: { fontSize: 13, color: tint.faint },
  note: { padding: space.near, textAlign: 'center', fontSize: 13, color: tint.faint },
});

// The top of a profile: picture, name, ID and signature.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { SexIcon } from '@/components/SexIcon';
import { Touch } from '@/components/Touch';

import type { UserSearchRecord } from './foundUser';

type Props = Pick<UserSearchRecord, 'user_id' | 'nickname' | 'user_headimg' | 'signature' | 'sex'>;

export const ProfileCard = ({ user_id, nickname, user_headimg, signature, sex }: Props) => (
  <View style={styles.card}>
    <Touch
      accessibilityLabel="头像"
      onPress={() => ImageZoomViewer.show(user_headimg ? [user_headimg] : [], 0, true)}
    >
      <View style={styles.portrait}>
        {user_headimg !== '' && (
          <ImageUri
            source={{ uri: GOD.fn.thumb(user_headimg, 100) }}
            style={styles.portrait}
            radius={8}
          />
        )}
      </View>
      {sex > 0 && (
        <View style={styles.sex}>
          <SexIcon sex={sex} size={14} />
        </View>
      )}
    </Touch>
    <View style={styles.words}>
      <Text numberOfLines={2} style={styles.name}>
        {nickname}
      </Text>
      {user_id !== '' && (
        <Touch hitSlop={space.tight} onPress={() => GOD.fn.copy(user_id)} style={styles.id}>
          <Text numberOfLines={1} style={styles.text}>
            ID：{user_id}
          </Text>
          <Icon name="icon-df-copy2" size={14} color={tint.hint} />
        </Touch>
      )}
      <Text numberOfLines={1} style={styles.text}>
        {signature}
      </Text>
    </View>
  </View>
);

const PORTRAIT = 65;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: space.edge,
    paddingHorizontal: space.edge,
    paddingTop: space.apart,
    paddingBottom: 24,
    backgroundColor: tint.white,
  },
  portrait: { width: PORTRAIT, height: PORTRAIT, borderRadius: 8, backgroundColor: tint.panel },
  sex: {
    position: 'absolute',
    top: PORTRAIT - 13,
    right: -5,
    padding: 2,
    borderRadius: 9,
    backgroundColor: tint.white,
  },
  words: { flex: 1, gap: 5 },
  name: { fontSize: 20, fontWeight: '600', color: tint.ink },
  id: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6 },
  text: { flexShrink: 1, fontSize: 14, color: tint.faint },
});

// A user's own card, to be scanned by others or saved as a picture.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { BrandCode } from '@/components/BrandCode';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { useSavedView } from '@/components/media/useSavedView';
import { useWindowSize } from '@/platform/layout/window';
import type { Told } from '@/utils/shape';

export const userCard = {
  /** What the code says. */
  link_url: '',
  link_txt: '扫一扫上面的二维码图案，加我为好友',
  user_headimg: '',
  nickname: '',
} as const;

export type UserCard = Told<typeof userCard>;

export function CodeInfo({ info, close }: { info: UserCard; close(): void }) {
  const { view, isSave, save } = useSavedView();
  const side = useWindowSize().width - AROUND;

  return (
    <View ref={view} collapsable={false} style={[styles.card, { width: side + 2 * PADDING }]}>
      <View style={styles.head}>
        <ImageUri
          source={{ uri: GOD.fn.thumb(info.user_headimg, 100) }}
          style={styles.portrait}
          radius={5}
        />
        <Text numberOfLines={2} style={styles.name}>
          {info.nickname}
        </Text>
      </View>
      <View style={[styles.code, { width: side, height: side }]}>
        {info.link_url !== '' && <BrandCode text={info.link_url} size={side - 20} />}
      </View>
      <Text style={styles.caption}>{info.link_txt}</Text>
      <Pressable accessibilityRole="button" disabled={isSave} onPress={save} style={styles.save}>
        <Text style={styles.saveText}>{isSave ? '' : '保存图片'}</Text>
      </Pressable>
      {!isSave && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭"
          hitSlop={space.near}
          onPress={close}
          style={styles.close}
        >
          <Icon name="icon-df-close3" size={24} color={tint.hint} />
        </Pressable>
      )}
    </View>
  );
}

/** The window's width without the card's own: its margins and paddings. */
const AROUND = 120;
const PADDING = 30;

const styles = StyleSheet.create({
  card: { gap: space.edge, padding: PADDING, borderRadius: 12, backgroundColor: tint.white },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.apart, paddingRight: 10 },
  portrait: { width: 55, height: 55 },
  name: { flex: 1, fontSize: 17, fontWeight: '600', color: tint.ink },
  code: { alignItems: 'center', justifyContent: 'center', backgroundColor: tint.panel },
  caption: { marginHorizontal: -15, textAlign: 'center', fontSize: 12, color: tint.faint },
  save: { alignSelf: 'center', paddingHorizontal: space.edge },
  saveText: { height: 22, lineHeight: 22, fontSize: 15, color: tint.link },
  close: { position: 'absolute', top: space.apart, right: space.apart },
});

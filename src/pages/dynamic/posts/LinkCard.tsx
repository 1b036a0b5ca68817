// A shared link. It opens outside the app, and only if it is a web address.
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { Confirm } from '@/components/popup/Confirm';
import { Touch } from '@/components/Touch';
import { forgive } from '@/platform/system/faults';
import { links } from '@/platform/web/links';

import type { DynamicPost } from '../post';

type Props = Pick<DynamicPost, 'url_link' | 'url_ico' | 'url_name'>;

const openPage = (address: string) => {
  if (/^https?:/i.test(address)) links.open(address).catch(forgive('shared link'));
};

const askToOpen = (address: string) =>
  Confirm.open('在浏览器中打开连接？', [
    { text: '取消' },
    { text: '在浏览器打开', color: GOD.Theme.theme, onPress: () => openPage(address) },
  ]);

export const LinkCard = ({ url_link, url_ico, url_name }: Props) => (
  <Touch accessibilityRole="link" style={styles.card} onPress={() => askToOpen(url_link)}>
    {url_ico !== '' && (
      <ImageUri source={{ uri: GOD.fn.thumb(url_ico, 100) }} radius={4} style={styles.icon} />
    )}
    <Text numberOfLines={2} style={styles.name}>
      {url_name}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    padding: 6,
    borderRadius: 4,
    backgroundColor: tint.panel,
  },
  icon: { width: 40, height: 40 },
  name: { flex: 1, fontSize: 14, lineHeight: 19, color: tint.ink },
});

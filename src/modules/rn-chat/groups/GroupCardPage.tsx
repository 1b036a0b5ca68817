// A page with the card of a group, for users who have its QR code.
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { useReturn } from '@/app/returning';
import type { WayBack } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageUri } from '@/components/media/ImageUri';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { CapturedView } from '@/platform/pictures/CapturedView';
import type { Told } from '@/utils/shape';

import { type GroupCardRecord, groupCardAnswer } from './group';

type Answer = Told<typeof groupCardAnswer>;

interface PageProps {
  navigation: WayBack;
  group_number: string;
  children(card: GroupCardRecord, linkUrl: string): ReactNode;
}

export function GroupCardPage({ navigation, group_number, children }: PageProps) {
  const [answer, setAnswer] = useState<Answer | null>(null);
  const owner = useRef({}).current;
  const load = async () => {
    const loaded = await loadFor(owner, 'group_infomation_show', { group_number }, groupCardAnswer);
    if (loaded) setAnswer(loaded);
  };
  useReturn(load);
  const card = answer?.groupInfomationShowArray[0];
  return (
    <View style={styles.page}>
      <HeaderBar theme="transparent" navigation={navigation} />
      {card ? (
        <ScrollView contentContainerStyle={styles.content}>
          {children(card, answer.linkUrl)}
        </ScrollView>
      ) : (
        <FirstLoad load={load} />
      )}
    </View>
  );
}

interface CardProps {
  ref?: Ref<View>;
  picture: string;
  title: string;
  children?: ReactNode;
}

export const GroupCard = ({ ref, picture, title, children }: CardProps) => (
  <CapturedView ref={ref} style={styles.card}>
    <ImageUri source={{ uri: GOD.fn.thumb(picture, 200) }} style={styles.picture} radius={8} />
    <Text numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    {children}
  </CapturedView>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    gap: 24,
    justifyContent: 'center',
    padding: space.edge,
    paddingBottom: 60,
  },
  card: {
    alignItems: 'center',
    gap: space.apart,
    padding: space.edge,
    paddingVertical: 24,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  picture: { width: 70, height: 70, backgroundColor: tint.blank },
  title: { textAlign: 'center', fontSize: 17, fontWeight: '600', color: tint.ink },
});

// The page for buying a membership. The screens that use it add the plans and the payment methods.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { Carousel } from '@/components/Carousel';
import { FormScroll } from '@/components/form/FormScroll';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PillButton } from '@/components/header/PillButton';
import { ImageUri } from '@/components/media/ImageUri';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { GreenCard } from '@/components/GreenCard';
import { ScreenGlow } from '@/components/screen/ScreenGlow';
import { Touch } from '@/components/Touch';
import { read } from '@/utils/shape';

import { type Notice, type PlanOffer, planOffer } from './plan';

interface Props {
  navigation: ScreenNavigation;
  title: string;
  /** Shown on the card, behind the app's name. */
  subject: string;
  /** Shown at the end of the card. */
  cardEnd?: ReactNode;
  /** The button to the other page that sells memberships. */
  neighbour: { title: string; onPress(): void };
  /** null until loaded. */
  offer: PlanOffer | null;
  /** Width of the notices' pictures; undefined for their original size. */
  noticeThumb?: number;
  footer: ReactNode;
  onRefresh(): Promise<unknown>;
  onSubmit(): void;
  /** Shown once the offer has loaded. */
  children: ReactNode;
}

export function PlanPage(props: Props) {
  const { navigation, title, subject, cardEnd, neighbour, offer, children } = props;
  const { footer, noticeThumb, onRefresh, onSubmit } = props;
  const buyer = offer ?? { ...read({}, planOffer), nickname: GOD.userinfo.username };
  return (
    <View style={styles.page}>
      <ScreenGlow />
      <HeaderBar
        theme="transparent"
        centerTitle={title}
        rightTitle="订阅记录"
        barFlex={[3, 4, 3]}
        navigation={navigation}
        rightOnPress={() => navigation.navigate('VipSubRecord')}
      />
      <FormScroll
        footer={footer}
        onRefresh={onRefresh}
        onSubmit={onSubmit}
        contentContainerStyle={styles.content}
      >
        <View style={styles.user}>
          <Touch
            accessibilityLabel="个人信息"
            onPress={() => GOD.fn.isLogin() && navigation.navigate('PersonalSet')}
          >
            <ImageUri
              source={{ uri: GOD.fn.thumb(buyer.user_headimg, 100) }}
              style={styles.avatar}
              radius={AVATAR / 2}
            />
          </Touch>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.name}>
              {buyer.nickname}
            </Text>
            <Text numberOfLines={1} style={styles.grade}>
              {[buyer.user_grade_name, buyer.is_open].filter(Boolean).join(' · ')}
            </Text>
          </View>
          <PillButton {...neighbour} />
        </View>
        <GreenCard color="#2aad67">
          <View style={styles.card}>
            {buyer.openTypeArray.length > 0 && (
              <View style={styles.notices}>
                <Carousel
                  isVertical
                  height={NOTICE}
                  items={buyer.openTypeArray}
                  renderItem={(notice) => <NoticeLine {...notice} thumb={noticeThumb} />}
                />
              </View>
            )}
            <View style={styles.subject}>
              <View style={styles.texts}>
                <Text style={styles.brand}>
                  OrbelleAI<Text style={styles.faint}>・{subject}</Text>
                </Text>
                <Text style={styles.promise}>会员不限制对话次数</Text>
              </View>
              {cardEnd}
            </View>
          </View>
        </GreenCard>
        {offer ? children : <FirstLoad load={onRefresh} />}
      </FormScroll>
    </View>
  );
}

const NoticeLine = ({ ico, name, thumb }: Notice & { thumb?: number }) => (
  <View style={styles.notice}>
    <ImageUri source={{ uri: ico }} thumb={thumb} style={styles.face} radius={FACE / 2} />
    <Text numberOfLines={1} style={styles.noticeText}>
      {name}
    </Text>
  </View>
);

export const Heading = ({ children }: { children: string }) => (
  <Text style={styles.heading}>{children}</Text>
);

const AVATAR = 44;
const NOTICE = 28;
const FACE = 18;

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.apart, padding: space.apart },
  user: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  avatar: { width: AVATAR, height: AVATAR, backgroundColor: tint.white },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16, fontWeight: '600', color: tint.ink },
  grade: { fontSize: 12, color: tint.soft },
  card: { gap: space.apart, padding: space.edge, paddingTop: space.apart },
  notices: { borderRadius: NOTICE / 2, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,.12)' },
  notice: {
    height: NOTICE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.near,
  },
  face: { width: FACE, height: FACE },
  noticeText: { flex: 1, fontSize: 12, color: tint.white },
  subject: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  brand: { fontSize: 19, fontWeight: '700', color: tint.white },
  faint: { fontSize: 15, color: 'rgba(255,255,255,.8)' },
  promise: { fontSize: 13, color: tint.white },
  heading: { marginTop: space.tight, fontSize: 16, fontWeight: '700', color: tint.ink },
});

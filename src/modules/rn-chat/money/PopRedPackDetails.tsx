// The details of a red packet: its sender, and the shares that users have received.
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { HeaderBar, type HeaderBarHandle } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Popup } from '@/components/popup/Popup';
import { useWindowSize } from '@/platform/layout/window';

import { ChatRedPackGroup, ChatRedPackType } from '../constants';
import { GREETING, type RedPackRecord } from './redPackRecord';

interface Options {
  data: RedPackRecord;
}

const SOLID_FROM = 60;
const GOLD = '#c8a15b';

export class PopRedPackDetails extends Popup {
  static open(options: Options) {
    return PopRedPackDetails.present({
      kind: 'popup',
      style: styles.screen,
      content: <PopRedPackDetailsView {...options} close={() => PopRedPackDetails.close()} />,
    });
  }
}

export function PopRedPackDetailsView({ data, close }: Options & { close(): void }) {
  const { width } = useWindowSize();
  const header = useRef<HeaderBarHandle>(null);
  const isSolid = useRef(false);
  const updateHeader = (offset: number) => {
    const isNow = offset >= SOLID_FROM;
    if (isNow === isSolid.current) return;
    isSolid.current = isNow;
    header.current?.setTheme(isNow ? tint.page : 'transparent');
  };
  const { send_headimg, send_name, redluck_title, get_redluck_infomation: state } = data;
  const hasState = data.mode === ChatRedPackGroup.GROUP_PACK || state !== '';
  return (
    <View style={styles.page}>
      <ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => updateHeader(nativeEvent.contentOffset.y)}
      >
        <View style={[styles.band, { height: GOD.APP_TOP_HEIGHT + 50 }]}>
          <Icon name="icon-chat-pack-bg" width={width + 4} style={styles.flap} />
        </View>
        <View style={styles.sender}>
          <View style={styles.circle}>
            {send_headimg !== '' && (
              <ImageUri
                source={{ uri: GOD.fn.thumb(send_headimg, 200) }}
                style={styles.portrait}
                radius={28}
              />
            )}
          </View>
          <View style={styles.nameRow}>
            <Text numberOfLines={2} style={styles.name}>
              {send_name}
            </Text>
            {data.group_type === ChatRedPackType.RANDOM && <Text style={styles.badge}>拼</Text>}
          </View>
          <Text numberOfLines={2} style={styles.title}>
            {redluck_title || GREETING}
          </Text>
        </View>
        {data.is_manager === 1 && (
          <View style={styles.received}>
            <Text style={styles.amount}>
              <Text style={styles.currency}>￥</Text>
              {data.get_money}
            </Text>
            <Text style={styles.kept}>已存入账户余额</Text>
          </View>
        )}
        {hasState && <Text style={styles.state}>{state}</Text>}
        {data.group_get_list.map((share, index) => (
          <Share key={index} share={share} isBest={share.g_get_id === data.best_id} />
        ))}
        <View style={styles.end} />
      </ScrollView>
      <HeaderBar
        ref={header}
        theme="transparent"
        style={styles.header}
        leftBar={{ color: tint.white }}
        leftOnPress={close}
      />
    </View>
  );
}

interface ShareProps {
  share: RedPackRecord['group_get_list'][number];
  isBest: boolean;
}

const Share = ({ share, isBest }: ShareProps) => (
  <View style={styles.share}>
    <ImageUri
      source={{ uri: GOD.fn.thumb(share.g_get_imgsrc, 100) }}
      style={styles.taker}
      radius={5}
    />
    <View style={styles.words}>
      <Text numberOfLines={1} style={styles.takerName}>
        {share.g_get_name}
      </Text>
      <Text style={styles.time}>{share.g_get_time}</Text>
    </View>
    <View style={styles.price}>
      <Text style={styles.takerName}>￥{share.g_get_price}</Text>
      {isBest && (
        <View style={styles.best}>
          <Icon name="icon-gold" size={14} color={GOLD} />
          <Text style={styles.bestText}>手气最佳</Text>
        </View>
      )}
    </View>
  </View>
);

const LINE = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: tint.line };

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch' },
  page: { flex: 1, backgroundColor: tint.white },
  header: { position: 'absolute', top: 0 },
  band: { overflow: 'hidden', pointerEvents: 'none' },
  flap: { position: 'absolute', bottom: 0, left: -2 },
  sender: { alignItems: 'center', gap: 6, marginTop: -50, padding: 20 },
  circle: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: tint.white,
  },
  portrait: { width: 56, height: 56 },
  nameRow: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontSize: 18, fontWeight: '700', color: tint.ink },
  badge: {
    flexShrink: 0,
    width: 18,
    height: 18,
    borderRadius: 4,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: 18,
    fontSize: 11,
    color: tint.white,
    backgroundColor: GOLD,
  },
  title: { textAlign: 'center', fontSize: 14, color: tint.faint },
  received: {
    alignItems: 'center',
    gap: space.near,
    paddingBottom: 30,
    borderBottomWidth: 8,
    borderBottomColor: tint.panel,
  },
  amount: { fontSize: 48, fontWeight: '600', color: GOLD },
  currency: { fontSize: 22 },
  kept: { fontSize: 14, color: GOLD },
  state: {
    ...LINE,
    minHeight: 60,
    paddingHorizontal: space.edge,
    lineHeight: 60,
    fontSize: 14,
    color: tint.faint,
  },
  share: {
    ...LINE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    marginLeft: space.edge,
    paddingRight: space.edge,
    paddingVertical: space.apart,
  },
  taker: { width: 50, height: 50 },
  words: { flex: 1, gap: space.tight },
  takerName: { fontSize: 16, color: tint.ink },
  time: { fontSize: 12, color: tint.faint },
  price: { alignItems: 'flex-end', gap: space.tight },
  best: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  bestText: { fontSize: 12, color: GOLD },
  end: { height: 70 },
});

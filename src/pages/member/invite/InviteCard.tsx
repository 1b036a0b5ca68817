// The part of an invitation that the page and the poster have in common.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { BrandCode } from '@/components/BrandCode';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';

interface Props {
  inviteId: string;
  /** Content of the code; "" until loaded. */
  link: string;
  /** True on the poster, where nothing can be pressed. */
  isPicture?: boolean;
  /** Shown instead of the code until it has loaded. */
  children?: ReactNode;
}

const MARGIN = 20;
const BANNER_RATIO = 2.81;

export function InviteCard({ inviteId, link, isPicture = false, children }: Props) {
  const width = useWindowSize().width - 2 * MARGIN;
  const codeSize = 0.8 * (width - 2 * 10);
  return (
    <View style={[styles.column, { width }]}>
      <View style={[styles.banner, { height: width / BANNER_RATIO }]}>
        <SvgView markup={BANNER} width={width} height={width / BANNER_RATIO} />
        <View style={styles.slogan}>
          <Text style={styles.sloganTitle}>邀请好友</Text>
          <Text style={styles.sloganText}>一起创作，一起收获</Text>
        </View>
      </View>
      <Touch
        disabled={isPicture}
        style={styles.id}
        onPress={() => GOD.fn.copy(inviteId, '邀请码已复制到剪切板')}
      >
        <Text numberOfLines={1} style={styles.idText}>
          邀请ID：<Text style={styles.idNumber}>{inviteId}</Text>
        </Text>
        {!isPicture && <Icon name="icon-df-copy2" size={14} color="#ddd" />}
      </Touch>
      <View style={styles.codeCard}>
        <View style={{ width: codeSize, height: codeSize }}>
          {link === '' ? (
            children
          ) : (
            <BrandCode text={link} size={codeSize} color="#000" mark={40} edge={5} />
          )}
        </View>
      </View>
    </View>
  );
}

/** An open gift with coins around it. */
const BANNER = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 350 124.6" preserveAspectRatio="xMidYMid slice"><defs><linearGradient id="sky" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ff8a3c"/><stop offset="1" stop-color="#f4511e"/></linearGradient></defs><rect width="350" height="125" fill="url(#sky)"/><g fill="#fff" opacity=".12"><circle cx="268" cy="66" r="74"/><circle cx="268" cy="66" r="52"/></g><g transform="translate(222 22)"><path fill="#ffd54f" d="M6 40h80v44a6 6 0 0 1-6 6H12a6 6 0 0 1-6-6z"/><path fill="#ffca28" d="M0 26h92v16H0z"/><path fill="#e53935" d="M38 26h16v64H38z"/><path fill="none" stroke="#e53935" stroke-width="7" stroke-linecap="round" d="M46 24C34 2 14 8 22 20c4 6 16 5 24 4 8 1 20 2 24-4 8-12-12-18-24 4z"/></g><g fill="#ffe082" stroke="#ffb300" stroke-width="2"><circle cx="208" cy="94" r="9"/><circle cx="330" cy="34" r="7"/><circle cx="326" cy="98" r="10"/><circle cx="206" cy="34" r="6"/></g></svg>`;

const styles = StyleSheet.create({
  column: { alignSelf: 'center', gap: space.edge },
  banner: { borderRadius: 14, overflow: 'hidden', boxShadow: '0 4px 14px rgba(160,50,0,.2)' },
  slogan: { ...StyleSheet.absoluteFill, justifyContent: 'center', gap: 6, paddingLeft: 20 },
  sloganTitle: { fontSize: 28, fontWeight: '800', color: tint.white },
  sloganText: { fontSize: 13, color: 'rgba(255,255,255,.9)' },
  id: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
    paddingHorizontal: space.edge,
    borderRadius: 14,
    backgroundColor: tint.white,
  },
  idText: { flexShrink: 1, fontSize: 16, color: tint.ink },
  idNumber: { fontWeight: '700' },
  codeCard: {
    alignItems: 'center',
    paddingVertical: 24,
    borderRadius: 14,
    backgroundColor: tint.white,
  },
});

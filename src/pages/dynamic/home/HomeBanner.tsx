// The top of a user's page: the banner, with the name and the portrait on its lower edge.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { SexIcon } from '@/components/SexIcon';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { useWindowSize } from '@/platform/layout/window';

import type { OthersHomeInfo } from '../post';

interface Props {
  info: OthersHomeInfo;
  /** Only on the user's own page; otherwise null. */
  tools: { onBanner(): void; onPost(): void } | null;
  onUser(): void;
}

const SHARE = 0.65;
const BELOW = 70;
const OVERLAP = 40;

export function HomeBanner({ info, tools, onUser }: Props) {
  const { width } = useWindowSize();
  const { show_banner_url, show_face_url, show_nickname, signature, sex } = info;
  const height = width * SHARE;
  return (
    <View style={{ height: height + BELOW }}>
      <Touch
        accessibilityLabel="封面"
        disabled={!show_banner_url}
        style={[styles.banner, { height }]}
        onPress={() => ImageZoomViewer.show([show_banner_url], 0, true)}
      >
        <ImageUri
          source={{ uri: GOD.fn.thumb(show_banner_url, width * 1.3) }}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
        />
        <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,.35)']} style={styles.shade} />
      </Touch>
      {tools && (
        <View style={[styles.tools, { top: height - TOOL }]}>
          <Tool icon="icon-df-picture" size={38} label="更换封面" onPress={tools.onBanner} />
          <Tool icon="icon-camera-full" size={34} label="发布动态" onPress={tools.onPost} />
        </View>
      )}
      <Touch
        style={[styles.user, { top: height - OVERLAP }, tools && styles.besideTools]}
        onPress={onUser}
      >
        <View style={styles.nameRow}>
          <Text numberOfLines={1} style={styles.name}>
            {show_nickname}
          </Text>
          <SexIcon sex={sex} size={14} />
        </View>
        {show_face_url !== '' && (
          <ImageUri
            source={{ uri: GOD.fn.thumb(show_face_url, 100) }}
            radius={6}
            style={styles.face}
          />
        )}
      </Touch>
      {signature !== '' && (
        <Touch style={styles.signature} onPress={onUser}>
          <Text numberOfLines={1} style={styles.signatureText}>
            {signature}
          </Text>
        </Touch>
      )}
    </View>
  );
}

interface ToolProps {
  icon: string;
  size: number;
  label: string;
  onPress(): void;
}

const Tool = ({ icon, size, label, onPress }: ToolProps) => (
  <Touch accessibilityLabel={label} style={styles.tool} onPress={onPress}>
    <Icon name={icon} size={size} color="rgba(255,255,255,.5)" />
  </Touch>
);

const TOOL = 50;
const FACE = 60;

const styles = StyleSheet.create({
  banner: { overflow: 'hidden', backgroundColor: '#7d8f99' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 80 },
  tools: { position: 'absolute', left: space.near, flexDirection: 'row', gap: 10 },
  tool: { width: TOOL, height: TOOL, alignItems: 'center', justifyContent: 'center' },
  user: {
    position: 'absolute',
    left: space.edge,
    right: space.edge,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: space.apart,
  },
  besideTools: { left: space.near + 2 * TOOL + 2 * 10 },
  nameRow: {
    flexShrink: 1,
    height: OVERLAP,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  name: {
    flexShrink: 1,
    fontSize: 16,
    fontWeight: '600',
    color: tint.white,
    textShadowColor: 'rgba(0,0,0,.5)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
  face: { width: FACE, height: FACE, backgroundColor: tint.blank },
  signature: {
    position: 'absolute',
    right: space.edge,
    bottom: 18,
    maxWidth: '80%',
  },
  signatureText: { fontSize: 13, color: tint.faint },
});

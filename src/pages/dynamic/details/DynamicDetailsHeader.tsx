// The post above its comments.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { useWindowSize } from '@/platform/layout/window';

import type { DynamicPost } from '../post';
import { usePostCounts } from '../postCounts';
import { PostBody } from '../posts/PostBody';

interface Props {
  item: DynamicPost;
  commentOnPress(): void;
}

const EDGE = 15;
/** Enough to show nearly every text completely. */
const LINES = 100;

export const DynamicDetailsHeader = memo(function DynamicDetailsHeader(props: Props) {
  const { item, commentOnPress } = props;
  const { width } = useWindowSize();
  const { po_ask } = usePostCounts(item);
  return (
    <>
      <View style={styles.post}>
        <PostBody
          item={item}
          numberOfLines={LINES}
          contentWidth={width - 2 * EDGE}
          commentOnPress={commentOnPress}
        />
      </View>
      <View style={styles.title}>
        <Text style={styles.titleText}>全部评论（{po_ask}）</Text>
        <Touch hitSlop={space.near} style={styles.comment} onPress={commentOnPress}>
          <Icon name="icon-notice" size={14} color="#747474" />
          <Text style={styles.commentText}>评论</Text>
        </Touch>
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  post: { paddingTop: space.apart, paddingHorizontal: EDGE, backgroundColor: tint.white },
  title: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 15,
    paddingHorizontal: EDGE,
    backgroundColor: tint.panel,
  },
  titleText: { fontSize: 14, fontWeight: '600', color: tint.ink },
  comment: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  commentText: { fontSize: 13, color: '#747474' },
});

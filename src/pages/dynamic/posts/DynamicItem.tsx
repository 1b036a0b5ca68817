// A post in a list, and its placeholder while the list loads.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import type { DynamicPost } from '../post';
import { AuthorRow, BESIDE_PORTRAIT } from './Person';
import { PostBody } from './PostBody';

interface Props {
  item: DynamicPost;
  index: number;
  headerOnPress(): void;
  userOnPress(): void;
  commentOnPress(): void;
}

export const DynamicItem = ({ item, index, commentOnPress, ...press }: Props) => (
  <Card
    index={index}
    author={
      <AuthorRow
        portrait={item.po_user_ico}
        name={item.po_uname}
        sex={item.sex}
        signature={item.signature}
        {...press}
      />
    }
  >
    <PostBody item={item} commentOnPress={commentOnPress} />
  </Card>
);

export const PlaceholderDynamicItem = ({ index }: { index: number }) => (
  <Card
    index={index}
    author={
      <View style={styles.author}>
        <View style={styles.portrait} />
        <View style={styles.words}>
          <View style={[styles.line, { width: '50%', height: 16 }]} />
          <View style={[styles.line, { width: '70%' }]} />
        </View>
      </View>
    }
  >
    <View style={styles.lines}>
      <View style={[styles.line, styles.text]} />
      <View style={[styles.line, styles.text, { width: '80%' }]} />
      <View style={[styles.line, styles.text, { width: '60%' }]} />
    </View>
    <View style={styles.pictures}>
      <View style={styles.picture} />
      <View style={styles.picture} />
      <View style={styles.picture} />
    </View>
    <View style={styles.foot}>
      <View style={[styles.line, { width: '20%', marginRight: 'auto' }]} />
      <View style={[styles.line, styles.count]} />
      <View style={[styles.line, styles.count]} />
    </View>
  </Card>
);

const Card = ({ index, author, children }: CardProps) => (
  <View style={[styles.card, index > 0 && styles.further]}>
    {author}
    <View style={styles.content}>{children}</View>
  </View>
);

interface CardProps {
  index: number;
  author: ReactNode;
  children: ReactNode;
}

const PALE = 'rgba(0,0,0,.05)';
const EDGE = 15;

const styles = StyleSheet.create({
  card: {
    paddingTop: 14,
    paddingHorizontal: EDGE,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  further: { marginTop: 5 },
  content: { paddingTop: 6, paddingLeft: BESIDE_PORTRAIT },
  author: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  portrait: { width: 44, height: 44, borderRadius: 22, backgroundColor: PALE },
  words: { flex: 1, gap: 8 },
  line: { height: 12, borderRadius: 3, backgroundColor: PALE },
  lines: { gap: 8 },
  text: { height: 15 },
  pictures: { flexDirection: 'row', marginTop: 10 },
  picture: { flex: 1, aspectRatio: 1, margin: 2, borderRadius: 4, backgroundColor: PALE },
  foot: { height: 40, flexDirection: 'row', alignItems: 'center', gap: 20 },
  count: { width: 26 },
});

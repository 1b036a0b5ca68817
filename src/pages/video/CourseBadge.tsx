// A badge that shows what the user can do with a video.
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';

const BLUE = '#3d7eff';

export const Badge = ({ title, color = BLUE }: { title: string; color?: string }) => (
  <Text style={[styles.badge, { backgroundColor: color }]}>{title}</Text>
);

/** Shows whether the user can watch the whole video or only its beginning. */
export const CourseBadge = ({ isWhole }: { isWhole: boolean }) =>
  isWhole ? <Badge title="观看" color={GOD.Theme.theme} /> : <Badge title="试看" />;

const styles = StyleSheet.create({
  badge: {
    minWidth: 52,
    paddingHorizontal: space.near,
    borderRadius: 13,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 26,
    color: tint.white,
  },
});

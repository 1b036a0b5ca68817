// Stands below the banner while there are no posts.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';

export const NoPosts = ({ text }: { text: string }) => (
  <View style={styles.box}>
    <Icon name="icon-df-diy-empty-ufo" size={184} style={styles.icon} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingTop: 60, paddingBottom: 120 },
  icon: { opacity: 0.2 },
  text: { fontSize: 13, color: tint.faint },
});

import { StyleSheet, Text, View } from 'react-native';

import { space } from '@/app/look';

export const Chips = ({ labels = [] }: { labels?: readonly string[] }) =>
  labels.length > 0 && (
    <View style={styles.row}>
      {labels.map((label, index) => (
        <Text key={index} numberOfLines={1} style={styles.chip}>
          {label}
        </Text>
      ))}
    </View>
  );

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', gap: space.tight },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: 7,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 18,
    color: '#07a653',
    backgroundColor: '#e6f8ee',
  },
});

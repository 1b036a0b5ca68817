// A long FlatList with empty rows: the best result that other lists can reach in the benchmark.
import { StyleSheet, View } from 'react-native';

import { PlainList } from '@/platform/lists/PlainList';

const rows = Array.from({ length: 1000 }, (_, index) => index);

export default function Rows() {
  return (
    <PlainList
      style={styles.list}
      data={rows}
      keyExtractor={String}
      renderItem={() => <View style={styles.row} />}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { height: 300, borderBottomWidth: 1 },
});

import { StyleSheet, Text, View } from 'react-native';

import { Box } from '@/components/form/Box';
import { Input } from '@/components/fields/Input';

export default function KeyboardBox() {
  return (
    <Box style={styles.page}>
      <Text>收货地址</Text>
      <Input placeholder="请输入收货人姓名" underline allowClear={false} />
      <View style={styles.lower}>
        <Input placeholder="请输入收货人电话" underline />
        <Input placeholder="详细地址" underline />
      </View>
    </Box>
  );
}

const styles = StyleSheet.create({
  page: { padding: 24 },
  lower: { flex: 1, justifyContent: 'flex-end', gap: 40 },
});

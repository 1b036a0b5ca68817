// Shown instead of a form until its data has loaded.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import type { WayBack } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { FirstLoad } from '@/components/screen/FirstLoad';

interface Props {
  title: string;
  navigation: WayBack;
  load(): Promise<unknown>;
}

export const FormLoading = ({ title, navigation, load }: Props) => (
  <View style={styles.page}>
    <HeaderBar centerTitle={title} navigation={navigation} />
    <FirstLoad load={load} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: tint.panel } });

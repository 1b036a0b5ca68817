// Test pages for journeys: /stages/?x shows the widgets of x.stage.tsx inside the app's frame.
import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { AppFrame } from '@/app/navigation/App';
import { getRequest } from '@/app/server/hosts';
import { checkLogin } from '@/app/session/session';
import { register } from '@/platform/system/scriptHost';
import { splash } from '@/platform/system/splash';

interface ModuleFolder {
  (name: string): { default: ComponentType };
  keys(): string[];
}

const folder = (
  require as unknown as { context(path: string, deep: boolean, pattern: RegExp): ModuleFolder }
).context('./', false, /\.stage\.tsx$/);

function Stage() {
  const name = location.search.slice(1).split('&')[0];
  const file = `./${name}.stage.tsx`;
  if (!folder.keys().includes(file)) return <Text>{folder.keys().join(' ')}</Text>;
  const Content = folder(file).default;
  return <Content />;
}

register('stages', () => (
  <AppFrame>
    <View style={styles.page}>
      <Stage />
    </View>
  </AppFrame>
));
async function start() {
  await GOD.fn.loadInitialize();
  await getRequest(() => checkLogin(() => {}));
  splash.hide();
}
void start();

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#f5f6f8' } });

// The picture generators with a navigation of their own; the hash names the first screen.
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ScreenNavigation, ScreenProps } from '@/app/screen';
import AIPicCartoon from '@/pages/aiPicture/AIPicCartoon';
import AIPicDetails from '@/pages/aiPicture/AIPicDetails';
import AIPicFace from '@/pages/aiPicture/AIPicFace';
import AIPicText from '@/pages/aiPicture/AIPicText';

const SCREENS = { AIPicCartoon, AIPicDetails, AIPicFace, AIPicText };
type Name = keyof typeof SCREENS;

Object.assign(GOD.userinfo, { username: '100286', session_id: 'a1f5c2d07e9b4c63' });

export default function AiPictures() {
  const [stack, setStack] = useState<{ name: Name; params?: object }[]>([
    { name: location.hash.slice(1) as Name },
  ]);
  const navigation = {
    push: (name: Name, params: object) => setStack((before) => [...before, { name, params }]),
    goBack: () => setStack((before) => before.slice(0, -1)),
  } as unknown as ScreenNavigation;
  return stack.map(({ name, params }, index) => {
    const Screen = SCREENS[name] as ComponentType<ScreenProps>;
    return (
      <View key={index} style={[styles.screen, index < stack.length - 1 && styles.covered]}>
        <Screen navigation={navigation} route={{ key: `${index}`, name, params }} />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: '#ededed' },
  covered: { display: 'none' },
});

import { useState } from 'react';
import { Text } from 'react-native';

import type { ScreenNavigation } from '@/app/screen';
import { RNChatSessionList } from '@/modules/rn-chat';

export default function Rooms() {
  const [opened, setOpened] = useState('');
  const navigation = {
    isFocused: () => true,
    addListener: () => () => {},
    navigate: (...target: unknown[]) => setOpened(JSON.stringify(target)),
  } as unknown as ScreenNavigation;
  return (
    <>
      <RNChatSessionList navigation={navigation} header="聊天室" />
      <Text testID="log">{opened}</Text>
    </>
  );
}

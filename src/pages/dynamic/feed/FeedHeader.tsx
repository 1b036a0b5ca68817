// The header of the two lists of posts: everybody's, and those of friends.
import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

type List = 'Dynamic' | 'DynamicFriends';

interface Props {
  shown: List;
  navigation: ScreenNavigation;
  /** Replaces the back button. */
  left?: { bar: ReactElement; label: string; onPress(): void };
}

export function FeedHeader({ shown, navigation, left }: Props) {
  const openForUser = (route: 'DynamicFriends' | 'DynamicRelease') => () => {
    if (GOD.fn.isLogin()) navigation.navigate(route);
  };
  const open = {
    Dynamic: () => navigation.navigate('Dynamic'),
    DynamicFriends: openForUser('DynamicFriends'),
  };
  const tab = (list: List, title: string) => (
    <Touch
      role="tab"
      aria-selected={list === shown}
      style={styles.tab}
      onPress={() => list !== shown && open[list]()}
    >
      <Text style={[styles.title, list !== shown && styles.other]}>{title}</Text>
      {list === shown && <View style={[styles.line, { backgroundColor: GOD.Theme.start }]} />}
    </Touch>
  );
  return (
    <HeaderBar
      navigation={navigation}
      leftBar={left?.bar}
      leftLabel={left?.label}
      leftOnPress={left?.onPress}
      centerBar={
        <View role="tablist" style={styles.tabs}>
          {tab('Dynamic', 'Qiv社交')}
          {tab('DynamicFriends', '朋友圈')}
        </View>
      }
      rightBar={<Icon name="icon-camera5" size={22} color={tint.ink} />}
      rightLabel="发布动态"
      rightOnPress={openForUser('DynamicRelease')}
    />
  );
}

const styles = StyleSheet.create({
  tabs: { height: '100%', flexDirection: 'row', gap: 24 },
  tab: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: 'bold', color: tint.ink },
  other: { color: tint.faint },
  line: { position: 'absolute', bottom: 0, width: 40, height: 2, borderRadius: 1 },
});

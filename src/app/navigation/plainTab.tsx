// A tab whose own screen is still to come.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { splash } from '@/platform/system/splash';

import type { ScreenClass, ScreenProps } from '../screen';
import type { LazyScreen } from './lazyScreen';

export function plainTab(label: string): LazyScreen {
  const screen: ScreenClass = class PlainTab extends Component<ScreenProps> {
    override componentDidMount() {
      splash.hide();
    }

    override render() {
      return (
        <View style={styles.page}>
          <Text style={styles.title}>{GOD.fn.lang(label)}</Text>
        </View>
      );
    }
  };
  return { current: () => screen, load: async () => screen };
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 20, fontWeight: '600', color: '#071724' },
});

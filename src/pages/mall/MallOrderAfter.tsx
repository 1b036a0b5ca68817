import { Component } from 'react';
import { Text } from 'react-native';

import type { ScreenProps } from '@/app/screen';

export default class MallOrderAfter extends Component<ScreenProps> {
  override render() {
    return <Text>MallOrderAfter</Text>;
  }
}

import { Component } from 'react';
import { Text } from 'react-native';

import type { ScreenProps } from '@/app/screen';

export default class OthersHomeLike extends Component<ScreenProps> {
  override render() {
    return <Text>OthersHomeLike</Text>;
  }
}

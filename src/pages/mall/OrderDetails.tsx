import { Component } from 'react';
import { Text } from 'react-native';

import type { ScreenProps } from '@/app/screen';

export default class OrderDetails extends Component<ScreenProps> {
  override render() {
    return <Text>OrderDetails</Text>;
  }
}

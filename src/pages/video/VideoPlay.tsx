import { Component } from 'react';
import { View } from 'react-native';

import type { ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';

export default class VideoPlay extends Component<ScreenProps> {
  override render() {
    return (
      <View>
        <HeaderBar navigation={this.props.navigation} centerTitle="VideoPlay" />
      </View>
    );
  }
}

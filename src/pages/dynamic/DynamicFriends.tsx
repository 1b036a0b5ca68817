// The posts of the user's friends.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ScreenHooks, ScreenProps } from '@/app/screen';

import { DynamicView } from './feed/DynamicView';
import { FeedHeader } from './feed/FeedHeader';

export default class DynamicFriends extends Component<ScreenProps> implements ScreenHooks {
  private readonly list = createRef<DynamicView>();

  onReturn = () => this.list.current?.onReturn();

  override render() {
    return (
      <View style={styles.page}>
        <FeedHeader shown="DynamicFriends" navigation={this.props.navigation} />
        <DynamicView {...this.props} ref={this.list} type={2} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

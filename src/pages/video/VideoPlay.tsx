import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { read } from '@/utils/shape';

import { CoursePlayer } from './player/CoursePlayer';

/** Plays a course or one of its lessons. */
export default class VideoPlay extends Component<ScreenProps> implements ScreenHooks {
  static readonly SAFE_VIEW = '#000';
  static readonly STATUS_BAR_THEME = 'light-content';

  private readonly player = createRef<CoursePlayer>();

  onReturn = () => this.player.current?.onReturn();

  override render() {
    const { number } = read(this.props.route.params, { number: '' });
    const { navigation } = this.props;
    return <CoursePlayer key={number} ref={this.player} number={number} navigation={navigation} />;
  }
}

import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { read } from '@/utils/shape';

import { CoursePlayer } from './player/CoursePlayer';

/** Plays a course or one of its lessons. */
export default class VideoPlay extends Component<ScreenProps> {
  static readonly SAFE_VIEW = '#000';

  override render() {
    const { number } = read(this.props.route.params, { number: '' });
    return <CoursePlayer key={number} number={number} navigation={this.props.navigation} />;
  }
}

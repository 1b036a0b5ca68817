// A course's video in full screen, with information about the course.
import { Component, createRef } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { TextFold } from '@/components/form/TextFold';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { Touch } from '@/components/Touch';
import type { VideoHandle } from '@/platform/video/videoTypes';
import { read } from '@/utils/shape';

import { coursePage, type VideoCourse } from './course';
import { CourseVideo } from './player/CourseVideo';
import { GiveView } from './player/GiveView';
import { VideoSeekBar, type VideoSeekBarHandle } from './player/VideoSeekBar';

interface State {
  course: VideoCourse | null;
}

export default class VideoPlay extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SUBJECT = 'number';
  static readonly SAFE_VIEW = '#000';
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { course: null };

  private readonly video = createRef<Pick<VideoHandle, 'seek'>>();
  private readonly bar = createRef<VideoSeekBarHandle>();
  /** Hides the texts while the user seeks, without rendering the player again. */
  private readonly infoOpacity = new Animated.Value(1);

  private readonly getData = async () => {
    const { number } = read(this.props.route.params, { number: '' });
    const answer = await loadFor(this, 'video_show', { number }, coursePage);
    const course = answer?.videoResultData[0];
    // A trial that is playing continues, unless the user may watch the whole video now.
    if (course && (!this.state.course || course.is_buy === 1)) this.setState({ course });
  };

  /** The user may return from buying the course: then the whole video loads. */
  readonly onReturn = () => (this.state.course?.is_buy === 1 ? undefined : this.getData());

  private readonly onSeek = (isReleased: boolean, time: number) => {
    this.infoOpacity.setValue(isReleased ? 1 : 0);
    if (isReleased) this.video.current?.seek(time);
  };

  override render() {
    const { course } = this.state;
    return (
      <View style={styles.screen}>
        {course ? (
          <>
            <CourseVideo
              ref={this.video}
              uri={course.public_url}
              poster={course.banner}
              bar={this.bar}
            />
            {this.renderInfo(course)}
            <VideoSeekBar ref={this.bar} style={styles.seekBar} onMove={this.onSeek}>
              <View style={styles.strip} />
            </VideoSeekBar>
          </>
        ) : (
          <FirstLoad load={this.getData} color={tint.white} />
        )}
        <HeaderBar
          navigation={this.props.navigation}
          theme="transparent"
          leftBar={{ name: 'icon-left', color: tint.white }}
          centerTitle={course?.title}
          centerTitleStyle={styles.white}
          barFlex={[1, 8, 1]}
          containerStyle={styles.header}
        />
      </View>
    );
  }

  private renderInfo(course: VideoCourse) {
    const { number, time_length, price } = course;
    return (
      <Animated.View style={[styles.info, { opacity: this.infoOpacity }]}>
        <View style={styles.texts}>
          {course.is_buy !== 1 && (
            <Touch
              style={styles.buy}
              onPress={() => this.props.navigation.navigate('VideoBuy', { number })}
            >
              <Icon name="icon-gouwuche" size={16} color={tint.white} />
              <Text numberOfLines={1} style={[styles.white, styles.buyText]}>
                {`购买 | ${time_length} | ￥${price}`}
              </Text>
            </Touch>
          )}
          <View style={styles.untouchable}>
            <Text numberOfLines={1} style={[styles.white, styles.teacher]}>
              {course.teacher}
            </Text>
          </View>
          <ScrollView style={styles.about}>
            <TextFold
              text={course.content}
              unfold="展开"
              style={styles.white}
              btnText={styles.more}
            />
          </ScrollView>
        </View>
        <View style={styles.counts}>
          <GiveView info={course} />
          <View style={styles.hits}>
            <Icon name="icon-rehot" size={34} color={[goodsTint.red, '']} />
            <Text style={styles.count}>{course.hits}</Text>
          </View>
        </View>
      </Animated.View>
    );
  }
}

/** Readable on any picture. */
const LETTERS = {
  color: tint.white,
  textShadowColor: 'rgba(0,0,0,.6)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
} as const;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#000', userSelect: 'none' },
  header: { position: 'absolute', top: 0 },
  white: LETTERS,
  seekBar: { position: 'absolute', bottom: 0 },
  strip: { height: 40 },
  info: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: space.edge,
    paddingHorizontal: space.apart,
    paddingBottom: 48,
    pointerEvents: 'box-none',
  },
  texts: { flex: 1, gap: space.near, alignItems: 'flex-start', pointerEvents: 'box-none' },
  buy: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    maxWidth: '100%',
    height: 32,
    paddingHorizontal: space.apart,
    borderRadius: 16,
    backgroundColor: 'rgba(255,255,255,.2)',
  },
  buyText: { flexShrink: 1, fontSize: 13 },
  /** A tap on the teacher's name reaches the video. Android would ignore this style on a text. */
  untouchable: { maxWidth: '100%', pointerEvents: 'none' },
  teacher: { fontSize: 16, fontWeight: '700' },
  about: { flexGrow: 0, maxHeight: 240, width: '100%' },
  more: { color: tint.hint },
  counts: { alignItems: 'center', gap: space.edge },
  hits: { alignItems: 'center' },
  count: { ...LETTERS, fontSize: 13, lineHeight: 20 },
});

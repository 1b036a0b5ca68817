// Shows any content on one line. Content that is too wide slides past, again and again.
import { Component } from 'react';
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  PixelRatio,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewProps,
} from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';
import { clipped } from '@/platform/layout/clipped';
import { concealed } from '@/platform/layout/concealed';

interface LineProps extends Omit<ViewProps, 'style'> {
  /** Style of the content. Its width and height apply to the visible part. */
  style?: StyleProp<TextStyle>;
}

interface Props extends LineProps {
  /** Starts by itself, and again when the content changes. */
  marqueeOnStart: boolean;
  /** A higher value is faster. */
  speed: number;
  loop: boolean;
  /** In ms, before each movement. */
  delay: number;
  /** The content slides out completely, and comes back from the right. */
  consecutive: boolean;
  /** Called when a movement has ended or was stopped. */
  onMarqueeComplete?: () => void;
}

/** In ms: time for the layout of new content. */
const SETTLING = 100;
/** In ms: the pause after each movement of a loop. */
const HOLD = 1000;
/** Wide enough to measure any content. */
const ROOM = 20_000;

export class MarqueeView extends Component<Props, { isRunning: boolean }> {
  static readonly defaultProps = {
    marqueeOnStart: true,
    speed: 1,
    loop: true,
    delay: 0,
    consecutive: false,
  };

  override state = { isRunning: false };

  /** Later changes of these props are ignored. */
  private readonly settings = this.props;
  private readonly offset = new Animated.Value(0);
  private readonly widths = { place: 0, content: 0 };
  private settling?: ReturnType<typeof setTimeout>;
  private run: Animated.CompositeAnimation | null = null;

  override componentDidMount() {
    if (this.settings.marqueeOnStart) this.start();
  }

  override componentDidUpdate({ children }: Props) {
    if (this.settings.marqueeOnStart && children !== this.props.children) this.start();
  }

  override componentWillUnmount() {
    this.halt();
  }

  start() {
    this.stop();
    this.setState({ isRunning: true });
    this.settling = setTimeout(() => this.move(), SETTLING);
  }

  stop() {
    const wasMoving = this.halt();
    this.offset.setValue(0);
    this.setState({ isRunning: false });
    if (wasMoving) this.props.onMarqueeComplete?.();
  }

  private halt() {
    clearTimeout(this.settling);
    const { run } = this;
    this.run = null;
    run?.stop();
    return run !== null;
  }

  private move() {
    const { place, content } = this.widths;
    const overflow = content - place;
    const isStill = overflow < 0 || (overflow === 0 && this.settings.consecutive);
    if (!place || !content || isStill) return;
    const run = this.createAnimation(place, content);
    this.run = run;
    run.start(() => {
      // A stopped run is already cleaned up.
      if (this.run === run) this.stop();
    });
  }

  private createAnimation(place: number, content: number) {
    const { speed, loop, delay, consecutive } = this.settings;
    const overflow = content - place;
    const duration = PixelRatio.getPixelSizeForLayoutSize(content) / speed;
    const slide = (toValue: number, time: number, wait = delay) =>
      Animated.timing(this.offset, {
        toValue,
        duration: time,
        delay: wait,
        easing: Easing.linear,
        useNativeDriver: isNativeDriver,
        // In a browser, lists don't render before all interactions have ended.
        isInteraction: false,
      });
    /** Each round begins with a jump to its start. */
    const repeat = (start: number, ...movements: Animated.CompositeAnimation[]) =>
      Animated.loop(Animated.sequence([slide(start, 0, 0), ...movements]), {
        resetBeforeIteration: false,
      });

    if (!consecutive) {
      const across = slide(-overflow, duration);
      return loop ? repeat(0, across, Animated.delay(HOLD)) : across;
    }
    const leave = slide(-content, (duration * content) / overflow);
    if (!loop) return leave;
    const pass = slide(-content, (duration * (place + content)) / overflow);
    return Animated.sequence([leave, repeat(place, pass)]);
  }

  /** Restarts the movement if the width has changed. */
  private readonly measure =
    (what: 'place' | 'content') =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const { width } = nativeEvent.layout;
      if (width === this.widths[what]) return;
      this.widths[what] = width;
      if (this.state.isRunning) this.start();
    };

  private readonly measurePlace = this.measure('place');
  private readonly measureContent = this.measure('content');

  override render() {
    const { isRunning } = this.state;
    const { style, children, onMarqueeComplete, ...others } = this.props;
    const { marqueeOnStart, speed, loop, delay, consecutive, ...view } = others;
    const { width, height, ...look } = StyleSheet.flatten(style) ?? {};
    const copy = (
      <Line {...view} style={look}>
        {children}
      </Line>
    );
    return (
      <View style={[styles.place, { width, height }]} onLayout={this.measurePlace}>
        <View aria-hidden={isRunning} style={isRunning && concealed}>
          {copy}
        </View>
        <View aria-hidden={!isRunning} style={[styles.room, !isRunning && concealed]}>
          <Animated.View
            style={{ transform: [{ translateX: this.offset }] }}
            onLayout={this.measureContent}
          >
            {copy}
          </Animated.View>
        </View>
      </View>
    );
  }
}

function Line({ style, children, ...view }: LineProps) {
  if (typeof children !== 'string') {
    return (
      <View {...view} style={[styles.line, style as ViewProps['style']]}>
        {children}
      </View>
    );
  }
  return (
    <Text {...view} numberOfLines={1} style={style}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start', maxWidth: '100%', ...clipped },
  line: { flexDirection: 'row' },
  room: { position: 'absolute', top: 0, left: 0, width: ROOM, flexDirection: 'row' },
});

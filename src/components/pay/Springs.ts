// Named animated values that spring to their targets.
import { Animated } from 'react-native';

/** Moves a row of pages to the left, by a percentage of its width. */
export const slideLeft = (percent: Animated.Value) => ({
  transform: [
    {
      translateX: percent.interpolate({ inputRange: [0, 100], outputRange: ['0%', '-100%'] }),
    },
  ],
});

export class Springs<Name extends string> {
  readonly values: Readonly<Record<Name, Animated.Value>>;
  private running = 0;

  /** `onRest` is called when all values have reached their targets. */
  constructor(
    private readonly targets: Record<Name, number>,
    private readonly onRest: () => void,
  ) {
    this.values = Object.fromEntries(
      Object.entries<number>(targets).map(([name, start]) => [name, new Animated.Value(start)]),
    ) as Record<Name, Animated.Value>;
  }

  get isMoving() {
    return this.running > 0;
  }

  moveTo(targets: Partial<Record<Name, number>>) {
    for (const name of Object.keys(targets) as Name[]) this.move(name, targets[name]!);
  }

  jumpTo(name: Name, value: number) {
    this.targets[name] = value;
    this.values[name].setValue(value);
  }

  private move(name: Name, toValue: number) {
    if (this.targets[name] === toValue) return;
    this.targets[name] = toValue;
    this.running += 1;
    // Some of these values change sizes, which the native driver can't animate.
    Animated.spring(this.values[name], {
      toValue,
      friction: 9,
      overshootClamping: true,
      // The last half pixel is not visible, but would double the duration.
      restDisplacementThreshold: 0.5,
      restSpeedThreshold: 10,
      useNativeDriver: false,
    }).start(() => {
      this.running -= 1;
      if (!this.isMoving) this.onRest();
    });
  }
}

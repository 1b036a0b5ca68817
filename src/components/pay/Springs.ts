// Values that spring to their targets, each by its name.
import { Animated } from 'react-native';

/** Moves a row of pages so many hundredths of its width to the left. */
export const slideLeft = (hundredths: Animated.Value) => ({
  transform: [
    {
      translateX: hundredths.interpolate({ inputRange: [0, 100], outputRange: ['0%', '-100%'] }),
    },
  ],
});

export class Springs<Name extends string> {
  readonly values: Readonly<Record<Name, Animated.Value>>;
  private running = 0;

  /** `onRest` is called when all values have arrived. */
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
    // These values change sizes, which phones can't animate off the script thread.
    Animated.spring(this.values[name], {
      toValue,
      friction: 9,
      overshootClamping: true,
      // Half a pixel more is not seen, but would keep the sheet busy for as long again.
      restDisplacementThreshold: 0.5,
      restSpeedThreshold: 10,
      useNativeDriver: false,
    }).start(() => {
      this.running -= 1;
      if (!this.isMoving) this.onRest();
    });
  }
}

// Where the payment sheet stands on the screen: above its own keypad, with a second page beside the first.
import { Component, type ReactNode } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';
import { clipped } from '@/platform/layout/clipped';
import { concealed } from '@/platform/layout/concealed';

import { WidgetPalette } from '../WidgetPalette';

interface Props {
  width: number;
  /** A card in the middle; else a sheet at the bottom. */
  isCard: boolean;
  places: { height: Animated.Value; keypad: Animated.Value; methods: Animated.Value };
  keypadHeight: number;
  isKeypadShown: boolean;
  keypad: ReactNode;
  /** The page at the right, which the sheet slides to. */
  beside: ReactNode;
  /** A tap beside the card. */
  onBeside(): void;
  children: ReactNode;
}

const colors = WidgetPalette.PopPay;
const ENTRY = { duration: 260, easing: Easing.out(Easing.cubic) };
const EXIT = { duration: 180, easing: Easing.in(Easing.quad) };

export class SheetFrame extends Component<Props> {
  /** 0: in its place; 1: below the screen. */
  private readonly absence = new Animated.Value(1);
  private readonly slide = this.absence.interpolate({
    inputRange: [0, 1],
    outputRange: [0, GOD.WIN_HEIGHT * 0.8],
  });

  /** How far the keypad is below its place. */
  private readonly sink = Animated.subtract(this.props.keypadHeight, this.props.places.keypad);

  override componentDidMount() {
    this.moveTo(0, ENTRY);
  }

  leave() {
    this.moveTo(1, EXIT);
  }

  private moveTo(toValue: number, motion: typeof ENTRY) {
    Animated.timing(this.absence, { toValue, ...motion, useNativeDriver: isNativeDriver }).start();
  }

  override render() {
    const { width, isCard, places, keypadHeight, isKeypadShown, keypad } = this.props;
    const { beside, onBeside, children } = this.props;
    return (
      <View style={[styles.layer, clipped]}>
        <Animated.View style={[styles.layer, { transform: [{ translateY: this.slide }] }]}>
          <Animated.View style={[styles.layer, { paddingBottom: places.keypad }]}>
            {isCard && <Pressable style={StyleSheet.absoluteFill} onPress={onBeside} />}
            <View
              style={[
                styles.frame,
                { paddingTop: GOD.APP_STATUSBAR_HEIGHT },
                isCard && styles.middle,
              ]}
            >
              <View
                style={[
                  styles.sheet,
                  clipped,
                  { width, paddingBottom: GOD.SAFE_INSETS.bottom },
                  isCard && styles.card,
                ]}
              >
                <Animated.View
                  style={[
                    styles.row,
                    {
                      width: 2 * width,
                      height: places.height,
                      transform: [{ translateX: places.methods }],
                    },
                  ]}
                >
                  <View style={[styles.half, clipped, { width }]}>{children}</View>
                  {beside}
                </Animated.View>
              </View>
            </View>
          </Animated.View>
          <Animated.View
            style={[
              styles.keypad,
              { height: keypadHeight, transform: [{ translateY: this.sink }] },
              !isKeypadShown && concealed,
            ]}
          >
            {keypad}
          </Animated.View>
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  layer: { flex: 1, pointerEvents: 'box-none' },
  frame: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  middle: { justifyContent: 'center', alignItems: 'center' },
  sheet: {
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colors.container,
  },
  card: { borderRadius: 10 },
  row: { flexDirection: 'row' },
  half: { height: '100%' },
  keypad: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});

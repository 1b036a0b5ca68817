// What the payment sheet shows, and how it gets from step to step. It reports each step to the caller's handler, which
// tells it through `that` how to go on; it sends nothing itself and never closes by itself.
import { Component, createRef } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { MachineCallbackOptionsDefault } from '../machine/checkPage';
import { MachineView, type Refusal } from '../machine/MachineView';
import { Icon } from '../icon';
import { WidgetPalette } from '../WidgetPalette';
import { CheckButton } from './CheckButton';
import { MethodPage } from './MethodPage';
import {
  hasBoxes,
  makeStep,
  type PopPayPressEvent,
  type PopPaySelectItem,
  type PopPayStep,
  type StepRecord,
} from './payStep';
import { PopKeyboardHeight, PopKeyboardItemHeigh, PopKeyboardView } from './PopKeyboard';
import { StepPage } from './StepPage';

export interface PopPayOptions {
  /** The pay methods that a "password" step offers. */
  selectList?: PopPaySelectItem[];
  selectIndex?: number;
  /** 2: a sheet at the bottom; 1: a card in the middle. */
  version?: 1 | 2;
  /** Look of the six boxes. */
  inputStyle?: 1 | 2;
  onSelectChange?: (that: PopPayView, item: PopPaySelectItem, index: number) => void;
  /** A record that the caller's handlers share. */
  store?: Record<string, unknown>;
}

interface Props extends PopPayOptions {
  steps: PopPayStep[];
  close(): void;
}

interface State {
  stepIndex: number;
  /** By step: the chosen detail row. */
  chosenItems: Record<number, number>;
  selectIndex: number;
  showMachine: boolean;
  errorMsg: string;
}

export const CODE_LENGTH = 6;
const colors = WidgetPalette.PopPay;
const SPRING = { friction: 9, useNativeDriver: false };
const METHOD_HEIGHT = 55;
const METHOD_HEAD = 60;

export class PopPayView extends Component<Props, State> {
  override state: State = {
    stepIndex: 0,
    chosenItems: {},
    selectIndex: this.props.selectIndex ?? -1,
    showMachine: false,
    errorMsg: '',
  };

  private readonly isCard = this.props.version === 1;
  private readonly width = GOD.WIN_WIDTH * (this.isCard ? 0.9 : 1);
  private readonly checkHeight = this.isCard ? 244 : 400;
  private readonly keypadHeight = this.isCard
    ? PopKeyboardHeight
    : PopKeyboardItemHeigh * 4 + GOD.SAFE_INSETS.bottom;

  private readonly methods = Array.isArray(this.props.selectList) ? this.props.selectList : [];
  private readonly steps: StepRecord[] = this.props.steps.map((step) =>
    makeStep(step, this.methods.length > 0, this.isCard),
  );
  /** The typed texts by step; handlers see this very list. */
  private readonly typed: string[] = [];
  private readonly shared = this.props.store ?? {};

  private readonly machine = createRef<MachineView>();
  private isKeyboardOpen = false;
  /** From a report until its handler has settled, nothing else is reported: one press is one payment. */
  private isReporting = false;

  private readonly height = new Animated.Value(this.steps[0]!.height);
  private readonly keypadLift = new Animated.Value(0);
  private readonly methodSlide = new Animated.Value(0);
  private readonly pageSlide = new Animated.Value(0);

  override componentDidMount() {
    if (hasBoxes(this.current)) this.openKeyboard();
  }

  private get current() {
    return this.steps[this.state.stepIndex]!;
  }

  private spring(value: Animated.Value, toValue: number) {
    Animated.spring(value, { toValue, ...SPRING }).start();
  }

  openKeyboard = () => {
    this.isKeyboardOpen = true;
    this.spring(this.keypadLift, this.keypadHeight);
  };

  closeKeyboard = () => {
    this.isKeyboardOpen = false;
    this.spring(this.keypadLift, 0);
  };

  /** Goes to a step: its index, true for the next one, false for the previous one. */
  step(target: number | boolean) {
    const { stepIndex } = this.state;
    const index = typeof target === 'number' ? target : stepIndex + (target ? 1 : -1);
    const step = this.steps[index];
    if (!step) {
      if (this.isCard && index >= 0) this.closeKeyboard();
      return false;
    }
    if (index < stepIndex) this.typed[stepIndex] = '';
    this.spring(this.pageSlide, -index * this.width);
    if (hasBoxes(step) && !this.isKeyboardOpen) this.openKeyboard();
    if (step.type === 'button') this.closeKeyboard();
    this.methodSlide.setValue(0);
    this.spring(this.height, step.height);
    this.setState({ stepIndex: index, showMachine: false, errorMsg: '' });
    GOD.fn.loading.hide();
    return undefined;
  }

  /** Empties what was typed on a step; with a message also tells it. */
  clean(index: number | true = true, message?: Refusal) {
    this.typed[index === true ? this.state.stepIndex : index] = '';
    if (message !== null && message !== undefined) this.error(message);
    this.forceUpdate();
    GOD.fn.loading.hide();
  }

  /** Shows why a step was refused. What was typed can be typed again, so the check makes room for the boxes. */
  error(message?: Refusal) {
    const errorMsg = typeof message === 'string' ? message : (message?.msg ?? '');
    this.setState({ errorMsg });
    if (!this.state.showMachine) return;
    if (hasBoxes(this.current)) {
      this.typed[this.state.stepIndex] = '';
      this.closeMachine();
    } else this.reset(message);
  }

  /** Starts the shown check over. */
  reset(message?: Refusal) {
    this.machine.current?.reset(message);
  }

  store(key: string, value: unknown) {
    this.shared[key] = value;
    return this.shared;
  }

  getTypeArgs(index: number): Partial<StepRecord> {
    return this.steps[index] ?? {};
  }

  setTypeArgs(index: number, changes: Partial<StepRecord>) {
    const step = this.steps[index];
    if (!step) return undefined;
    this.steps[index] = { ...step, ...changes };
    this.forceUpdate();
    return this.steps[index];
  }

  openMachine() {
    this.spring(this.height, this.checkHeight);
    this.setState({ showMachine: true });
    this.closeKeyboard();
  }

  closeMachine = () => {
    this.spring(this.height, this.current.height);
    this.setState({ showMachine: false });
    if (hasBoxes(this.current)) this.openKeyboard();
  };

  private readonly onKey = (key: string) => {
    const { stepIndex } = this.state;
    const step = this.current;
    if (!hasBoxes(step) || this.isReporting) return;
    const before = this.typed[stepIndex] ?? '';
    const text = key === '' ? before.slice(0, -1) : (before + key).slice(0, CODE_LENGTH);
    this.typed[stepIndex] = text;
    if (text === '') this.setState({ errorMsg: '' });
    this.forceUpdate();
    if (key !== '' && text.length === CODE_LENGTH) this.complete(step, stepIndex, text);
  };

  private readonly onConfirm = () => {
    const { stepIndex } = this.state;
    this.complete(this.current, stepIndex, '');
  };

  private complete(step: StepRecord, stepIndex: number, value: string) {
    if (this.isReporting) return;
    if (step.autoNext && !step.machine) this.step(true);
    else if (this.isCard && stepIndex === this.steps.length - 1) this.closeKeyboard();
    if (step.machine) this.openMachine();
    else void this.report(stepIndex, value, {});
  }

  private async report(stepIndex: number, value: string, token: PopPayPressEvent['token']) {
    if (this.isReporting) return;
    const step = this.steps[stepIndex]!;
    const { selectIndex, chosenItems } = this.state;
    const itemsIndex = chosenItems[stepIndex] ?? step.itemsIndex;
    this.isReporting = true;
    try {
      await step.onPress({
        step: stepIndex,
        value,
        data: this.typed,
        select: selectIndex,
        item: this.methods[selectIndex],
        that: this,
        token,
        store: this.shared,
        itemsIndex,
        itemsValue: (itemsIndex !== false && step.items[itemsIndex]) || {},
      });
    } finally {
      this.isReporting = false;
    }
  }

  private readonly onChecked = (token: PopPayPressEvent['token'] | false) => {
    const { stepIndex } = this.state;
    const value = this.typed[stepIndex] ?? '';
    return this.report(stepIndex, value, token || MachineCallbackOptionsDefault);
  };

  private readonly openMethods = () => {
    const most = this.isCard ? 5 : 10;
    const list = Math.min(this.methods.length, most) * METHOD_HEIGHT;
    this.closeKeyboard();
    this.spring(this.height, Math.max(list, this.current.height - METHOD_HEAD) + METHOD_HEAD);
    this.spring(this.methodSlide, -this.width);
  };

  private readonly closeMethods = () => {
    this.spring(this.height, this.current.height);
    this.spring(this.methodSlide, 0);
    if (hasBoxes(this.current)) this.openKeyboard();
  };

  private readonly chooseMethod = (item: PopPaySelectItem, index: number) => {
    this.setState({ selectIndex: index });
    this.closeMethods();
    this.props.onSelectChange?.(this, item, index);
  };

  private readonly chooseItem = (stepIndex: number, index: number) => {
    const step = this.steps[stepIndex]!;
    const item = step.items[index];
    if (!item || item.disable) return;
    this.setState(({ chosenItems }) => ({ chosenItems: { ...chosenItems, [stepIndex]: index } }));
    step.onItemsChange?.({ stepIndex, index, item, that: this });
  };

  private readonly measured = new Set<number>();

  /** The detail rows make room for themselves once. */
  private readonly onItemsLayout = (stepIndex: number, height: number) => {
    if (this.measured.has(stepIndex)) return;
    this.measured.add(stepIndex);
    const step = this.steps[stepIndex]!;
    this.steps[stepIndex] = { ...step, height: step.height + height };
    Animated.timing(this.height, {
      toValue: this.current.height,
      duration: 100,
      useNativeDriver: false,
    }).start();
    this.forceUpdate();
  };

  override render() {
    const { inputStyle = 1, close } = this.props;
    const { stepIndex, selectIndex, chosenItems, showMachine, errorMsg } = this.state;
    const { width, isCard } = this;
    return (
      <View style={styles.layer}>
        <Animated.View style={[styles.layer, { paddingBottom: this.keypadLift }]}>
          {isCard && <Pressable style={StyleSheet.absoluteFill} onPress={this.closeKeyboard} />}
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
                { width, paddingBottom: GOD.SAFE_INSETS.bottom },
                isCard && styles.card,
              ]}
            >
              <Animated.View
                style={[
                  styles.row,
                  {
                    width: 2 * width,
                    height: this.height,
                    minHeight: showMachine ? this.checkHeight : undefined,
                    transform: [{ translateX: this.methodSlide }],
                  },
                ]}
              >
                <View style={[styles.half, { width }]}>
                  <Animated.View
                    style={[
                      styles.row,
                      styles.fill,
                      {
                        width: width * this.steps.length,
                        transform: [{ translateX: this.pageSlide }],
                      },
                    ]}
                  >
                    {this.steps.map((step, index) => (
                      <StepPage
                        key={index}
                        step={step}
                        width={width}
                        isShown={index === stepIndex}
                        isCard={isCard}
                        inputStyle={inputStyle}
                        typed={this.typed[index] ?? ''}
                        errorMsg={errorMsg}
                        method={this.methods[selectIndex]}
                        hasMethods={this.methods.length > 0}
                        chosenItem={chosenItems[index] ?? step.itemsIndex}
                        onBoxes={this.openKeyboard}
                        onConfirm={this.onConfirm}
                        onMethods={this.openMethods}
                        onItem={(item) => this.chooseItem(index, item)}
                        onItemsLayout={(height) => this.onItemsLayout(index, height)}
                      />
                    ))}
                  </Animated.View>
                  {stepIndex > 0 && (
                    <Pressable
                      style={[styles.corner, styles.left]}
                      accessibilityLabel="上一步"
                      onPress={() => this.step(false)}
                    >
                      <Icon name="icon-df-left5" size={22} color={colors.backIconColor} />
                    </Pressable>
                  )}
                  <Pressable
                    style={[styles.corner, styles.right]}
                    accessibilityLabel="关闭支付"
                    onPress={close}
                  >
                    <Icon name="icon-df-close5" size={20} color={colors.closeIconColor} />
                  </Pressable>
                  {showMachine && (
                    <MachineView
                      ref={this.machine}
                      style={styles.check}
                      autoStart
                      autoLoading={false}
                      close={this.closeMachine}
                      callback={this.onChecked}
                      button={(button) => <CheckButton {...button} isCard={isCard} />}
                    />
                  )}
                </View>
                <MethodPage
                  methods={this.methods}
                  selectIndex={selectIndex}
                  width={width}
                  isCard={isCard}
                  onBack={this.closeMethods}
                  onChoose={this.chooseMethod}
                />
              </Animated.View>
            </View>
          </View>
        </Animated.View>
        <Animated.View
          style={[
            styles.keypad,
            {
              height: this.keypadHeight,
              transform: [{ translateY: Animated.subtract(this.keypadHeight, this.keypadLift) }],
            },
          ]}
        >
          <PopKeyboardView showClose={isCard} close={this.closeKeyboard} callback={this.onKey} />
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
    overflow: 'hidden',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colors.container,
  },
  card: { borderRadius: 10 },
  row: { flexDirection: 'row' },
  fill: { height: '100%' },
  half: { height: '100%', overflow: 'hidden' },
  corner: {
    position: 'absolute',
    top: 0,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 0 },
  right: { right: 0 },
  check: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', borderRadius: 0 },
  keypad: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});

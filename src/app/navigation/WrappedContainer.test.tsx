import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Component } from 'react';
import { BackHandler, DeviceEventEmitter, Text } from 'react-native';

import '../GOD';
import { overlay } from '@/platform/overlay/layers';
import { statusBar } from '@/platform/system/statusBar';

import type { ScreenClass, ScreenProps } from '../screen';
import type { LazyScreen } from './lazyScreen';
import { WrappedContainer } from './WrappedContainer';

/** The navigator of a screen, as far as the wrapper uses it. */
function createNavigation() {
  const listeners: Record<string, ((event: unknown) => void)[]> = {};
  return {
    addListener(name: string, listener: (event: unknown) => void) {
      (listeners[name] ??= []).push(listener);
      return () => {};
    },
    emit: (name: string) => act(() => listeners[name]?.forEach((listener) => listener(name))),
    getState: () => ({ type: 'tab' }),
    isFocused: () => true,
  };
}

jest.mock('./chatGetMsg', () => ({}));

const calls: string[] = [];
let isBroken = false;

class Detail extends Component<ScreenProps> {
  static readonly STATUS_BAR_THEME = 'light-content';
  onListenerDidFocus = () => calls.push('did focus');
  onListenerFocus = () => calls.push('focus');
  onListenerBlur = () => calls.push('blur');
  onReturn = () => calls.push('return');
  onListenerBackHandler = () => calls.push('back') > 0;

  override render() {
    if (isBroken) throw new Error('a record without a name');
    return <Text>详情</Text>;
  }
}

/** A screen whose code loads, or fails to load, when the test says so. */
function waitForCode() {
  let finish = (_screen: ScreenClass) => {};
  let fail = (_fault: Error) => {};
  const source: LazyScreen = {
    current: () => null,
    load: () =>
      new Promise((resolve, reject) => {
        finish = resolve;
        fail = reject;
      }),
  };
  return {
    source,
    finish: () => act(async () => finish(Detail)),
    fail: () => act(async () => fail(new Error())),
  };
}

const ready: LazyScreen = { current: () => Detail, load: async () => Detail };

function open(source: LazyScreen) {
  const navigation = createNavigation();
  const Wrapped = WrappedContainer(source);
  const view = render(
    <Wrapped navigation={navigation as never} route={{ key: 'a', name: 'Detail' }} />,
  );
  return { ...view, emit: navigation.emit };
}

const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
const setStyle = jest.spyOn(statusBar, 'setStyle');

beforeEach(() => {
  calls.length = 0;
  isBroken = false;
  setStyle.mockClear();
});

test('a screen gets its focus event once its code has loaded, but no earlier events', async () => {
  const late = waitForCode();
  const { emit } = open(late.source);
  emit('focus');
  emit('blur');
  emit('focus');
  expect(GOD.routeName).toBe('Detail');
  await late.finish();
  expect(calls).toEqual(['did focus', 'focus']);
  emit('blur');
  emit('focus');
  expect(calls).toEqual(['did focus', 'focus', 'blur', 'did focus', 'focus', 'return']);
});

test('the back key goes to the focused screen, unless a popup is open', () => {
  const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
  const popup = overlay.show({ kind: 'popup', content: null });
  const { emit } = open(ready);
  emit('focus');
  calls.length = 0;
  pressBack();
  expect([calls, overlay.isShown(popup.key)]).toEqual([[], false]);
  pressBack();
  expect(calls).toEqual(['back']);
  emit('blur');
  calls.length = 0;
  pressBack();
  expect(calls).toEqual([]);
  expect(exit).toHaveBeenCalledTimes(1);
});

test('the status bar is light only while the screen is shown, even if the navigator is removed', () => {
  const { emit, unmount } = open(ready);
  emit('focus');
  emit('blur');
  emit('focus');
  unmount();
  const styles = setStyle.mock.calls.map(([style]) => style);
  expect(styles).toEqual(['light-content', 'dark-content', 'light-content', 'dark-content']);
});

test('a screen that has failed to load or to render can be loaded again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const late = waitForCode();
  const { emit } = open(late.source);
  emit('focus');
  isBroken = true;
  await late.fail();
  fireEvent.press(screen.getByText('加载失败，点击重新加载'));
  await late.finish();
  expect(calls).toEqual([]);
  isBroken = false;
  fireEvent.press(screen.getByText('加载失败，点击重新加载'));
  await late.finish();
  expect(screen.getByText('详情')).toBeTruthy();
  expect(calls).toEqual(['did focus', 'focus']);
});

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Component } from 'react';
import { BackHandler, DeviceEventEmitter, Text } from 'react-native';

import '../GOD';
import { overlay } from '@/platform/overlay/layers';
import { statusBar } from '@/platform/system/statusBar';

import type { ScreenClass, ScreenProps } from '../screen';
import type { LazyScreen } from './lazyScreen';
import { WrappedContainer } from './WrappedContainer';

/** The navigator's side of a screen. */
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

const heard: string[] = [];
let isBroken = false;

class Detail extends Component<ScreenProps> {
  static readonly STATUS_BAR_THEME = 'light-content';
  onListenerDidFocus = () => heard.push('did focus');
  onListenerFocus = () => heard.push('focus');
  onListenerBlur = () => heard.push('blur');
  onReturn = () => heard.push('return');
  onListenerBackHandler = () => heard.push('back') > 0;

  override render() {
    if (isBroken) throw new Error('a record without a name');
    return <Text>详情</Text>;
  }
}

/** A screen whose code comes when the test says so. */
function waitForCode() {
  let come = (_screen: ScreenClass) => {};
  let fail = (_fault: Error) => {};
  const source: LazyScreen = {
    current: () => null,
    load: () =>
      new Promise((resolve, reject) => {
        come = resolve;
        fail = reject;
      }),
  };
  return {
    source,
    come: () => act(async () => come(Detail)),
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
  heard.length = 0;
  isBroken = false;
  setStyle.mockClear();
});

test('a screen hears of its focus when its code has come, and of nothing that passed before', async () => {
  const late = waitForCode();
  const { emit } = open(late.source);
  emit('focus');
  emit('blur');
  emit('focus');
  expect(GOD.routeName).toBe('Detail');
  await late.come();
  expect(heard).toEqual(['did focus', 'focus']);
  emit('blur');
  emit('focus');
  expect(heard).toEqual(['did focus', 'focus', 'blur', 'did focus', 'focus', 'return']);
});

test('the back key belongs to the focused screen, unless a popup lies above it', () => {
  const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
  const popup = overlay.show({ kind: 'popup', content: null });
  const { emit } = open(ready);
  emit('focus');
  heard.length = 0;
  pressBack();
  expect([heard, overlay.isShown(popup.key)]).toEqual([[], false]);
  pressBack();
  expect(heard).toEqual(['back']);
  emit('blur');
  heard.length = 0;
  pressBack();
  expect(heard).toEqual([]);
  expect(exit).toHaveBeenCalledTimes(1);
});

test('the status bar is light for the screen only, also when its navigator goes', () => {
  const { emit, unmount } = open(ready);
  emit('focus');
  emit('blur');
  emit('focus');
  unmount();
  const styles = setStyle.mock.calls.map(([style]) => style);
  expect(styles).toEqual(['light-content', 'dark-content', 'light-content', 'dark-content']);
});

test('a screen that does not load, or breaks, can be tried again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const late = waitForCode();
  const { emit } = open(late.source);
  emit('focus');
  isBroken = true;
  await late.fail();
  fireEvent.press(screen.getByText('加载失败，点击重新加载'));
  await late.come();
  expect(heard).toEqual([]);
  isBroken = false;
  fireEvent.press(screen.getByText('加载失败，点击重新加载'));
  await late.come();
  expect(screen.getByText('详情')).toBeTruthy();
  expect(heard).toEqual(['did focus', 'focus']);
});

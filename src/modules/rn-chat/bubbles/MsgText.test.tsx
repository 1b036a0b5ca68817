import '@/app/GOD';

import { act, render, screen } from '@testing-library/react-native';

import { ChatMessageChatType, SendStatus } from '../constants';
import { newMessage } from '../messages/newMessage';
import MsgText from './MsgText';

// The preset replaces it by a component without touches.
jest.unmock('react-native/Libraries/Text/Text');

test('holding a link opens the menu of its message', () => {
  jest.useFakeTimers();
  const onOpenMenu = jest.fn();
  const item = newMessage('txt', { content: 'https://a.cn' }, '1', ChatMessageChatType.PeerChat);
  render(
    <MsgText
      item={item as never}
      loadStatus={SendStatus.SUCCESS}
      process={100}
      onReset={jest.fn()}
      onPress={jest.fn()}
      onOpenMenu={onOpenMenu}
    />,
  );
  const link = screen.getByRole('link').props;
  // A phone gives the whole touch to the innermost view that wants it.
  expect(link.onStartShouldSetResponder()).toBe(true);
  const touch = { pageX: 0, pageY: 0 };
  const event = { nativeEvent: { ...touch, touches: [touch] }, persist() {}, currentTarget: 1 };
  act(() => {
    link.onResponderGrant(event);
    jest.advanceTimersByTime(1000);
  });
  expect(onOpenMenu).toHaveBeenCalledTimes(1);
});

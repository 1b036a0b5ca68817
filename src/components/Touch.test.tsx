import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Touch } from './Touch';

test('Touch is a button only with onPress and without buttons inside', () => {
  const onPress = jest.fn();
  render(
    <>
      <Touch>
        <Text>a state</Text>
      </Touch>
      <Touch holdsButtons onPress={onPress}>
        <Text>a card</Text>
        <Touch onPress={onPress}>
          <Text>its button</Text>
        </Touch>
      </Touch>
      <Touch accessibilityRole="tab" onPress={onPress}>
        <Text>a tab</Text>
      </Touch>
    </>,
  );
  expect(screen.getAllByRole('button')).toHaveLength(1);
  expect(screen.getByRole('button', { name: 'its button' })).toBeEnabled();
  expect(screen.getByRole('tab', { name: 'a tab' })).toBeEnabled();
});

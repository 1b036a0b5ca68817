import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Icon } from './Icon';

test('an icon has the given sizes and can be pressed; an unknown name renders nothing', () => {
  const onPress = jest.fn();
  render(
    <Icon
      name="icon-diy-logo"
      color="#07c160"
      width={70}
      wrapSize={80}
      svgProps={{ testID: 'drawing' }}
      touchArgs={{ testID: 'button' }}
      onPress={onPress}
    >
      <Text>7</Text>
    </Icon>,
  );
  expect(screen.getByTestId('button')).toHaveStyle({ width: 80, height: 80 });
  expect(screen.getByTestId('drawing')).toHaveStyle({ width: 70 });
  fireEvent.press(screen.getByText('7'));
  expect(onPress).toHaveBeenCalledTimes(1);

  screen.rerender(<Icon name="icon-that-is-missing" onPress={onPress} />);
  expect(screen.toJSON()).toBeNull();
});

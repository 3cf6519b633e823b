/*
 * Calls the filter's capture handler directly, with made-up touch times and a mocked clock.
 */
import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { ignoreDoubleTap, SecondTapFilter } from '.';

test('a second tap is held off however late a busy app hears of it', async () => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  await render(
    <SecondTapFilter>
      <View testID="page" />
    </SecondTapFilter>,
  );
  const { onStartShouldSetResponderCapture: isHeldOff } = screen.getByTestId('page').parent!.props;
  const touchAt = (timestamp: number) => isHeldOff({ nativeEvent: { pageX: 100, pageY: 700, timestamp } });

  expect(touchAt(9900)).toBe(false);
  ignoreDoubleTap();
  now.mockReturnValue(10_600);
  // The hold runs to 10,000 + 400 = 10,400. The touch at 10,150 lies within it, although the clock
  // already reads 10,600.
  expect(touchAt(10_150)).toBe(true);
});

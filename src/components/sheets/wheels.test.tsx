import { fireEvent, render, screen } from '@testing-library/react-native';
import { turnWheel } from '../../../testing/person';
import { DateTimePicker } from './DateTimePicker';

it('answers once with the day that exists under the wheels', async () => {
  const onDaySelected = jest.fn();
  await render(
    <DateTimePicker isVisible selectedDate={new Date(2023, 0, 31)} onDaySelected={onDaySelected} />,
  );
  await turnWheel('January', 1);
  // In passing over February the 31st isn't forgotten.
  await turnWheel('January', 2);
  await fireEvent.press(screen.getByText('Done'));
  await fireEvent.press(screen.getByText('Cancel'));
  expect(onDaySelected.mock.calls).toEqual([[new Date(2023, 2, 31, 12), false]]);
});

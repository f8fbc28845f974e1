import { fireEvent, render, screen } from '@testing-library/react-native';
import { turnWheel } from '../../../testing/person';
import { DateTimePicker } from './DateTimePicker';
import { PickerAndroid } from './PickerAndroid';

it('reports what the wheel shows, at each opening', async () => {
  const onItemSelected = jest.fn();
  const picker = (visible: boolean) => (
    <PickerAndroid
      visible={visible}
      wheelPickerData={['Card', 'Report', 'Letter']}
      selectedItem={1}
      onItemSelected={onItemSelected}
      onClose={() => {}}
    />
  );
  const { rerender } = await render(picker(true));
  await turnWheel('Card', 2);
  await fireEvent.press(screen.getByText('Done'));
  await rerender(picker(false));
  await rerender(picker(true));
  await fireEvent.press(screen.getByText('Done'));
  expect(onItemSelected.mock.calls).toEqual([[2], [1]]);
});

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

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { turnWheel } from '../../../testing/person';
import { DateTimePicker } from './DateTimePicker';
import { ListViewPicker } from './ListViewPicker';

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

const data = ['All', 'Shipped', 'Delivered'].map(name => ({ name }));

it.each([
  ['stays where it was turned to', data.map(entry => ({ ...entry })), 'Delivered'],
  ['begins anew with other names', [...data, { name: 'Returned' }], 'Shipped'],
])('the wheel %s, and its name counts once it is confirmed', async (_, next, answer) => {
  const onDone = jest.fn();
  const picker = (names: typeof data) => (
    <ListViewPicker isOrders data={names} selectedFilter="Shipped" onDone={onDone} />
  );
  const { rerender } = await render(picker(data));
  await turnWheel('All', 2);
  await rerender(picker(next));
  expect(onDone).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls).toEqual([[answer]]);
  expect(screen.queryByText('Done')).toBeNull();
});

it('tells a name of the list at a tap, and its owner when somebody leaves', async () => {
  const [onClick, onCancel] = [jest.fn(), jest.fn()];
  const { unmount } = await render(<ListViewPicker data={data} onClick={onClick} onCancel={onCancel} />);
  await fireEvent.press(await screen.findByRole('radio', { name: 'Delivered' }));
  expect([onClick.mock.calls, onCancel.mock.calls]).toEqual([[['Delivered']], []]);
  await unmount();

  await render(<ListViewPicker data={data} onClick={onClick} onCancel={onCancel} />);
  await fireEvent.press(await screen.findByRole('button', { name: 'Close' }));
  await act(() => jest.advanceTimersByTime(300));
  expect([onClick.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 1]);
});

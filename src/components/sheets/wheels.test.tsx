import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { turnWheel } from '../../../testing/person';
import { CommonAutomationIds } from '../automation/commonIds';
import { DateTimePicker } from './DateTimePicker';
import { ListViewPicker } from './ListViewPicker';

const { CLOSE_BUTTON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;
const outside = () => screen.getByTestId(OUTSIDE_MODAL, { includeHiddenElements: true });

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

it('the wheel keeps a choice that is none of its names, until one of them is tapped', async () => {
  const onDone = jest.fn();
  const picker = <ListViewPicker isOrders data={data} selectedFilter="Returned" onDone={onDone} />;
  const { unmount } = await render(picker);
  await fireEvent.press(screen.getByText('Done'));
  await unmount();
  await render(picker);
  await fireEvent.press(screen.getByText('All'));
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls).toEqual([['Returned'], ['All']]);
});

it('tells a name of the list at a tap', async () => {
  const onClick = jest.fn();
  await render(<ListViewPicker data={data} onClick={onClick} />);
  await fireEvent.press(await screen.findByRole('radio', { name: 'Delivered' }));
  expect(onClick.mock.calls).toEqual([['Delivered']]);
});

it.each([
  ['the cancel button', { isOrders: true }, () => screen.getByText('Cancel'), ['cancel']],
  ['the close icon', {}, () => screen.getByTestId(CLOSE_BUTTON), ['cancel']],
  ['a tap beside the wheel', { isOrders: true }, outside, ['close']],
  ['a tap beside the list', {}, outside, ['close']],
  ['a tap beside the list of the shop', { isEpharmacy: true }, outside, ['cancel', 'close']],
])('tells its owner of somebody who leaves by %s', async (_, kind, way, expected) => {
  const told: string[] = [];
  const leaving = { onCancel: () => told.push('cancel'), onClose: () => told.push('close') };
  await render(<ListViewPicker data={data} {...kind} {...leaving} />);
  await fireEvent.press(way());
  await act(() => jest.advanceTimersByTime(300));
  expect(told).toEqual(expected);
});

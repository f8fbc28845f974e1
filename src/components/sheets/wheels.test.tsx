/*
 * Uses the date picker and the list picker as a user would, and checks which callbacks run and
 * with what. Calls are compared as whole lists, so an extra call fails a test just like a missing
 * one. The list picker is tested as a wheel with `isOrders` and as a list without it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { turnWheel } from '../../../testing/userActions';
import { CommonAutomationIds } from '../automation/commonIds';
import { DateTimePicker } from './DateTimePicker';
import { ListViewPicker } from './ListViewPicker';

const { CLOSE_BUTTON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;
/**
 * The backdrop may be hidden from screen readers, and the query would then skip it without this
 * option.
 */
const getBackdrop = () => screen.getByTestId(OUTSIDE_MODAL, { includeHiddenElements: true });

it('a user who confirms a date gets an existing day, and only the first press counts', async () => {
  const onDaySelected = jest.fn();
  await render(
    <DateTimePicker isVisible selectedDate={new Date(2023, 0, 31)} onDaySelected={onDaySelected} />,
  );
  await turnWheel('January', 1);
  // Turning past February doesn't change the 31st to another day.
  await turnWheel('January', 2);
  await fireEvent.press(screen.getByText('Done'));
  await fireEvent.press(screen.getByText('Cancel'));
  // Month 2 is March: the 31st has survived the stop at February, which has 28 days in 2023.
  expect(onDaySelected.mock.calls).toEqual([[new Date(2023, 2, 31, 12), false]]);
});

const data = ['All', 'Shipped', 'Delivered'].map(name => ({ name }));

it('screen readers find the wheel and the buttons around it, but not its entries', async () => {
  await render(<ListViewPicker isOrders data={data} selectedFilter="Shipped" />);
  expect(screen.getByRole('adjustable')).toHaveAccessibilityValue({ text: 'Shipped' });
  expect(screen.getByText('Done')).toBeOnTheScreen();
  // The entry is rendered but hidden from screen readers, so a plain query must not find it.
  expect(screen.queryByText('Shipped')).toBeNull();
});

// The first case passes equal names in new objects, so a picker that compared objects by identity
// would fall back to "Shipped". The second adds a name, and the wheel returns to `selectedFilter`.
it.each([
  ['keeps its selection when it is rendered again', data.map(entry => ({ ...entry })), 'Delivered'],
  ['is reset by other names', [...data, { name: 'Returned' }], 'Shipped'],
])(
  'the wheel %s, and returns its name only after the user has confirmed it',
  async (_, next, expectedName) => {
    const onDone = jest.fn();
    const picker = (names: typeof data) => (
      <ListViewPicker isOrders data={names} selectedFilter="Shipped" onDone={onDone} />
    );
    const { rerender } = await render(picker(data));
    await turnWheel('All', 2);
    await rerender(picker(next));
    expect(onDone).not.toHaveBeenCalled();
    await fireEvent.press(screen.getByText('Done'));
    expect(onDone.mock.calls).toEqual([[expectedName]]);
    // The picker has closed by itself, without a new render by its parent.
    expect(screen.queryByText('Done')).toBeNull();
  },
);

it('the wheel keeps a selection that isn’t in its list until the user presses one of the names', async () => {
  const onDone = jest.fn();
  const picker = <ListViewPicker isOrders data={data} selectedFilter="Returned" onDone={onDone} />;
  const { unmount } = await render(picker);
  await fireEvent.press(screen.getByText('Done'));
  // The first picker has been answered, so the second part needs a newly mounted one.
  await unmount();
  await render(picker);
  // "All" is the first entry and may already be in the middle, where no scroll event would select
  // it. The press itself has to.
  await fireEvent.press(screen.getByText('All', { includeHiddenElements: true }));
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls).toEqual([['Returned'], ['All']]);
});

it('a press on a name in the list selects it', async () => {
  const onClick = jest.fn();
  await render(<ListViewPicker data={data} onClick={onClick} />);
  await fireEvent.press(await screen.findByRole('radio', { name: 'Delivered' }));
  expect(onClick.mock.calls).toEqual([['Delivered']]);
});

it.each([
  ['the cancel button', { isOrders: true }, () => screen.getByText('Cancel'), ['cancel']],
  ['the close icon', {}, () => screen.getByTestId(CLOSE_BUTTON), ['cancel']],
  ['a press beside the wheel', { isOrders: true }, getBackdrop, ['close']],
  ['a press beside the list', {}, getBackdrop, ['close']],
  ['a press beside the list of the pharmacy', { isEpharmacy: true }, getBackdrop, ['cancel', 'close']],
])(
  'a user who leaves the picker with %s triggers the right callbacks',
  async (_, kind, getElement, expected) => {
    // Both callbacks write to one list, so the order counts too: "cancel" comes before "close" for
    // the pharmacy.
    const calls: string[] = [];
    const callbacks = { onCancel: () => calls.push('cancel'), onClose: () => calls.push('close') };
    await render(<ListViewPicker data={data} {...kind} {...callbacks} />);
    await fireEvent.press(getElement());
    // A closing sheet can report from a timer after its animation of up to 300 ms, so the clock
    // moves on before the comparison.
    await act(() => jest.advanceTimersByTime(300));
    expect(calls).toEqual(expected);
  },
);

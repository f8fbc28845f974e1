import { render, screen, userEvent } from '@testing-library/react-native';
import { CheckBoxRow } from './CheckBoxRow';
import { FilterCard } from './FilterCard';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioButtonGroupCard } from './RadioButtonGroupCard';
import { SegmentControl } from './SegmentControl';
import { SwitchRow } from './SwitchRow';
import type { SelectedFilter } from './selectedFilters';

const isChecked = (name: string, role: 'radio' | 'checkbox') =>
  screen.getByRole(role, { name }).props.accessibilityState.checked;

it('moves the choice of a group even when its owner keeps one list and never draws anew', async () => {
  const selectedItems: SelectedFilter[] = [{ title: 'Language', value: 'English' }];
  const handlePress = jest.fn();
  const languages = { id: 1, title: 'Language', values: ['English', 'Arabic'] };
  await render(<FilterCard item={languages} selectedItems={selectedItems} handlePress={handlePress} />);

  await userEvent.press(screen.getByText('Arabic'));
  expect([isChecked('English', 'checkbox'), isChecked('Arabic', 'checkbox')]).toEqual([false, true]);
  expect(handlePress.mock.calls[0][0]).toBe(selectedItems);
  expect(selectedItems).toEqual([{ title: 'Language', value: 'Arabic' }]);
});

it('asks for a reason after a yes, and still knows it after a no', async () => {
  const [onSelected, onReasonChanged] = [jest.fn(), jest.fn()];
  await render(
    <RadioButtonGroupCard displayTextInput onSelected={onSelected} onReasonChanged={onReasonChanged} />,
  );
  const reason = () => screen.queryByPlaceholderText('Please mention here...');
  expect([isChecked('Yes', 'radio'), isChecked('No', 'radio'), reason()]).toEqual([false, false, null]);

  await userEvent.press(screen.getByText('Yes'));
  await userEvent.type(reason()!, 'Nuts');
  await userEvent.press(screen.getByText('No'));
  expect(reason()).toBeNull();
  await userEvent.press(screen.getByText('Yes'));
  expect(reason()!.props.value).toBe('Nuts');
  expect(onReasonChanged).toHaveBeenLastCalledWith('Nuts');
  expect(onSelected.mock.calls.flat()).toEqual(['Yes', 'No', 'Yes']);
});

it('takes no press and shows no mark while it is disabled', async () => {
  const onSelect = jest.fn();
  await render(<RadioButtonCard titleText="Pay later" disabled selected onSelect={onSelect} />);
  await userEvent.press(screen.getByText('Pay later'));
  expect(onSelect).not.toHaveBeenCalled();
  expect(screen.queryByTestId('radio_select_or_unselect', { includeHiddenElements: true })).toBeNull();
});

it.each([
  ['checkbox', CheckBoxRow],
  ['switch', SwitchRow],
] as const)('a %s asks for the other state and leaves the change to its owner', async (role, Row) => {
  const onChange = jest.fn();
  const draw = (disabled: boolean) => <Row label="Peanuts" isOn onChange={onChange} disabled={disabled} />;
  const { rerender } = await render(draw(false));
  const row = () => screen.getByRole(role, { name: 'Peanuts', checked: true });
  await userEvent.press(row());
  await rerender(draw(true));
  await userEvent.press(row());
  expect(onChange.mock.calls).toEqual([[false]]);
});

it('tells its owner of a press on a segment that can’t be chosen, unless nothing can', async () => {
  const onPressSegment = jest.fn();
  const segments = [
    { label: 'Residence', key: 'R' },
    { label: 'Tourist', key: 'T', disabled: true },
  ];
  const draw = (given: { isEdit?: boolean; disabled?: boolean }) => (
    <SegmentControl segments={segments} value="R" onPressSegment={onPressSegment} {...given} />
  );
  const { rerender } = await render(draw({}));
  expect(isChecked('Residence', 'radio')).toBe(false);
  await rerender(draw({ isEdit: true }));
  expect(isChecked('Residence', 'radio')).toBe(true);
  await userEvent.press(screen.getByText('Tourist'));
  await rerender(draw({ disabled: true }));
  await userEvent.press(screen.getByText('Tourist'));
  expect(onPressSegment.mock.calls).toEqual([['Tourist', 'T', true]]);
});

/*
 * Renders the choice cards and presses them as a user would, then checks what is marked and what
 * their owners are told. The owners' handlers are mocks that change nothing, so whatever changes
 * on the screen comes from the cards themselves.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { FilterCard } from './FilterCard';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioButtonGroupCard } from './RadioButtonGroupCard';
import type { SelectedFilter } from './selectedFilters';

/**
 * `getByRole` throws unless exactly one element fits, so this also checks the role and the name.
 */
const isChecked = (name: string, role: 'radio' | 'checkbox') =>
  screen.getByRole(role, { name }).props.accessibilityState.checked;

it('moves the choice of a group even when its owner keeps one list and never draws anew', async () => {
  const selectedItems: SelectedFilter[] = [{ title: 'Language', value: 'English' }];
  const handlePress = jest.fn();
  const languages = { id: 1, title: 'Language', values: ['English', 'Arabic'] };
  await render(<FilterCard item={languages} selectedItems={selectedItems} handlePress={handlePress} />);

  await userEvent.press(screen.getByText('Arabic'));
  expect([isChecked('English', 'checkbox'), isChecked('Arabic', 'checkbox')]).toEqual([false, true]);
  // `toBe` compares identity: the handler must get the owner's own list, changed in place, and not
  // a copy.
  expect(handlePress.mock.calls[0][0]).toBe(selectedItems);
  expect(selectedItems).toEqual([{ title: 'Language', value: 'Arabic' }]);
});

// The field disappears with a no, so its text has to be kept outside it to return with the next
// yes.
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
  // Typing reports the reason as it grows; the last report is still the whole word, so the no in
  // between didn't clear it.
  expect(onReasonChanged).toHaveBeenLastCalledWith('Nuts');
  expect(onSelected.mock.calls.flat()).toEqual(['Yes', 'No', 'Yes']);
});

it('takes no press and shows no mark while it is disabled', async () => {
  const onSelect = jest.fn();
  await render(<RadioButtonCard titleText="Pay later" disabled selected onSelect={onSelect} />);
  await userEvent.press(screen.getByText('Pay later'));
  expect(onSelect).not.toHaveBeenCalled();
  // Hidden elements are included, so null proves that the mark isn't drawn at all, not just kept
  // from screen readers.
  expect(screen.queryByTestId('radio_select_or_unselect', { includeHiddenElements: true })).toBeNull();
});

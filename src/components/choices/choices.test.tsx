import { render, screen, userEvent } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import arabic from '@/app/start/texts/made/ar';
import english from '@/app/start/texts/made/en';
import { showTexts } from '@/base/texts/text';
import { ThemeProvider } from '@/base/theme/tokenized';
import { DIMMED_OPACITY } from '../buttons/Press';
import { CheckBoxRow } from './CheckBoxRow';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioButtonGroupCard } from './RadioButtonGroupCard';
import { SegmentControl } from './SegmentControl';
import { SwitchRow } from './SwitchRow';

afterEach(() => showTexts('en', english));

const isChecked = (name: string, role: 'radio' | 'checkbox') =>
  screen.getByRole(role, { name }).props.accessibilityState.checked;

it('a disabled radio button ignores presses and shows no mark', async () => {
  const onSelect = jest.fn();
  await render(<RadioButtonCard titleText="Pay later" disabled selected onSelect={onSelect} />);
  await userEvent.press(screen.getByText('Pay later'));
  expect(onSelect).not.toHaveBeenCalled();
  expect(screen.queryByTestId('radio_select_or_unselect', { includeHiddenElements: true })).toBeNull();
});

it.each([
  ['checkbox', CheckBoxRow],
  ['switch', SwitchRow],
] as const)(
  'a pressed %s reports its new state, and only changes when the caller changes it',
  async (role, Row) => {
    const onChange = jest.fn();
    const draw = (disabled: boolean) => <Row label="Peanuts" isOn onChange={onChange} disabled={disabled} />;
    const { rerender } = await render(draw(false));
    const row = () => screen.getByRole(role, { name: 'Peanuts', checked: true });
    await userEvent.press(row());
    await rerender(draw(true));
    await userEvent.press(row());
    expect(onChange.mock.calls).toEqual([[false]]);
    // Only the picture fades. The text stays readable.
    expect(row()).not.toHaveStyle({ opacity: DIMMED_OPACITY });
  },
);

it('a press on a disabled segment is reported, unless the whole control is disabled', async () => {
  const onPressSegment = jest.fn();
  const segments = [
    { label: 'Residence', key: 'R' },
    { label: 'Tourist', key: 'T', disabled: true },
  ];
  const draw = (props: { isEdit?: boolean; disabled?: boolean }) => (
    <SegmentControl segments={segments} value="R" onPressSegment={onPressSegment} {...props} />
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

it('the selected segment looks different, even if all segments are disabled', async () => {
  const segments = ['Residence', 'Tourist'].map(label => ({ label, key: label, disabled: true }));
  await render(
    <ThemeProvider language="en">
      <SegmentControl segments={segments} value="Residence" onPressSegment={() => {}} />
    </ThemeProvider>,
  );
  const [selectedColor, otherColor] = segments.map(
    ({ label }) => StyleSheet.flatten(screen.getByText(label).props.style).color,
  );
  expect(selectedColor).not.toBe(otherColor);
});

it('reports "Yes" and "No" in Arabic too, and keeps the reason while the answer is no', async () => {
  showTexts('ar', arabic);
  const [onSelected, onReasonChanged] = [jest.fn(), jest.fn()];
  await render(
    <RadioButtonGroupCard displayTextInput onSelected={onSelected} onReasonChanged={onReasonChanged} />,
  );
  const reason = () => screen.queryByPlaceholderText(/./);
  expect([isChecked('نعم', 'radio'), isChecked('لا', 'radio'), reason()]).toEqual([false, false, null]);

  await userEvent.press(screen.getByText('نعم'));
  await userEvent.type(reason()!, 'Nuts');
  await userEvent.press(screen.getByText('لا'));
  expect(reason()).toBeNull();
  await userEvent.press(screen.getByText('نعم'));
  expect(reason()!.props.value).toBe('Nuts');
  expect(onReasonChanged).toHaveBeenLastCalledWith('Nuts');
  expect(onSelected.mock.calls.flat()).toEqual(['Yes', 'No', 'Yes']);
});

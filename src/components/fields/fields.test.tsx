import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Platform } from 'react-native';
import { SubmitButton } from '../buttons/SubmitButton';
import { FloatingMobileInput } from './FloatingMobileInput';
import { InputText } from './InputText';
import { MobileNumberInput } from './MobileNumberInput';
import { PickerUploadDocument } from './PickerUploadDocument';
import { TitleTextBox } from './TitleTextBox';

const noop = () => {};

afterEach(() => jest.restoreAllMocks());

it.each([
  [{ isError: true, errorMessage: 'Too short', rightMessage: '2/9' }, ['Too short', '2/9']],
  [{ isError: true, errorMessage: '', rightMessage: '2/9' }, ['2/9']],
  [{ isError: false, errorMessage: 'Too short', rightMessage: '2/9' }, []],
])('shows the error message under the field: %j', async (props, visibleTexts) => {
  await render(<InputText {...props} />);
  expect(screen.queryAllByText(/./).map(text => text.props.children)).toEqual(visibleTexts);
  expect(!!screen.queryByTestId('error_Icon', { includeHiddenElements: true })).toBe(
    visibleTexts.length === 2,
  );
});

it.each([
  ['ios', 'Sara', 'Too short', 'Too short'],
  ['ios', 'Sara', '', undefined],
  ['android', '', 'Too short', 'Too short'],
  ['android', 'Sara', 'Too short', 'Name\nToo short'],
  // TalkBack ignores a hint that is the same as the label.
  ['android', 'Sara', '', 'Name\n'],
] as const)(
  'on %s, screen readers say the label of a field with the text "%s", and the error "%s"',
  async (system, textValue, errorMessage, hint) => {
    jest.replaceProperty(Platform, 'OS', system);
    await render(<InputText title="Name" isError {...{ textValue, errorMessage }} />);
    expect(screen.getByLabelText('Name').props.accessibilityHint).toBe(hint);
  },
);

it('a press anywhere on a read-only field opens its selection', async () => {
  const open = jest.fn();
  const arrow = () => null;
  await render(
    <InputText
      title="Type"
      textValue="Report"
      editable={false}
      rightButtonVisible
      rightIcon={arrow}
      onPress={open}
    />,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Type, Report' }));
  expect(open).toHaveBeenCalledTimes(1);
});

it('passes the identifier of the button, and nothing while the button is disabled', async () => {
  const onPressSubmit = jest.fn();
  const button = (disabled: boolean) => (
    <SubmitButton titleText="Add" identifier={7} onPressSubmit={onPressSubmit} disabled={disabled} />
  );
  const { rerender } = await render(button(true));
  await fireEvent.press(screen.getByText('Add'));
  await rerender(button(false));
  await fireEvent.press(screen.getByText('Add'));
  expect(onPressSubmit.mock.calls).toEqual([[7]]);
});

const countries = [
  { countryId: 1, countryCode: '+971', en: 'United Arab Emirates' },
  { countryId: 2, countryCode: '+966', en: 'Saudi Arabia' },
];

it('a selected country closes the list, and a disabled field opens none', async () => {
  const onSelectCountryCode = jest.fn();
  const field = (disabled: boolean) => (
    <FloatingMobileInput
      countryData={countries}
      selectedCountryData={countries[0]}
      onSelectCountryCode={onSelectCountryCode}
      onChangeMobile={noop}
      disabled={disabled}
    />
  );
  const { rerender } = await render(field(true));
  await fireEvent.press(screen.getByText('+971'));
  expect(screen.queryByText('Saudi Arabia')).toBeNull();

  await rerender(field(false));
  await fireEvent.press(screen.getByText('+971'));
  // The search finds a country by its code, too.
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), '966');
  await fireEvent.press(screen.getByText('Saudi Arabia'));
  expect(onSelectCountryCode.mock.calls).toEqual([[countries[1]]]);
  expect(screen.queryByText('Saudi Arabia')).toBeNull();
});

it.each([
  ['its own list', false, false, 'list'],
  ['the caller’s selection', true, false, 'caller'],
  ['the caller’s selection while it is disabled', true, true, 'caller'],
  ['nothing while it is disabled', false, true, 'nothing'],
])('the country of a boxed number field opens %s', async (_, hasOwnChoice, disabled, opened) => {
  const openOwnList = jest.fn();
  const countryData = [{ label: 'Saudi Arabia', value: '966' }];
  const onTapCountryCode = hasOwnChoice ? openOwnList : undefined;
  await render(<MobileNumberInput country="971" {...{ countryData, onTapCountryCode, disabled }} />);
  await fireEvent.press(screen.getByText('+971'));
  expect(!!screen.queryByText('Saudi Arabia')).toBe(opened === 'list');
  expect(openOwnList).toHaveBeenCalledTimes(opened === 'caller' ? 1 : 0);
});

it('selects the entry that the wheel shows if the user immediately presses "Done"', async () => {
  const onValueChange = jest.fn();
  const items = [
    { label: 'Report', value: 'r' },
    { label: 'Letter', value: 'l' },
  ];
  await render(<PickerUploadDocument title="Type" items={items} onValueChange={onValueChange} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Type' }));
  await fireEvent.press(screen.getByText('Done'));
  expect(onValueChange.mock.calls).toEqual([['r']]);
  expect(screen.queryByText('Done')).toBeNull();
});

it('explains a title, but not while the keyboard is open', async () => {
  await render(<TitleTextBox title="Landmark" titleIcon={() => null} tooltip tooltipText="A mosque" />);
  const icon = () => screen.queryByRole('button', { name: 'Landmark, A mosque' });
  expect(icon()).toBeOnTheScreen();
  await act(() => void DeviceEventEmitter.emit('keyboardDidShow', {}));
  expect(icon()).toBeNull();
  await act(() => void DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(icon()).toBeOnTheScreen();
});

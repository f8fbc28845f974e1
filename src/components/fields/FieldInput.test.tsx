import { fireEvent, render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet } from 'react-native';
import { showTexts } from '@/base/texts/text';
import { SearchBar } from '../search/SearchBar';
import { cursorProps } from './cursor.web';
import { FieldInput } from './FieldInput';
import { InputText } from './InputText';
import { MobileNumberInput } from './MobileNumberInput';

it.each([
  ['en', ['left', 'left', 'left']],
  ['ar', ['right', 'right', 'left']],
] as const)(
  'in %s, names and search texts are aligned to the side where reading begins',
  async (language, sides) => {
    showTexts(language, {});
    await render(
      <>
        <InputText placeholder="Name" />
        <SearchBar placeholderText="Search" resultCount={undefined} />
        <MobileNumberInput placeholder="Mobile" />
      </>,
    );
    const inputs = screen.getAllByPlaceholderText(/./);
    expect(inputs.map(({ props }) => StyleSheet.flatten(props.style).textAlign)).toEqual(sides);
  },
);

it.each([
  ['\u200FD’Souza\u200E\u2014Khan ', {}, "D'Souza-Khan "],
  ['\u202A+971 50\u202C', {}, '+971 50'],
  // An iPhone's voice typing leaves this behind.
  ['Sara\uFFFC', {}, 'Sara'],
  // Persian words and emoji need invisible characters.
  ['می\u200Cخواهم 👩\u200D⚕️', {}, 'می\u200Cخواهم 👩\u200D⚕️'],
  ['sara@example.com ', { keyboardType: 'email-address' }, 'sara@example.com'],
  ['sara@example.com\u200B ', { inputMode: 'email' }, 'sara@example.com'],
  ['It’s me —\u200E', { multiline: true }, 'It’s me —\u200E'],
  // A password that the user has made visible.
  ['It’s—\u200E', { secureTextEntry: false }, 'It’s—\u200E'],
] as const)('the input %j in a field with %j becomes %j', async (text, props, expected) => {
  const onChangeText = jest.fn();
  await render(<FieldInput accessibilityLabel="Field" {...props} onChangeText={onChangeText} />);
  await fireEvent.changeText(screen.getByLabelText('Field'), text);
  expect(onChangeText.mock.calls).toEqual([[expected]]);
});

it.each([
  ['ios', false, false],
  ['web', false, false],
  ['ios', true, undefined],
  ['android', false, undefined],
] as const)(
  'on %s, a field with `multiline: %s` has `autoCorrect: %s`',
  async (system, multiline, expected) => {
    jest.replaceProperty(Platform, 'OS', system);
    await render(<FieldInput accessibilityLabel="Field" multiline={multiline} />);
    expect(screen.getByLabelText('Field').props.autoCorrect).toBe(expected);
  },
);

it.each([
  ['12٣|45', '12345', '123|45'],
  ['ABc|D', 'ABCD', 'ABC|D'],
  ['12a|345', '12345', '12|345'],
  // Another digit doesn't fit.
  ['1293|456', '129345', '1293|45'],
  // The user has deleted a dash, and then the digit before it.
  ['784-1990|1234567-1', '784-1990-1234567-1', '784-1990|-1234567-1'],
  ['784-19901|234567-1', '784-1990-1234567-1', '784-1990-1|234567-1'],
])(
  'in a browser, the cursor in %j stays in its place when the text becomes %j',
  async (typed, text, expected) => {
    const input = {
      value: typed.replace('|', ''),
      selectionStart: typed.indexOf('|'),
      setSelectionRange: jest.fn(),
    };
    Object.assign(globalThis, { document: { activeElement: input } });
    cursorProps.onChange!({ target: input } as never);
    input.value = text;
    await Promise.resolve();
    Reflect.deleteProperty(globalThis, 'document');
    const [position] = input.setSelectionRange.mock.lastCall!;
    expect(`${text.slice(0, position)}|${text.slice(position)}`).toBe(expected);
  },
);

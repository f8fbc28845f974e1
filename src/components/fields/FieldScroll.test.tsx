import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, ScrollView, TextInput } from 'react-native';
import { FieldInput } from './FieldInput';
import { FieldScroll } from './FieldScroll';

const { prototype } = ScrollView as unknown as { prototype: Record<string, unknown> };
const scrollTo = prototype.scrollTo as jest.Mock;
const createElement = (top: number, bottom: number) => ({ getBoundingClientRect: () => ({ top, bottom }) });
const showKeyboard = (screenY: number) =>
  act(() => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY } }));

const focus = async (label: string, element: object) => {
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(element as never);
  await fireEvent(screen.getByLabelText(label), 'focus', { stopPropagation() {} });
};

beforeEach(() => {
  scrollTo.mockClear();
  // The page is scrolled by 100 already, and ends at 700, where its buttons begin.
  Object.assign(prototype, createElement(100, 700), { scrollTop: 100 });
});

afterEach(() => act(() => void DeviceEventEmitter.emit('keyboardDidHide')));

test.each([
  ['a visible field stays where it is', [300, 350], 500, undefined],
  ['a field behind the keyboard moves above it', [600, 650], 500, 298],
  ['a field behind the buttons moves above them', [660, 710], 800, 158],
  ['a high field is shown from its beginning', [400, 1100], 500, 400],
] as const)('the focused field: %s', async (_, [top, bottom], keyboard, expectedScroll) => {
  await render(
    <FieldScroll>
      <FieldInput accessibilityLabel="Area" />
    </FieldScroll>,
  );
  await focus('Area', createElement(top, bottom));
  await showKeyboard(keyboard);
  expect(scrollTo.mock.calls).toEqual(expectedScroll ? [[{ y: expectedScroll }]] : []);
});

test('a text that grows while the user types stays above the keyboard', async () => {
  await render(
    <FieldScroll testID="page">
      <FieldInput accessibilityLabel="Message" multiline />
    </FieldScroll>,
  );
  const rect = { top: 300, bottom: 350 };
  await focus('Message', { getBoundingClientRect: () => rect });
  await showKeyboard(500);
  expect(scrollTo).not.toHaveBeenCalled();
  rect.bottom = 480;
  await fireEvent(screen.getByTestId('page'), 'contentSizeChange', 390, 1000);
  expect(scrollTo.mock.calls).toEqual([[{ y: 128 }]]);
});

test("the next field is shown too while the keyboard is open, and screens in the background don't scroll", async () => {
  await render(
    <>
      <FieldScroll>
        <FieldInput accessibilityLabel="Below" />
      </FieldScroll>
      <FieldScroll>
        <FieldInput accessibilityLabel="Area" />
      </FieldScroll>
    </>,
  );
  await focus('Below', createElement(600, 650));
  await focus('Area', createElement(200, 250));
  await showKeyboard(500);
  expect(scrollTo).not.toHaveBeenCalled();
  await focus('Area', createElement(600, 650));
  expect(scrollTo.mock.calls).toEqual([[{ y: 298 }]]);
});

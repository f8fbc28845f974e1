import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, ScrollView, TextInput } from 'react-native';
import { FieldInput } from './FieldInput';
import { FieldScroll } from './FieldScroll';

const { prototype } = ScrollView as unknown as { prototype: Record<string, unknown> };
const scrollTo = prototype.scrollTo as jest.Mock;
const standAt = (top: number, bottom: number) => ({ getBoundingClientRect: () => ({ top, bottom }) });
const showKeyboard = (screenY: number) =>
  act(() => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY } }));

const focus = async (label: string, place: object) => {
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(place as never);
  await fireEvent(screen.getByLabelText(label), 'focus', { stopPropagation() {} });
};

beforeEach(() => {
  scrollTo.mockClear();
  // The page has been scrolled by 100 already, and ends at 700 where its buttons begin.
  Object.assign(prototype, standAt(100, 700), { scrollTop: 100 });
});

afterEach(() => act(() => void DeviceEventEmitter.emit('keyboardDidHide')));

test.each([
  ['one that is seen stays where it is', [300, 350], 500, undefined],
  ['one behind the keyboard comes above it', [600, 650], 500, 298],
  ['one behind the buttons comes above them', [660, 710], 800, 158],
  ['of a high one the beginning is seen', [400, 1100], 500, 400],
] as const)('the field in use: %s', async (_, [top, bottom], keyboard, expected) => {
  await render(
    <FieldScroll>
      <FieldInput accessibilityLabel="Area" />
    </FieldScroll>,
  );
  await focus('Area', standAt(top, bottom));
  await showKeyboard(keyboard);
  expect(scrollTo.mock.calls).toEqual(expected ? [[{ y: expected }]] : []);
});

test('a message that grows stays above the keyboard', async () => {
  await render(
    <FieldScroll testID="page">
      <FieldInput accessibilityLabel="Message" multiline />
    </FieldScroll>,
  );
  const place = { top: 300, bottom: 350 };
  await focus('Message', { getBoundingClientRect: () => place });
  await showKeyboard(500);
  expect(scrollTo).not.toHaveBeenCalled();
  place.bottom = 480;
  await fireEvent(screen.getByTestId('page'), 'contentSizeChange', 390, 1000);
  expect(scrollTo.mock.calls).toEqual([[{ y: 128 }]]);
});

test('with the keyboard up the next field is shown too, and no screen below moves for it', async () => {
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
  await focus('Below', standAt(600, 650));
  await focus('Area', standAt(200, 250));
  await showKeyboard(500);
  expect(scrollTo).not.toHaveBeenCalled();
  await focus('Area', standAt(600, 650));
  expect(scrollTo.mock.calls).toEqual([[{ y: 298 }]]);
});

import { readFileSync } from 'node:fs';
import { fireEvent, screen, userEvent, within } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { pickers } from '@/platform/pickers';

/** How long to wait for a control to appear. */
const waitOptions = { timeout: 5000 };

/** Matches a control by its text, which may be followed by the thing that it belongs to: "One more, Magnesium". */
export const labelPattern = (name: string | RegExp) =>
  typeof name === 'string' ? new RegExp(`^${name.replace(/[^\w\s]/g, '\\$&')}(, |$)`) : name;

/**
 * Presses the only control with this text. If several have the same text, pass the part of the screen: `within(row)`.
 */
export const press = async (
  name: string | RegExp,
  role = 'button',
  container: Pick<typeof screen, 'findByRole'> = screen,
) => userEvent.press(await container.findByRole(role, { name: labelPattern(name) }, waitOptions));

/** Queries in the top sheet or dialog, for a control that the page behind it has too. */
export const withinTopDialog = () =>
  within(screen.container.queryAll(({ type }) => type === 'Modal').at(-1)!);

/** Types into the field with this label. */
export const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label, {}, waitOptions), text);

/** Whether the focus has moved to a field with an error since the last call. */
export function hasFocusedError() {
  const moveFocus = jest.mocked(AccessibilityInfo.sendAccessibilityEvent);
  const { length } = moveFocus.mock.calls;
  moveFocus.mockClear();
  return length > 0;
}

/** Presses this button and chooses one of the photos in `gateway/seed/documents`. */
export async function addPhoto(buttonLabel: string, file: string) {
  const base64 = readFileSync(`gateway/seed/documents/${file}.jpg`).toString('base64');
  const imageFields = { mimeType: 'image/jpeg', size: 1, width: 1, height: 1 };
  jest
    .spyOn(pickers, 'choosePictures')
    .mockResolvedValue([{ uri: `file:///${file}`, fileName: file, base64, ...imageFields }]);
  await press(buttonLabel);
  await press('Choose a photo');
}

/** Turns the wheel picker that has this entry to a row, counted from its top. */
export function turnWheel(entry: string, row: number) {
  // Screen readers turn the whole wheel, and don't read its entries.
  let wheel = screen.getByText(entry, { includeHiddenElements: true });
  while (wheel.type !== 'RCTScrollView') wheel = wheel.parent!;
  return fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { x: 0, y: row * 50 } } });
}

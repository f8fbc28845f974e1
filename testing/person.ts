import { readFileSync } from 'node:fs';
import { fireEvent, screen, userEvent, within } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { pickers } from '@/platform/pickers';

/** How long to wait for a control to appear. */
const patience = { timeout: 5000 };

/** A control by its text, which may be followed by what it belongs to: "One more, Magnesium". */
export const called = (name: string | RegExp) =>
  typeof name === 'string' ? new RegExp(`^${name.replace(/[^\w\s]/g, '\\$&')}(, |$)`) : name;

/** Presses the only control with this text. Where others have the same, name the part that is meant: `within(row)`. */
export const press = async (
  name: string | RegExp,
  role = 'button',
  part: Pick<typeof screen, 'findByRole'> = screen,
) => userEvent.press(await part.findByRole(role, { name: called(name) }, patience));

/** The sheet or dialog in front, for a control that the page behind it has too. */
export const sheetInFront = () => within(screen.container.queryAll(({ type }) => type === 'Modal').at(-1)!);

/** Types into the field with this label. */
export const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label, {}, patience), text);

/** Whether the person has been led to a field since this was last asked, because something is wrong there. */
export function hasFocusedError() {
  const lead = jest.mocked(AccessibilityInfo.sendAccessibilityEvent);
  const { length } = lead.mock.calls;
  lead.mockClear();
  return length > 0;
}

/** Chooses one of the photos in `gateway/seed/documents` for this box. */
export async function addPhoto(box: string, file: string) {
  const base64 = readFileSync(`gateway/seed/documents/${file}.jpg`).toString('base64');
  const about = { mimeType: 'image/jpeg', size: 1, width: 1, height: 1 };
  jest
    .spyOn(pickers, 'choosePictures')
    .mockResolvedValue([{ uri: `file:///${file}`, fileName: file, base64, ...about }]);
  await press(box);
  await press('Choose a photo');
}

/** Turns the wheel that has this entry to a row, counted from its top. */
export function turnWheel(entry: string, row: number) {
  let wheel = screen.getByText(entry);
  while (wheel.type !== 'RCTScrollView') wheel = wheel.parent!;
  return fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { x: 0, y: row * 50 } } });
}

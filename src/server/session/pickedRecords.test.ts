/*
 * Checks the split of an address choice into id and label, and the upload record of a picture.
 */
import { getAddressID, getAddressLabel, getBase64Image } from './pickedRecords';

// Text after a second "::" is dropped, and a single colon doesn't split.
test.each([
  ['12::Home', '12', 'Home'],
  ['12::Home::2', '12', 'Home'],
  ['Home', 'Home', 'Home'],
  ['Room 4:B', 'Room 4:B', 'Room 4:B'],
  ['', '', ''],
  [undefined, '', ''],
])('an address choice %p has an id and a label', (choice, id, label) => {
  expect([getAddressID(choice), getAddressLabel(choice)]).toEqual([id, label]);
});

test('a selected picture without its content isn’t uploaded', () => {
  expect(getBase64Image({ base64: 'x', name: 'a.png' })).toEqual({ data: 'x', title: 'a.png' });
  expect(getBase64Image({ name: 'a.png' })).toEqual({});
});

import { getAddressID, getAddressLabel } from './pickedRecords';

test.each([
  ['12::Home', '12', 'Home'],
  ['12::Home::2', '12', 'Home'],
  ['Home', 'Home', 'Home'],
  ['Room 4:B', 'Room 4:B', 'Room 4:B'],
  ['', '', ''],
  [undefined, '', ''],
])('the address choice %p', (choice, id, label) => {
  expect([getAddressID(choice), getAddressLabel(choice)]).toEqual([id, label]);
});

import { convertArrayIntoPickerData } from './pickerItems';

test('a picker compares texts, also where the service sends numbers', () =>
  expect(
    convertArrayIntoPickerData([{ cityId: 7, cityName: 'Dubai', active: true }], 'cityName', 'cityId'),
  ).toEqual([{ value: '7', label: 'Dubai' }]));

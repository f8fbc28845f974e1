import { convertArrayIntoPickerData } from './pickerItems';

test('the items of a picker contain texts, even if the service sends numbers', () =>
  expect(
    convertArrayIntoPickerData([{ cityId: 7, cityName: 'Dubai', active: true }], 'cityName', 'cityId'),
  ).toEqual([{ value: '7', label: 'Dubai' }]));

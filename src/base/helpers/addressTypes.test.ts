import { setTestLanguage } from '../../../testing/setTestLanguage';
import { ADDRESS_TYPES } from './addressTypes';

test('kinds of addresses are translated, names given by the user are not', async () => {
  await setTestLanguage('ar');
  expect(
    [ADDRESS_TYPES.HOME, 'Office', 'Other', 'Villa'].map(type => ADDRESS_TYPES.getLocalized(type)),
  ).toEqual(['المنزل', 'المكتب', 'أخرى', 'Villa']);
  await setTestLanguage('en');
});

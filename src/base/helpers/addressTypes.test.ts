/*
 * Checks that stored address types get Arabic labels, while other text comes back unchanged.
 */
import { setTestLanguage } from '../../../testing/setTestLanguage';
import { ADDRESS_TYPES } from './addressTypes';

test('address types are translated, but not the names that users have typed', async () => {
  await setTestLanguage('ar');
  expect(
    [ADDRESS_TYPES.HOME, 'Office', 'Other', 'Villa'].map(type => ADDRESS_TYPES.getLocalized(type)),
  ).toEqual(['المنزل', 'المكتب', 'أخرى', 'Villa']);
  // Puts the shared language back, so Arabic doesn't outlast this test.
  await setTestLanguage('en');
});

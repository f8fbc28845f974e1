import { mended } from '@/base/store/restore';
import type { RootState } from '@/base/store/state';
import { careCartItems, careCartPart, isInCareCart, patientAtHome } from './cartRecord';

test.each([
  ['a cart', { items: [{ entryNo: 1, productId: 'HC1' }] }, true],
  ['one whose list has become a record', { items: {} }, false],
  ['one with gaps', { items: [null] }, false],
  ['one that is no record', 7, false],
])('the cart of care at home opens with what the device has kept of it: %s', (_, cartInfo, isIn) => {
  const hcCartInfo = mended(careCartPart, { cartInfo, patientId: 'P1' });
  const state = { homecare: { hcCartInfo } } as object as RootState;
  expect(careCartItems(state)).toHaveLength(isIn ? 1 : 0);
  expect(isInCareCart('HC1')(state)).toBe(isIn);
  expect(patientAtHome(state)).toBe('P1');
});

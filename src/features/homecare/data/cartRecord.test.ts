/*
 * Passes damaged stored values through `repairStoredValue` with the cart's own part, then reads
 * them with the selectors. A list that can't be used has to come out empty, not throw, and the
 * chosen patient has to survive the repair.
 */
import { repairStoredValue } from '@/base/store/restore';
import type { RootState } from '@/base/store/state';
import { careCartItems, careCartPart, isInCareCart, chosenCarePatientId } from './cartRecord';

test.each([
  ['a cart', { items: [{ entryNo: 1, productId: 'HC1' }] }, true],
  ['a cart whose list has become an object', { items: {} }, false],
  ['a cart with gaps', { items: [null] }, false],
  ['something else', 7, false],
])('the cart of care at home opens, whatever the device has stored: %s', (_, cartInfo, isIn) => {
  const hcCartInfo = repairStoredValue(careCartPart, { cartInfo, patientId: 'P1' });
  const state = { homecare: { hcCartInfo } } as object as RootState;
  expect(careCartItems(state)).toHaveLength(isIn ? 1 : 0);
  expect(isInCareCart('HC1')(state)).toBe(isIn);
  expect(chosenCarePatientId(state)).toBe('P1');
});

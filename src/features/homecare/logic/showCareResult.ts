import { openInHome } from '@/base/navigation/home';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { CareVisits } from './readVisits';

/** Opens the screen that shows how the payment has ended. */
export const showCareResult: PurchaseAdapter<CareVisits>['showResult'] = (result, { thing, method }) => {
  const { end } = result;
  // The visits were paid, but couldn't be booked.
  if (end === 'gone' || end === 'returned' || end === 'owed')
    return openInHome('OrderFailed', { end, thing });
  const answer = 'answer' in result ? result.answer : undefined;
  openInHome('BookingConfirmation', {
    bookingId: thing.bookingId,
    end,
    thing,
    ...(canSaveCard(answer, method) && { showSaveCardPopup: true, savedCardResponse: answer }),
  });
};

import { openInHome } from '@/base/navigation/home';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { CareVisits } from './readVisits';

/** Opens the screen that says how the payment has ended. */
export const tellCareEnd: PurchaseAdapter<CareVisits>['showResult'] = (outcome, { thing, method }) => {
  const { end } = outcome;
  // The visits were paid, but couldn't be booked.
  if (end === 'gone' || end === 'returned' || end === 'owed')
    return openInHome('OrderFailed', { end, thing });
  const answer = 'answer' in outcome ? outcome.answer : undefined;
  openInHome('BookingConfirmation', {
    bookingId: thing.bookingId,
    end,
    thing,
    ...(canSaveCard(answer, method) && { showSaveCardPopup: true, savedCardResponse: answer }),
  });
};

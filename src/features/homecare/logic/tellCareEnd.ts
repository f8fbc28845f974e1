import { openInHome } from '@/base/navigation/home';
import type { Purchase } from '@/features/payment/shared/purchase';
import { canBeKept } from '@/features/payment/shared/useCardOffer';
import type { CareVisits } from './readVisits';

/** Opens the screen that says how the payment has ended. */
export const tellCareEnd: Purchase<CareVisits>['tell'] = (outcome, { thing, method }) => {
  const { end } = outcome;
  // The visits were paid, but couldn't be booked.
  if (end === 'gone' || end === 'returned' || end === 'owed')
    return openInHome('OrderFailed', { end, thing });
  const answer = 'answer' in outcome ? outcome.answer : undefined;
  openInHome('BookingConfirmation', {
    bookingId: thing.bookingId,
    end,
    thing,
    ...(canBeKept(answer, method) && { showSaveCardPopup: true, savedCardResponse: answer }),
  });
};

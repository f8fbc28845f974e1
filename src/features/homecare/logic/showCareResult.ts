import { openInHome } from '@/base/navigation/home';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { CareVisits } from './readVisits';

/** Opens the screen that shows how the payment has ended. */
export const showCareResult: PurchaseAdapter<CareVisits>['showResult'] = (result, { order, method }) => {
  const { end } = result;
  // The visits were paid, but couldn't be booked.
  if (end === 'paidOrderGone' || end === 'refunded' || end === 'refundDue')
    return openInHome('OrderFailed', { end, paidVisits: order });
  const answer = 'answer' in result ? result.answer : undefined;
  openInHome('BookingConfirmation', {
    bookingId: order.bookingId,
    end,
    paidVisits: order,
    ...(canSaveCard(answer, method) && { showSaveCardPopup: true, savedCardResponse: answer }),
  });
};

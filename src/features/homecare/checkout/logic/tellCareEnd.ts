import { navigationRef } from '@/base/navigation/ref';
import type { Purchase } from '@/features/payment/shared/purchase';
import { canBeKept } from '@/features/payment/shared/useCardOffer';
import type { CareVisits } from './readVisits';

/** Opens a screen in the home tab, in place of the checkout: what was done there is done. */
const openInHome = (screen: 'BookingConfirmation' | 'OrderFailed', params: object) =>
  navigationRef.navigate(
    'TabBar',
    { screen: 'Home', params: { screen, initial: false, params } },
    { pop: true },
  );

/** Leads on from the payment of visits at home to the screen that says how it has ended. */
export const tellCareEnd: Purchase<CareVisits>['tell'] = (outcome, { thing, method }) => {
  const { end } = outcome;
  // Paid, and not booked.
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

import { openInHome } from '@/base/navigation/home';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { PackageEndParams } from '../../params';
import type { OwnPackage } from './ownPackage';

/** Opens the confirmation in the home tab and closes the checkout, so that nobody gets back to it. */
export const openPackageConfirmation = (params: PackageEndParams) =>
  openInHome('PackageOrderConfirmation', params);

export function tellPackageEnd(
  outcome: PaymentResult<OwnPackage>,
  { thing, method }: { thing: OwnPackage; method: string },
) {
  const { bookingId, patientId, promotion } = thing;
  const newCard = outcome.end === 'paid' && canSaveCard(outcome.answer, method) ? outcome.answer : undefined;
  openPackageConfirmation({
    bookingId,
    userId: patientId,
    paymentType: method,
    promotion,
    end: outcome.end,
    newCard,
  });
}

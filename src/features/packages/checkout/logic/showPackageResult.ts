import { openInHome } from '@/base/navigation/home';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { PackageConfirmationParams } from '../../params';
import type { ClinicPackageOrder } from './clinicPackageOrder';

/** Opens the confirmation in the home tab and closes the checkout, so that the buyer can't go back to it. */
export const openPackageConfirmation = (params: PackageConfirmationParams) =>
  openInHome('PackageOrderConfirmation', params);

export function showPackageResult(
  result: PaymentResult<ClinicPackageOrder>,
  { order, method }: { order: ClinicPackageOrder; method: string },
) {
  const { bookingId, patientId, promotion } = order;
  const newCard = result.end === 'paid' && canSaveCard(result.answer, method) ? result.answer : undefined;
  openPackageConfirmation({
    bookingId,
    userId: patientId,
    paymentType: method,
    promotion,
    end: result.end,
    newCard,
  });
}

import { openInHome } from '@/base/navigation/home';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { PartnerConfirmationParams } from '../../params';
import type { PartnerPackageOrder } from './partnerPackageOrder';

/** Opens the confirmation in the home tab and closes the checkout, so that the buyer can't go back to it. */
export const openPartnerConfirmation = (params: PartnerConfirmationParams) =>
  openInHome('PackageBookingConfirmation', params);

export const showPartnerResult = (
  result: PaymentResult<PartnerPackageOrder>,
  { order, method }: { order: PartnerPackageOrder; method: string },
) =>
  openPartnerConfirmation({
    bookingId: order.bookingId,
    profileId: order.about?.patient_id,
    end: result.end,
    newCard: result.end === 'paid' && canSaveCard(result.answer, method) ? result.answer : undefined,
  });

import { openInHome } from '@/base/navigation/home';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import type { PartnerEndParams } from '../../params';
import type { PartnerPackage } from './partnerPackage';

/** Opens the confirmation in the home tab and closes the checkout, so that nobody gets back to it. */
export const openPartnerConfirmation = (params: PartnerEndParams) =>
  openInHome('PackageBookingConfirmation', params);

export const tellPartnerEnd = (
  outcome: PaymentResult<PartnerPackage>,
  { thing, method }: { thing: PartnerPackage; method: string },
) =>
  openPartnerConfirmation({
    bookingId: thing.bookingId,
    profileId: thing.about?.patient_id,
    end: outcome.end,
    newCard: outcome.end === 'paid' && canSaveCard(outcome.answer, method) ? outcome.answer : undefined,
  });

import { openInHome } from '@/base/navigation/home';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { canBeKept } from '@/features/payment/shared/useCardOffer';
import type { PartnerEndParams } from '../../params';
import type { PartnerPackage } from './partnerPackage';

/** Opens the confirmation in the home tab and closes the checkout, so that nobody gets back to it. */
export const openPartnerConfirmation = (params: PartnerEndParams) =>
  openInHome('PackageBookingConfirmation', params);

export const tellPartnerEnd = (
  outcome: PaymentEnd<PartnerPackage>,
  { thing, method }: { thing: PartnerPackage; method: string },
) =>
  openPartnerConfirmation({
    bookingId: thing.bookingId,
    profileId: thing.about?.patient_id,
    end: outcome.end,
    newCard: outcome.end === 'paid' && canBeKept(outcome.answer, method) ? outcome.answer : undefined,
  });

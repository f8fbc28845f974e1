import { openPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchase';
import type { PartnerCheckoutParams } from '../../params';
import type { PartnerPackage } from './partnerPackage';
import { toPartnerPackage } from './partnerPackages';
import { PARTNER_PACKAGE } from './partnerState';

const isPartners = (payment: Payment): payment is Payment<PartnerPackage> => payment.kind === PARTNER_PACKAGE;

/** The booking of a package that isn't paid yet: one goes on with it, as long as nothing else is wanted. */
export function begunOf({ package: offer, booked }: PartnerCheckoutParams): PartnerPackage | undefined {
  const named = booked && toPartnerPackage(booked);
  const begun = openPayments()
    .filter(isPartners)
    .filter(({ isPaid }) => !isPaid)
    .map(({ thing }) => thing)
    .find(thing => (named ? thing.bookingId === named.bookingId : thing.packageId === offer.id));
  return begun ?? named;
}

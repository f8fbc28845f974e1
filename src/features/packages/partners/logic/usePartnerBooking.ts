import { useEffect, useRef } from 'react';
import { PAYMENT_MODE } from '@/base/constants/payments';
import type { analyticsPartnerBooked } from '@/base/analytics/events/partnerPackages';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPackageAppointments } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';

/** How a booking is paid, in words. */
export function paymentText(mode: string | undefined, isAtHome: boolean) {
  if (mode === PAYMENT_MODE.APPLE_PAY_V2) return 'Apple Pay';
  if (mode === PAYMENT_MODE.COD_V2 || (mode === PAYMENT_MODE.CASH && isAtHome))
    return getLocalizedText('PartnerPackage.atVisit');
  if (mode === PAYMENT_MODE.CASH) return getLocalizedText('PaymentOption.atClinic');
  return getLocalizedText('PartnerPackage.card');
}

const reported: Partial<Record<string, TextKey>> = {
  [PAYMENT_MODE.COD_V2]: 'MyOrderDetails.CashOnDelivery',
  [PAYMENT_MODE.CASH]: 'Checkout.PayAtClinic',
};

/** The same as reports have known it since the first version. */
const reportedPayment = (mode = '') =>
  mode === PAYMENT_MODE.APPLE_PAY_V2 ? 'Apple Pay' : getLocalizedText(reported[mode] ?? 'SavedCard.card');

/** The partner may leave out the number of which it was asked. */
async function readBooking(id: string): Promise<PackageAppointment> {
  // Without one the partner would answer with all of them.
  if (!id) throw new Error('There is no such booking');
  const booking = await sendRequest(getPackageAppointments, { params: { id } });
  return { ...booking, id: booking.id ?? id };
}

/** A booking at the partner's. */
export const usePartnerBooking = (id: string) => useQuery(id, readBooking);

/** That there is a booking is reported once, however often it is read. */
export function useBookingReport(
  booking: PackageAppointment | undefined,
  report: typeof analyticsPartnerBooked,
  page: ScreenViewParams,
) {
  const isReported = useRef(false);
  useEffect(() => {
    if (!booking || isReported.current) return;
    isReported.current = true;
    report(booking, page, reportedPayment(booking.payment_mode));
  }, [!!booking]);
}

import { useEffect, useRef } from 'react';
import type { analyticsPartnerBooked } from '@/base/analytics/events/partnerPackages';
import { PAYMENT_MODE } from '@/base/constants/payments';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPackageAppointments } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';

/** How a booking is paid, as screens show it. */
export function paymentText(mode: string | undefined, isAtHome: boolean) {
  if (mode === PAYMENT_MODE.APPLE_PAY_V2) return 'Apple Pay';
  if (mode === PAYMENT_MODE.COD_V2 || (mode === PAYMENT_MODE.CASH && isAtHome))
    return getLocalizedText('PartnerPackage.atVisit');
  if (mode === PAYMENT_MODE.CASH) return getLocalizedText('PaymentOption.atClinic');
  return getLocalizedText('PartnerPackage.card');
}

const reportedTexts: Partial<Record<string, TextKey>> = {
  [PAYMENT_MODE.COD_V2]: 'MyOrderDetails.CashOnDelivery',
  [PAYMENT_MODE.CASH]: 'Checkout.PayAtClinic',
};

/** How a booking is paid, as reports call it. These names haven't changed since the first version of the app. */
const getReportedPayment = (mode = '') =>
  mode === PAYMENT_MODE.APPLE_PAY_V2
    ? 'Apple Pay'
    : getLocalizedText(reportedTexts[mode] ?? 'SavedCard.card');

/** Reads a booking. The partner may leave out the id, so the requested one is added. */
async function readBooking(id: string): Promise<PackageAppointment> {
  // Without an id, the partner would return all bookings.
  if (!id) throw new Error('There is no such booking');
  const booking = await sendRequest(getPackageAppointments, { params: { id } });
  return { ...booking, id: booking.id ?? id };
}

export const usePartnerBooking = (id: string) => useQuery(id, readBooking);

/** Reports the booking once, even if it is loaded several times. */
export function useBookingReport(
  booking: PackageAppointment | undefined,
  report: typeof analyticsPartnerBooked,
  page: ScreenViewParams,
) {
  const isReported = useRef(false);
  useEffect(() => {
    if (!booking || isReported.current) return;
    isReported.current = true;
    report(booking, page, getReportedPayment(booking.payment_mode));
  }, [!!booking]);
}

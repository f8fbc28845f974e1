import { useEffect, useRef } from 'react';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { createEvent } from '@/base/analytics/events';
import { formatTimeRange } from '@/base/helpers/dates';
import { getLocalizedText } from '@/base/texts/text';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getPackageAppointments } from '../../data/partnerPackages';
import type { PackageAppointment } from '../../data/types';

/** How a booking is paid, in words. */
export function paymentText(mode?: string) {
  if (mode === PAYMENT_MODE.APPLE_PAY_V2) return 'Apple Pay';
  if (mode === PAYMENT_MODE.COD_V2) return getLocalizedText('PartnerPackage.atVisit');
  if (mode === PAYMENT_MODE.CASH) return getLocalizedText('PaymentOption.atClinic');
  return getLocalizedText('PartnerPackage.card');
}

interface Page {
  screen_name?: string;
  page_type?: string;
  pellio_category?: string;
}

/** What reports on a booking have in common. */
export const bookingFields = (booking: PackageAppointment, page: Page) => ({
  screen_name: page.screen_name,
  page_type: page.page_type,
  pellio_category: page.pellio_category,
  booking_id: String(booking.booking_id ?? booking.id),
  appointment_id: booking.id,
  package_name: booking.service_details?.name,
  package_id: booking.service_details?.id,
  package_category: booking.service_details?.category,
  package_type: booking.service_available_at,
  appointment_status: booking.status,
  facility_name: booking.facility?.name,
  facility_type: booking.facility?.facility_type,
  facility_id: booking.facility?.id,
});

/** A booking at the partner's. */
export const usePartnerBooking = (id: string) =>
  useRead(id, wanted => ask(getPackageAppointments, { params: { id: wanted } }));

/** That there is a booking is reported once, however often it is read. */
export function useBookingReport(booking: PackageAppointment | undefined, event: string, page: Page) {
  const isReported = useRef(false);
  useEffect(() => {
    if (!booking || isReported.current) return;
    isReported.current = true;
    void createEvent(event, {
      ...bookingFields(booking, page),
      appointment_date: booking.date,
      appointment_time: formatTimeRange(booking.start_time, booking.end_time),
      payment_type: paymentText(booking.payment_mode),
      price: booking.cost_price,
      package_available_at: booking.service_available_at,
    });
  }, [!!booking]);
}

/*
 * Declares the events for ordering the medicines of a consultation: the beginning, the success and
 * the failure. The first two take a consultation and an order and share their page and booking
 * fields, to which success adds the transaction. The failure takes a page and an error instead, so
 * it has no booking details.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { defineEvent } from '../eventTable';

/**
 * The booking and payment fields fall back to an empty text when the order lacks them. The fields
 * from `order.facilityType` onwards and those of the consultation declare no fallback.
 */
const orderFields = {
  booking_id: { from: 'order.bookingId', ifMissing: '' },
  payment_method: { from: 'order.paymentMethod', ifMissing: '' },
  payment_amount: { from: 'order.paymentAmount', ifMissing: '' },
  payment_status: { from: 'order.paymentStatus', ifMissing: '' },
  facility_name: { from: 'consultation.Hospital_Name' },
  facility_type: { from: 'order.facilityType' },
  pellio_category: { from: 'order.category' },
  doctor_name: { from: 'consultation.Doctor_Name' },
  speciality: { from: 'consultation.Speciality' },
  appointment_mode: { from: 'consultation.Appointment_Mode', lower: true },
} as const;

const page = { screen_name: { from: 'order.screenName' }, page_type: { from: 'order.pageType' } } as const;
/**
 * Each path above starts with one of these names, so renaming one means changing its paths too.
 */
const argumentNames = ['consultation', 'order'] as const;

/** The patient begins to order the medicines of a consultation. */
export const analyticsOrderRxInitiationEvent = defineEvent(
  GA_APPOINTMENTS.ORDER_RX_INITIATION,
  { ...page, ...orderFields },
  { argumentNames },
);

/** The medicines have been ordered. */
export const analyticsOrderRxEvent = defineEvent(
  GA_APPOINTMENTS.ORDER_RX,
  { ...page, transaction_id: { from: 'order.transactionId', ifMissing: '' }, ...orderFields },
  { argumentNames },
);

/** The medicines couldn't be ordered. */
export const analyticsOrderRxErrorEvent = defineEvent(
  GA_APPOINTMENTS.ORDER_RX_ERROR,
  {
    screen_name: { from: 'page.screenName' },
    page_type: { from: 'page.pageType' },
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    error: { from: 'error' },
  },
  { argumentNames: ['page', 'error'] },
);

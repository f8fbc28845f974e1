import { DATE_FORMATTER } from '@/base/constants/app';
import { getLocalizedText } from '@/base/texts/text';
import { marketTime } from './appointment';

// What the events of an instant consultation tell of its doctor. The records are sent by their callers.

interface InstantConsultation {
  instantGPDoctor?: {
    /** When the doctor is free next, with its offset. */
    nextAvailableAt?: string;
    name?: string;
    department?: string;
    nextApproxStartTime?: string;
    slots?: { slotLocationName?: string };
  };
}

type Amount = number | string;

const currency = () => getLocalizedText('GaTeleconsultation.AED');

const appointmentOf = (item?: InstantConsultation) => ({
  appointment_date: marketTime(item?.instantGPDoctor?.nextAvailableAt, DATE_FORMATTER.yyyymmdd),
  appointment_time: marketTime(item?.instantGPDoctor?.nextAvailableAt, DATE_FORMATTER.yyyymmddhhmmss),
  doctor_name: item?.instantGPDoctor?.name,
  speciality: item?.instantGPDoctor?.department,
});

interface Payment {
  item?: InstantConsultation;
  /** Some callers wrap the consultation once more. */
  data?: { item?: InstantConsultation };
  amount?: Amount;
  paymentMethod?: string;
  status?: string;
}

export const getAddPaymentInfoParam = (payment?: Payment) => ({
  ...appointmentOf(payment?.item ?? payment?.data?.item),
  payment_amount: payment?.amount,
  currency: currency(),
  payment_type: payment?.paymentMethod,
  payment_status: payment?.status,
});

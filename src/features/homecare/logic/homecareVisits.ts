import type { Consignment, HomecareBooking } from '../data/bookingRecord';
import { DATE_FORMATTER } from '@/base/constants/app';
import { HomecareImages } from '@/base/pictures/homecareImages';
import type { Picture } from '@/base/pictures/picture';
import { convertToGST } from '@/base/helpers/marketTime';

type Text = string | null | undefined;

/** Whether a visit has begun, ended or been called off. The server writes these states in capitals. */
export const isPast = (status: Text) => ['STARTED', 'COMPLETED', 'CANCELLED'].includes(status ?? '');

/** Whether a visit has ended or been called off. */
export const isOver = (status: Text) => ['COMPLETED', 'CANCELLED'].includes(status ?? '');

const dateIn = (pattern: string) => (date: Text) =>
  date ? convertToGST({ timeString: date, format: pattern }) : null;

/** @public In the market's time, as the one below. */
export const convertDateTo24HoursFormat = dateIn(DATE_FORMATTER.ddmmmmyyyy);
/** @public */
export const convertDateToCommaFormat = dateIn(DATE_FORMATTER.DDMMMMYYYY);

const icons = new Map<Text, Picture>([
  ['completed', HomecareImages.ICON_GREEN_TICK],
  ['cancelled', HomecareImages.ICON_RED_TICK],
]);

/** @public */
export const getStatusIcon = (status: Text) =>
  icons.get(status?.toLowerCase()) ?? HomecareImages.ICON_BLUE_TICK;

type Shown = Partial<Omit<HomecareBooking, 'consignments'>> & { consignments?: Partial<Consignment>[] };

/** @public A booking for care at home as a details screen shows it. What the answer leaves out stays out. */
export function appointDetailsFormattedResponse(
  answer: { response?: { result?: Shown } },
  address?: { addressType?: string },
) {
  const booking = answer.response?.result;
  return {
    profile: {
      bookingNumber: booking?.bookingId,
      patientName: booking?.customerInfo?.name,
      patientAddress: booking?.customerInfo?.address,
      addressType: address?.addressType,
      patientId: booking?.customerInfo?.customerId,
    },
    appointmentDetails: booking?.consignments?.map(visit),
    paymentDetails: {
      totalAmount: booking?.totalAmountOfAllServices,
      paymentStatus: booking?.paymentStatus,
      currencyCode: booking?.CurrencyCode,
    },
  };
}

const visit = (consignment: Partial<Consignment>) => ({
  id: consignment.id,
  status: consignment.status,
  totalDuration: consignment.serviceDuration,
  date: consignment.serviceDateTime,
  schedule: consignment.schedule,
  scheduleTime: consignment.slotTimings,
  isReschedule: consignment.isReschedule,
  numOfSessions: consignment.sessions,
  isPast: isPast(consignment.status),
  consignmentId: consignment.consignmentId,
  services: consignment.bookedservices?.map(service => ({
    id: service.typeId,
    name: service.serviceName,
    serviceTime: service.serviceTime,
    dataType: service.type,
    packageName: service.packageName,
    packageId: service.packageId,
  })),
  serviceProviders: consignment.serviceProviders?.map(provider => ({
    id: provider.id,
    name: provider.name,
    image: provider.photo,
    profession: provider.profession,
    gender: provider.gender,
    isVaccinated: provider.vaccinationStatus,
  })),
});

import { DATE_FORMATTER } from '@/base/constants/app';
import { convertToGST } from '@/base/helpers/marketTime';
import { HomecareImages } from '@/base/pictures/homecareImages';
import type { Picture } from '@/base/pictures/picture';
import type { HomeVisit, HomecareBooking } from '../data/bookingRecord';

type Text = string | null | undefined;

/** Whether a visit has begun, ended or been cancelled. The server writes these states in capitals. */
export const isPast = (status: Text) => ['STARTED', 'COMPLETED', 'CANCELLED'].includes(status ?? '');

/** Whether a visit has ended or been cancelled. */
export const isOver = (status: Text) => ['COMPLETED', 'CANCELLED'].includes(status ?? '');

const formatDateAs = (pattern: string) => (date: Text) =>
  date ? convertToGST({ timeString: date, format: pattern }) : null;

/** @public In the market's time, like the next one. */
export const convertDateTo24HoursFormat = formatDateAs(DATE_FORMATTER.ddmmmmyyyy);
/** @public */
export const convertDateToCommaFormat = formatDateAs(DATE_FORMATTER.DDMMMMYYYY);

const icons = new Map<Text, Picture>([
  ['completed', HomecareImages.ICON_GREEN_TICK],
  ['cancelled', HomecareImages.ICON_RED_TICK],
]);

/** @public */
export const getStatusIcon = (status: Text) =>
  icons.get(status?.toLowerCase()) ?? HomecareImages.ICON_BLUE_TICK;

type BookingAnswer = Partial<Omit<HomecareBooking, 'consignments'>> & {
  consignments?: Partial<HomeVisit>[];
};

/**
 * @public The data of a booking for care at home for its details screen. Fields that the answer lacks stay undefined.
 */
export function appointDetailsFormattedResponse(
  answer: { response?: { result?: BookingAnswer } },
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
    appointmentDetails: booking?.consignments?.map(toVisitDetails),
    paymentDetails: {
      totalAmount: booking?.totalAmountOfAllServices,
      paymentStatus: booking?.paymentStatus,
      currencyCode: booking?.CurrencyCode,
    },
  };
}

const toVisitDetails = (consignment: Partial<HomeVisit>) => ({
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

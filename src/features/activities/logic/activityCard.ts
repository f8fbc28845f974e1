import {
  FOR_HOMECARE,
  LAB_REPORTS,
  PRESCRIPTION,
  SHIPMENT_TXT,
  WEIGHT_VISIT,
} from '@/base/helpers/activityTypes';
import { formatDate } from '@/base/helpers/datesLibrary';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { ActivityImages } from '@/base/pictures/activityImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { isRTL } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import type { ImageSource } from '@/components/images/Graphic';
import { VISIT } from '@/features/appointments/shared/shownState';
import type { ActivityItem } from '../data/banners';

/** Short Arabic names of days lack their article. */
const dayPattern = () => `${isRTL() ? 'dddd' : 'ddd'} D MMM`;

/** What a card says of something that somebody waits for. */
export interface ActivityCard {
  picture: ImageSource;
  /** On the picture's edge: how one meets the doctor. */
  sign?: ImageSource;
  /** The same in words, where nothing else says it. */
  signName?: string;
  title?: string;
  when: string;
  detail: string;
  displayStatus?: string;
  /** The kind and the id under which the device keeps its payment. */
  purchase?: { kind: string; id?: string };
  /** What is paid when one comes. */
  dueThere?: string;
  hasItems: boolean;
}

const joined = (separator: string, ...parts: (string | undefined)[]) =>
  parts.filter(Boolean).join(isRTL() ? separator.replace(',', '،') : separator);

function orderCard(item: ActivityItem, picture: ImageSource, title?: string, items: string[] = []) {
  return {
    picture,
    title,
    when: joined(', ', item.formattedDate, item.formattedTime),
    detail: joined(', ', ...items),
    hasItems: items.length > 0,
  };
}

type Draw = (
  item: ActivityItem,
  isPomEnabled: boolean,
) => Omit<ActivityCard, 'displayStatus' | 'hasItems'> & {
  displayStatus?: string;
  hasItems?: boolean;
};

const kinds: Record<string, Draw> = {
  Appointment: item => ({
    purchase: { kind: VISIT, id: item.id },
    picture: item.doctorProfileURLMobile || DoctorImages.DOCTOR_PLACEHOLDER,
    ...(/video/i.test(item.appointmentType ?? '')
      ? { sign: DoctorImages.VIDEO_CONSULT, signName: getLocalizedText('Activities.byVideo') }
      : { sign: DoctorImages.IN_PERSON_CONSULT, signName: getLocalizedText('Activities.inPerson') }),
    title: item.displayDoctorName || item.doctorName,
    when: formatMarketTimeWithZone(item.date, `${dayPattern()}, h:mm A`),
    detail: joined(' · ', item.displaySpecialization || item.specialization, item.userName),
    dueThere: item.dueThere,
  }),
  [WEIGHT_VISIT]: item => ({
    picture: DoctorImages.DOCTOR_PLACEHOLDER,
    sign: DoctorImages.VIDEO_CONSULT,
    title: getLocalizedText('Activities.videoVisit'),
    when: formatMarketTimeWithZone(item.date, `${dayPattern()}, h:mm A`),
    detail: getLocalizedText('Activities.videoVisitNext'),
  }),
  [SHIPMENT_TXT]: item => orderCard(item, ActivityImages.ORDER, item.orderDetails?.shipment, item.itemNames),
  [PRESCRIPTION]: (item, isPomEnabled) =>
    orderCard(
      item,
      ActivityImages.PRESCRIPTION,
      item.orderDetails?.title,
      item.rxOrder && isPomEnabled ? item.itemNames : item.listOfProducts,
    ),
  [FOR_HOMECARE]: item => ({
    purchase: { kind: 'care', id: item.bookingId },
    picture: item.imageIcon ?? '',
    title: item.orderDetails?.title,
    when: joined(', ', item.date && formatDate(item.date, dayPattern()), item.schedule),
    detail: item.userName ?? '',
  }),
  [LAB_REPORTS]: ({ completedCount, count, doctorName, status }) => ({
    picture: ActivityImages.LAB_RESULTS,
    title: getLocalizedText('Activities.labResults'),
    when: getLocalizedText('Activities.labResultsReady', { ready: completedCount, total: count }),
    detail: doctorName ?? '',
    displayStatus: getLocalizedText(status === 'Ready' ? 'Activities.ready' : 'Activities.inProgress'),
  }),
};

/** Nothing for a kind that isn't known. */
export function activityCard(item: ActivityItem, isPomEnabled = false): ActivityCard | undefined {
  const drawn = Object.hasOwn(kinds, item.type) ? kinds[item.type]!(item, isPomEnabled) : undefined;
  return drawn && { hasItems: false, displayStatus: item.displayStatus ?? item.status, ...drawn };
}

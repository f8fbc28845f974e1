import {
  FOR_HOMECARE,
  LAB_REPORTS,
  PRESCRIPTION,
  SHIPMENT_TXT,
  WEIGHT_VISIT,
} from '@/base/helpers/activityTypes';
import { formatDate } from '@/base/helpers/datesLibrary';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { convertToGST } from '@/base/helpers/marketTime';
import { ActivityImages } from '@/base/pictures/activityImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { isRTL } from '@/base/texts/language';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { getLocalizedText } from '@/base/texts/text';
import { addNight } from '@/components/booking/dayNames';
import type { ImageSource } from '@/components/images/Graphic';
import { VISIT } from '@/features/appointments/shared/bookingState';
import { periodName } from '@/features/homecare/shared/periodName';
import type { ActivityItem } from '../data/banners';

/** Arabic uses the full names of days, because its short names lack the article. */
const dayPattern = () => `${isRTL() ? 'dddd' : 'ddd'} D MMM`;

/** The content of an activity's card. */
export interface ActivityCard {
  picture: ImageSource;
  /** The icon on the edge of the picture: whether the visit is in person or by video. */
  badge?: ImageSource;
  /** The label of this icon, if no other text says the same. */
  badgeLabel?: string;
  title?: string;
  when: string;
  detail: string;
  displayStatus?: string;
  /** The kind and the id under which the device stores the payment. */
  purchase?: { kind: string; id?: string };
  /** The amount that the patient pays at the visit. */
  dueThere?: string;
  hasItems: boolean;
}

const joinParts = (separator: string, ...parts: (string | undefined)[]) =>
  parts.filter(Boolean).join(isRTL() ? separator.replace(',', '،') : separator);

function orderCard(
  item: ActivityItem,
  picture: ImageSource,
  title?: string,
  items: ActivityItem['listOfProducts'] = [],
) {
  const time = joinParts(', ', item.formattedDate, item.formattedTime);
  return {
    picture,
    title: preventLineBreaks(title),
    when: time && getLocalizedText('Activities.ordered', { time }),
    detail: preventLineBreaks(
      joinParts(', ', ...items.map(product => (typeof product === 'string' ? product : product.name))),
    ),
    hasItems: items.length > 0,
  };
}

type CreateCard = (
  item: ActivityItem,
  isPomEnabled: boolean,
) => Omit<ActivityCard, 'displayStatus' | 'hasItems'> & {
  displayStatus?: string;
  hasItems?: boolean;
};

const cardsByType: Record<string, CreateCard> = {
  Appointment: item => ({
    purchase: { kind: VISIT, id: item.id },
    picture: item.doctorProfileURLMobile || DoctorImages.DOCTOR_PLACEHOLDER,
    ...(/video/i.test(item.appointmentType ?? '')
      ? { badge: DoctorImages.VIDEO_CONSULT, badgeLabel: getLocalizedText('Activities.byVideo') }
      : { badge: DoctorImages.IN_PERSON_CONSULT, badgeLabel: getLocalizedText('Activities.inPerson') }),
    title: item.displayDoctorName || item.doctorName,
    when: addNight(formatMarketTimeWithZone(item.date, `${dayPattern()}, h:mm A`), item.date),
    detail: joinParts(' · ', item.displaySpecialization || item.specialization, item.userName),
    dueThere: item.dueThere,
  }),
  [WEIGHT_VISIT]: item => ({
    picture: DoctorImages.DOCTOR_PLACEHOLDER,
    badge: DoctorImages.VIDEO_CONSULT,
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
  [FOR_HOMECARE](item) {
    const day = item.date && convertToGST({ timeString: item.date });
    return {
      purchase: { kind: 'care', id: item.bookingId },
      picture: item.imageIcon ?? '',
      title: preventLineBreaks(item.orderDetails?.title),
      when: joinParts(
        ', ',
        day && formatDate(day, dayPattern()),
        periodName(item.schedule, day) || item.schedule,
      ),
      detail: item.userName ?? '',
    };
  },
  [LAB_REPORTS]: ({ completedCount, count, doctorName, status }) => ({
    picture: ActivityImages.LAB_RESULTS,
    title: getLocalizedText('Activities.labResults'),
    when: getLocalizedText('Activities.labResultsReady', { ready: completedCount, total: count }),
    detail: doctorName ?? '',
    displayStatus: getLocalizedText(status === 'Ready' ? 'Activities.ready' : 'Activities.inProgress'),
  }),
};

/** Returns undefined for an unknown type. */
export function createActivityCard(item: ActivityItem, isPomEnabled = false): ActivityCard | undefined {
  const card = Object.hasOwn(cardsByType, item.type)
    ? cardsByType[item.type]!(item, isPomEnabled)
    : undefined;
  return card && { hasItems: false, displayStatus: item.displayStatus ?? item.status, ...card };
}

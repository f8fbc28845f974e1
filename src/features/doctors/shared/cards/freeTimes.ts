import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { addMarketZone } from '@/base/helpers/formatMarketTime';
import { convertToGST, getDaysUntil } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import type { DoctorClinic, DoctorItem } from '../../data/types';

const modes = [
  { mode: 'offline', slot: 'offlineSlot', consultation: CONSULTATION_TYPE.IN_PERSON_OBJ },
  { mode: 'online', slot: 'onlineSlot', consultation: CONSULTATION_TYPE.ONLINE_OBJ },
] as const;

/**
 * A doctor's clinics that match the filter of a list, the nearest first. `clinicFilter` contains the names or ids of
 * the clinics in the filter. If none matches, all clinics are returned.
 */
export function getListedClinics({ facilityDetails = [] }: DoctorItem, clinicFilter: readonly string[] = []) {
  const isSelected = ({ qmxId, name = '' }: DoctorClinic) =>
    clinicFilter.includes(qmxId) || clinicFilter.includes(name);
  const selected = facilityDetails.some(isSelected) ? facilityDetails.filter(isSelected) : facilityDetails;
  return [...selected].sort((a, b) => (a.distanceInKm ?? 0) - (b.distanceInKm ?? 0));
}

/** Whether a doctor sees patients in person, by video or both, each with the next free time at these clinics. */
export const getConsultationModes = ({ consultation = [] }: DoctorItem, clinics: readonly DoctorClinic[]) =>
  modes
    .filter(({ mode }) => consultation.includes(mode))
    .map(({ slot, ...mode }) => {
      const [nextSlot] = clinics
        .flatMap(({ qmxId, [slot]: slotAtClinic }) =>
          slotAtClinic?.startTime ? [{ qmxID: qmxId, startTime: slotAtClinic.startTime }] : [],
        )
        .sort((a, b) => Date.parse(a.startTime) - Date.parse(b.startTime));
      return { ...mode, nextSlot };
    });

/**
 * "Today, 21 December at 4:15 PM" or "Fri, 25 December at 4:15 PM", in the time zone of the market, which is named if the
 * phone shows another one. `today` is the current date in that time zone, as returned by `useToday`.
 */
export function formatFreeTime(time: string, today: string) {
  const localTime = dayjs.utc(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }));
  const day = convertToGST({ timeString: time });
  const relativeDay = (['DoctorListing.txtToday', 'DoctorListing.txtTomorrow'] as const)[
    getDaysUntil(day, today)
  ];
  return addMarketZone(
    getLocalizedText('FreeTime.label', {
      day: relativeDay ? getLocalizedText(relativeDay) : formatDate(localTime, 'ddd'),
      date: formatDate(localTime, 'D MMMM'),
      clock: formatDate(localTime, 'h:mm A'),
    }),
  );
}

/** Formats a free time for a text that isn't updated when the day changes. */
export const renderDate = (time: string) => formatFreeTime(time, convertToGST({}));

import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { convertToGST, getDaysUntil } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import type { DoctorClinic, DoctorItem } from '../../data/types';

const modes = [
  { mode: 'offline', slot: 'offlineSlot', consultation: CONSULTATION_TYPE.IN_PERSON_OBJ },
  { mode: 'online', slot: 'onlineSlot', consultation: CONSULTATION_TYPE.ONLINE_OBJ },
] as const;

/**
 * The clinics of a doctor that a list is about, the nearest first. `wanted` are those to which it is narrowed, by name or
 * number.
 */
export function clinicsInSight({ facilityDetails = [] }: DoctorItem, wanted: readonly string[] = []) {
  const isWanted = ({ qmxId, name = '' }: DoctorClinic) => wanted.includes(qmxId) || wanted.includes(name);
  const among = facilityDetails.some(isWanted) ? facilityDetails.filter(isWanted) : facilityDetails;
  return [...among].sort((a, b) => (a.distanceInKm ?? 0) - (b.distanceInKm ?? 0));
}

/** The ways to see a doctor, each with the next free time among these clinics. */
export const waysToSee = ({ consultation = [] }: DoctorItem, clinics: readonly DoctorClinic[]) =>
  modes
    .filter(({ mode }) => consultation.includes(mode))
    .map(({ slot, ...way }) => {
      const [next] = clinics
        .flatMap(({ qmxId, [slot]: free }) =>
          free?.startTime ? [{ qmxID: qmxId, startTime: free.startTime }] : [],
        )
        .sort((a, b) => Date.parse(a.startTime) - Date.parse(b.startTime));
      return { ...way, next };
    });

/**
 * "Today, 21 December at 4:15 PM" or "Fri, 25 December at 4:15 PM", on the clocks of the market. `today` is the date there,
 * as `useToday` has it.
 */
export function freeTime(time: string, today: string) {
  const shown = dayjs.utc(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }));
  const day = convertToGST({ timeString: time });
  const near = (['DoctorListing.txtToday', 'DoctorListing.txtTomorrow'] as const)[getDaysUntil(day, today)];
  return getLocalizedText('FreeTime.label', {
    day: near ? getLocalizedText(near) : formatDate(shown, 'ddd'),
    date: formatDate(shown, 'D MMMM'),
    clock: formatDate(shown, 'h:mm A'),
  });
}

/** The same for a text that is written once. */
export const renderDate = (time: string) => freeTime(time, convertToGST({}));

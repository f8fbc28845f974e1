import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { dayjs, inUserLanguage } from '@/base/helpers/datesLibrary';
import { convertToGST } from '@/base/helpers/marketTime';
import { getLocalizedText } from '@/base/texts/text';
import type { DoctorItem } from '../../data/types';

const modes = [
  { mode: 'offline', slot: 'offlineSlot', consultation: CONSULTATION_TYPE.IN_PERSON_OBJ },
  { mode: 'online', slot: 'onlineSlot', consultation: CONSULTATION_TYPE.ONLINE_OBJ },
] as const;

/** The ways to see a doctor, each with the next free time among all clinics. */
export const waysToSee = ({ consultation = [], facilityDetails = [] }: DoctorItem) =>
  modes
    .filter(({ mode }) => consultation.includes(mode))
    .map(({ slot, ...way }) => {
      const [next] = facilityDetails
        .flatMap(({ qmxId, [slot]: startTime }) => (startTime ? [{ qmxID: qmxId, startTime }] : []))
        .sort((a, b) => Date.parse(a.startTime) - Date.parse(b.startTime));
      return { ...way, next };
    });

/** "Today at 4:15 PM" or "Fri, 25 December at 4:15 PM", on the clocks of the market. */
export function renderDate(time: string) {
  const onMarketClock = (timeString?: string | Date) =>
    dayjs.utc(convertToGST({ timeString, format: 'YYYY-MM-DDTHH:mm:ss' }));
  const shown = onMarketClock(time);
  const daysAhead = shown.startOf('day').diff(onMarketClock().startOf('day'), 'day');
  const near = (['DoctorListing.txtToday', 'DoctorListing.txtTomorrow'] as const)[daysAhead];
  const clock = inUserLanguage(shown, 'h:mm A');
  return near
    ? getLocalizedText('FreeTime.near', { day: getLocalizedText(near), clock })
    : getLocalizedText('FreeTime.later', { day: inUserLanguage(shown, 'ddd, D MMMM'), clock });
}

import { HomecareImages } from '@/base/pictures/homecareImages';
import { getLocalizedText } from '@/base/texts/text';
import { convertToGST, dayName } from '@/base/helpers/marketTime';

export const SERVICE_TYPE = { allPackage: 'all packages', allService: 'all services', all: 'all' } as const;

/** The titles are getters, so that each is in the language in use when it is shown. */
export const GENDER_LIST = [
  {
    _id: 1,
    get title() {
      return getLocalizedText('HomecareCheckout.male');
    },
    icon: HomecareImages.MALE_ICON,
  },
  {
    _id: 2,
    get title() {
      return getLocalizedText('HomecareCheckout.female');
    },
    icon: HomecareImages.FEMALE_ICON,
  },
];

/** A part of a day in which a visit can begin. */
export interface SlotPeriod {
  /** "HH:mm" */
  fromTime: string;
  availability?: boolean;
  displayText?: string;
  [field: string]: unknown;
}

/** The periods of a day, each under its name, beside `date`. */
export type SlotDay = { date?: unknown } & Record<string, unknown>;

/** The periods of a day by their hour. The earliest one, the night that ends on this day, comes last. */
export function checkSlotsSorting(day: SlotDay): (SlotPeriod & { name: string })[] {
  const [earliest, ...others] = Object.entries(day)
    .filter(([name]) => name !== 'date')
    .map(([name, period]) => ({ ...(period as SlotPeriod), name }))
    .sort((one, other) => parseInt(one.fromTime, 10) - parseInt(other.fromTime, 10));
  return earliest ? [...others, earliest] : [];
}

/** How long a service takes, in the language in use. */
export function timeConvert(duration: number) {
  const [wholeHours, rest] = [Math.floor(duration / 60), duration % 60];
  const hours = getLocalizedText('Duration.hours', { count: wholeHours });
  const minutes = getLocalizedText('Duration.minutes', { count: rest });
  if (!wholeHours) return minutes;
  return rest ? getLocalizedText('Duration.both', { hours, minutes }) : hours;
}

/** The day of the next free slot by its name. A page takes `today` from `useToday`. */
export const renderDayHomecare = (date?: string | null, today = convertToGST({})) =>
  date ? dayName(convertToGST({ timeString: date }), today) : '';

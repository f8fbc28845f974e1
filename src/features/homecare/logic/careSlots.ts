import { convertToGST, getDayName } from '@/base/helpers/marketTime';
import { HomecareImages } from '@/base/pictures/homecareImages';
import { getLocalizedText } from '@/base/texts/text';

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

/** The periods of a day by their names, and the `date`. */
export type SlotDay = { date?: unknown } & Record<string, unknown>;

/**
 * The periods of a day, sorted by their hours. The earliest one comes last, since it is the night that ends on this
 * day.
 */
export function checkSlotsSorting(day: SlotDay): (SlotPeriod & { name: string })[] {
  const [earliest, ...others] = Object.entries(day)
    .filter(([name]) => name !== 'date')
    .map(([name, period]) => ({ ...(period as SlotPeriod), name }))
    .sort((a, b) => parseInt(a.fromTime, 10) - parseInt(b.fromTime, 10));
  return earliest ? [...others, earliest] : [];
}

/** The duration of a service, in the current language. */
export function timeConvert(duration: number) {
  const [wholeHours, rest] = [Math.floor(duration / 60), duration % 60];
  const hours = getLocalizedText('Duration.hours', { count: wholeHours });
  const minutes = getLocalizedText('Duration.minutes', { count: rest });
  if (!wholeHours) return minutes;
  return rest ? getLocalizedText('Duration.both', { hours, minutes }) : hours;
}

/** The day of the next free time by its name. Screens pass `today` from `useToday`. */
export const renderDayHomecare = (date?: string | null, today = convertToGST({})) =>
  date ? getDayName(convertToGST({ timeString: date }), today) : '';

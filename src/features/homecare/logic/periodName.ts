import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getLocalizedText, languageInUse } from '@/base/texts/text';

const names = {
  MORNING: 'HomecareCard.morning',
  AFTERNOON: 'HomecareCard.afternoon',
  EVENING: 'HomecareCard.evening',
  NIGHT: 'HomecareCard.night',
} as const;

/**
 * A part of a day in the language in use; "" for one that isn't known. A night belongs to the day on which it ends. It
 * names the evening before, too, or somebody would wait for the nurse a night too late.
 */
export function periodName(period = '', date?: string) {
  const name = names[period.toUpperCase() as keyof typeof names];
  if (!name) return '';
  if (name !== names.NIGHT || !date) return getLocalizedText(name);
  const morning = dayjs.utc(date.slice(0, 10)).locale(languageInUse());
  return getLocalizedText('HomecareCard.nightBetween', {
    from: morning.subtract(1, 'day').format(DATE_FORMATTER.dddd),
    to: morning.format(DATE_FORMATTER.dddd),
  });
}

import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { useText } from '@/base/texts/text';

/** "Booked on 14 January 2025": last year’s check-up looks like this year’s otherwise, and could be paid in its place. */
export function useBookedOn(bookedAt?: string) {
  const t = useText();
  const date = formatMarketTime(bookedAt, DATE_FORMATTER.ddmmmmyyyy2);
  return date ? t('MyAppointments.bookedOn', { date }) : undefined;
}

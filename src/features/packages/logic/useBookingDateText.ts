import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { useText } from '@/base/texts/text';

/**
 * "Booked on 14 January 2025". Without the date, last year’s check-up looks like this year’s, and the buyer may pay for
 * the wrong one.
 */
export function useBookingDateText(bookedAt?: string) {
  const t = useText();
  const date = formatMarketTime(bookedAt, DATE_FORMATTER.ddmmmmyyyy2);
  return date ? t('MyAppointments.bookedOn', { date }) : undefined;
}

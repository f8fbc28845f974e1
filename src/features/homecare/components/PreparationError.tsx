import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { isOver } from '../logic/homecareVisits';
import type { useBookedVisits } from '../logic/useBookedVisits';

/** The error above upcoming visits if the instructions how to prepare for them couldn't be read. */
export function PreparationError({ visits, details }: ReturnType<typeof useBookedVisits>) {
  const t = useText();
  const isUpcoming = visits.some(({ status }) => !isOver(status?.toUpperCase()));
  if (!details.error || details.data || !isUpcoming) return null;
  return (
    <SectionError
      message={t('Booked.preparationUnread')}
      isLoading={details.isFetching}
      onRetry={details.refetch}
    />
  );
}

import type { ComponentProps } from 'react';
import { DayTimes } from '@/components/booking/DayTimes';
import { ErrorBody } from '@/components/screen/QueryBody';
import type { SlotItem } from './choice';
import type { useFreeTimes } from './useFreeTimes';

export type DayRead = ReturnType<typeof useFreeTimes>['day'];

/** The times of the open day, or why they can't be read: another day can still be opened. */
export const TimesOfDay = ({
  day,
  ...given
}: { day: DayRead } & Omit<ComponentProps<typeof DayTimes<SlotItem>>, 'isLoading'>) =>
  day.error ? (
    <ErrorBody error={day.error} onRetry={day.refetch} />
  ) : (
    <DayTimes {...given} isLoading={day.isLoading} />
  );

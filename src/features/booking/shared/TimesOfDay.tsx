import type { ComponentProps } from 'react';
import { DayTimes } from '@/components/booking/DayTimes';
import { ErrorBody } from '@/components/screen/QueryBody';
import type { SlotItem } from './choice';
import type { useFreeTimes } from './useFreeTimes';

export type DayQuery = ReturnType<typeof useFreeTimes>['dayQuery'];

/** The times of the open day. If they can't be read, the error is shown, and the user can still open another day. */
export const TimesOfDay = ({
  dayQuery,
  ...props
}: { dayQuery: DayQuery } & Omit<ComponentProps<typeof DayTimes<SlotItem>>, 'isLoading'>) =>
  dayQuery.error ? (
    <ErrorBody error={dayQuery.error} onRetry={dayQuery.refetch} />
  ) : (
    <DayTimes {...props} isLoading={dayQuery.isLoading} />
  );

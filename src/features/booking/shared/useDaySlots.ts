import { useState } from 'react';
import { getAvailableSlots } from '@/features/doctors/data/slots';
import type { SlotResource } from '@/features/doctors/data/types';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

export interface WantedDay {
  date: string;
  doctorHisId: string;
  appointmentMode: 'online' | 'offline';
  /** Only in person. */
  facilityRegistrationNumber?: string;
  kycVerified?: boolean;
}

/** Reads the times of a day. Those of a day that was opened before are shown at once. */
export function useDaySlots(wanted: WantedDay | null) {
  const key = JSON.stringify(wanted);
  const [known, setKnown] = useState<Record<string, SlotResource[]>>({});
  const read = useQuery(known[key] ? null : wanted, async ({ date, doctorHisId, ...place }) => {
    const params = { doctorHisId, startTime: `${date}$,${date}`, ...place };
    const { data = [] } = await sendRequest(getAvailableSlots, { params });
    const slots = data.filter(({ startTime }) => startTime);
    setKnown(others => ({ ...others, [key]: slots }));
    return slots;
  });
  // While a day is read again, and if that fails, its times stay.
  const data = known[key] ?? read.data;
  return {
    data,
    error: data ? undefined : read.error,
    isLoading: !data && read.isLoading,
    /** Called when one of them may have been taken. */
    refetch() {
      setKnown({});
      read.refetch();
    },
  };
}

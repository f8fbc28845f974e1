import { useState } from 'react';
import { getAvailableSlots } from '@/features/doctors/data/slots';
import type { SlotResource } from '@/features/doctors/data/types';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

export interface DaySlotsParams {
  date: string;
  doctorHisId: string;
  appointmentMode: 'online' | 'offline';
  /** Only for visits in person. */
  facilityRegistrationNumber?: string;
  kycVerified?: boolean;
}

/** Reads the times of a day. If the day was opened before, its times are shown immediately. */
export function useDaySlots(day: DaySlotsParams | null) {
  const key = JSON.stringify(day);
  const [slotsByDay, setSlotsByDay] = useState<Record<string, SlotResource[]>>({});
  const query = useQuery(slotsByDay[key] ? null : day, async ({ date, doctorHisId, ...rest }) => {
    const params = { doctorHisId, startTime: `${date}$,${date}`, ...rest };
    const { data = [] } = await sendRequest(getAvailableSlots, { params });
    // Some services also list the times of today that have passed.
    const slots = data
      .filter(({ startTime }) => Date.parse(startTime) > serverNow())
      .sort((a, b) => Date.parse(a.startTime) - Date.parse(b.startTime));
    setSlotsByDay(others => ({ ...others, [key]: slots }));
    return slots;
  });
  // While a day is read again, and if that fails, its previous times stay visible.
  const data = slotsByDay[key] ?? query.data;
  return {
    data,
    error: data ? undefined : query.error,
    isLoading: !data && query.isFetching,
    /** Call this when one of the times may have been taken. */
    refetch() {
      setSlotsByDay({});
      query.refetch();
    },
  };
}

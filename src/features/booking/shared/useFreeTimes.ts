import { useState } from 'react';
import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { getAvailableSlotsCount } from '@/features/doctors/data/slots';
import type { DoctorFacility } from '@/features/doctors/data/types';
import { useQuery } from '@/server/network/useQuery';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/wrapper';
import { askedMode, isVideo, type Mode } from './modes';
import { freeDays } from './freeDays';
import { useDaySlots } from './useDaySlots';

const DAYS = 30;
/** After this many full days in a row it stops looking further. */
const FULL_DAYS = 3;
const DAY_MS = 86_400_000;
const dayIn = (days: number) => convertToGST({ timeString: serverNow() + days * DAY_MS });

interface Wanted {
  clinic?: DoctorFacility;
  mode: Mode;
  patient?: Patient;
  /** The day of the chosen time. */
  chosenDate?: string;
  /** The day to show first when a time on it was lost. If it is full, the days after it follow. */
  near?: string;
  /** Later days can't be chosen. */
  lastDate?: string;
}

/** A doctor's free days in the next weeks, and the times of the open day. */
export function useFreeTimes({ clinic, mode, patient, chosenDate, near = '', lastDate }: Wanted) {
  const shared = clinic && {
    doctorHisId: clinic.doctorHisId,
    kycVerified: getExtension(patient?.extension, 'isKYCVerified'),
  };
  const counts = useQuery(shared ?? null, doctor =>
    sendRequest(getAvailableSlotsCount, { params: { ...doctor, startTime: `${dayIn(0)}$,${dayIn(DAYS)}` } }),
  );
  const days = counts.data
    ? freeDays(counts.data, mode, clinic?.facilityId).filter(day => !lastDate || day.date <= lastDate)
    : [];

  // The open day counts for one mode and clinic. After a change the first day with free times is shown.
  const about = `${mode.value} ${isVideo(mode) ? '' : clinic?.qmxId}`;
  const [lookedAt, setLookedAt] = useState<{ about: string; date: string }>();
  const [found, setFound] = useState<{ about: string; full: readonly string[] }>();
  const full = found?.about === about ? found.full : [];
  const free = days.filter(({ slotCount }) => slotCount);
  const open = free.filter(day => !full.includes(day.date));
  const wanted = lookedAt?.about === about ? lookedAt.date : chosenDate;
  const date = wanted ?? (open.find(day => day.date >= near) ?? open[0] ?? free[0])?.date;

  const slots = useDaySlots(
    shared && date
      ? {
          ...shared,
          date,
          appointmentMode: askedMode(mode),
          facilityRegistrationNumber: isVideo(mode) ? undefined : clinic!.facilityId,
        }
      : null,
  );

  // The last times of a day may have been taken since the days were read. Unless the user has opened that day, the next
  // one is shown.
  const isFull = !wanted && !!slots.data && slots.data.every(({ statusText }) => statusText !== 'Available');
  if (isFull && full.length < FULL_DAYS && !full.includes(date!)) setFound({ about, full: [...full, date!] });

  return {
    days,
    date,
    look: (day: string) => setLookedAt({ about, date: day }),
    slots: slots.data,
    isKnown: !!counts.data,
    /** The doctor has no free time at all. */
    isFull: counts.data?.anySlotAvailable === false,
    isLoading: !counts.data && counts.isLoading,
    /** Why the days can't be read. */
    error: counts.data ? undefined : counts.error,
    /** How it stands with the times of the open day. */
    day: {
      isLoading: (!counts.data && counts.isLoading) || slots.isLoading,
      error: slots.error,
      refetch: slots.refetch,
    },
    refetch() {
      setFound(undefined);
      counts.refetch();
      slots.refetch();
    },
  };
}

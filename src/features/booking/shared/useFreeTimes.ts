import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { getExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import { getAvailableSlotsCount } from '@/features/doctors/data/slots';
import type { DoctorFacility } from '@/features/doctors/data/types';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { freeDays } from './freeDays';
import { toServiceMode, isVideo, type Mode } from './modes';
import { useDaySlots } from './useDaySlots';

const DAYS = 30;
/** After this many full days in a row, no later day is tried. */
const FULL_DAYS = 3;
const DAY_MS = 86_400_000;
const getDateIn = (days: number) => convertToGST({ timeString: serverNow() + days * DAY_MS });

interface Options {
  clinic?: DoctorFacility;
  mode: Mode;
  patient?: Patient;
  /** The day of the chosen time. */
  chosenDate?: string;
  /** The day to show first after a time on it was taken. If this day is full, the next free one is shown. */
  preferredDate?: string;
  /** Later days can't be chosen. */
  lastDate?: string;
}

/** A doctor's free days in the next weeks, and the times of the open day. */
export function useFreeTimes({ clinic, mode, patient, chosenDate, preferredDate = '', lastDate }: Options) {
  const doctorParams = clinic && {
    doctorHisId: clinic.doctorHisId,
    kycVerified: getExtension(patient?.extension, 'isKYCVerified'),
  };
  const counts = useQuery(doctorParams ?? null, params =>
    sendRequest(getAvailableSlotsCount, {
      params: { ...params, startTime: `${getDateIn(0)}$,${getDateIn(DAYS)}` },
    }),
  );
  const days = counts.data
    ? freeDays(counts.data, mode, clinic?.facilityId).filter(day => !lastDate || day.date <= lastDate)
    : [];

  // The open day belongs to one mode and clinic. After either changes, the first day with free times is shown.
  const modeAndClinic = `${mode.value} ${isVideo(mode) ? '' : clinic?.qmxId}`;
  const [openedDay, setOpenedDay] = useState<{ modeAndClinic: string; date: string }>();
  const [fullDays, setFullDays] = useState<{ modeAndClinic: string; full: readonly string[] }>();
  const full = fullDays?.modeAndClinic === modeAndClinic ? fullDays.full : [];
  const daysWithTimes = days.filter(({ slotCount }) => slotCount);
  const remainingDays = daysWithTimes.filter(day => !full.includes(day.date));
  // An app that stays open overnight must not stay on the day before.
  const isOpenedDayOver = !!openedDay && !!days[0] && openedDay.date < days[0].date;
  const requestedDate =
    openedDay?.modeAndClinic === modeAndClinic && !isOpenedDayOver ? openedDay.date : chosenDate;
  const date =
    requestedDate ??
    (remainingDays.find(day => day.date >= preferredDate) ?? remainingDays[0] ?? daysWithTimes[0])?.date;

  const slots = useDaySlots(
    doctorParams && date
      ? {
          ...doctorParams,
          date,
          appointmentMode: toServiceMode(mode),
          facilityRegistrationNumber: isVideo(mode) ? undefined : clinic!.facilityId,
        }
      : null,
  );

  // The last free times of a day may have been taken since the days were read. Then the next day is shown, unless the
  // user has opened this one.
  const isFull =
    !requestedDate && !!slots.data && slots.data.every(({ statusText }) => statusText !== 'Available');
  if (isFull && full.length < FULL_DAYS && !full.includes(date!))
    setFullDays({ modeAndClinic, full: [...full, date!] });

  return {
    days,
    date,
    showDay: (day: string) => setOpenedDay({ modeAndClinic, date: day }),
    slots: slots.data,
    isLoaded: !!counts.data,
    /** The doctor has no free time at all. */
    isFull: counts.data?.anySlotAvailable === false,
    isLoading: !counts.data && counts.isFetching,
    /** The error if the days can't be read. */
    error: counts.data ? undefined : counts.error,
    /** The loading and error state of the open day's times. */
    dayQuery: {
      isLoading: (!counts.data && counts.isFetching) || slots.isLoading,
      error: slots.error,
      refetch: slots.refetch,
    },
    refetch() {
      setFullDays(undefined);
      counts.refetch();
      slots.refetch();
    },
  };
}

import { useEffect, useState } from 'react';
import { forgetVisit } from '@/features/pharmacy/data/endedVisit';
import type { ApiError } from '@/server/network/send';
import { isSilentError, errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { getShadowAppointmentDetails, type WeightVisit } from '../data/weight';

const EVERY_MS = 5000;
const MOST = 12;

/**
 * After a visit the doctor writes for a while. Asks whether the prescription is there, and lets the patient go on when it
 * is, when asking doesn't work, or after a minute.
 */
export function useVisitPrescription(appointmentId: string) {
  const [visit, setVisit] = useState<WeightVisit>();
  const [error, setError] = useState<ApiError>();
  const [mayGoOn, setMayGoOn] = useState(false);
  const [isAsking, setIsAsking] = useState(true);
  const [round, setRound] = useState(0);

  useEffect(() => {
    let isWanted = true;
    let tries = 0;
    const look = async () => {
      if (tries === MOST) {
        clearInterval(timer);
        setIsAsking(false);
        return setMayGoOn(true);
      }
      tries += 1;
      try {
        const found = await sendRequest(getShadowAppointmentDetails, { params: appointmentId });
        if (!isWanted) return;
        setVisit(found);
        if (found?.isPrescritptionAllowed) setMayGoOn(true);
      } catch (reason) {
        if (!isWanted || isSilentError(reason)) return;
        if ((reason as ApiError).errorCode === 404) forgetVisit();
        setError(reason as ApiError);
        setMayGoOn(true);
        errorToast(reason);
      }
    };
    const timer = setInterval(() => void look(), EVERY_MS);
    void look();
    return () => {
      isWanted = false;
      clearInterval(timer);
    };
  }, [appointmentId, round]);

  const refetch = () => {
    setError(undefined);
    setIsAsking(true);
    setRound(count => count + 1);
  };
  return {
    mayGoOn,
    // After a failure one can try again at once.
    read: { data: visit, error, isLoading: isAsking && !error, refetch },
  };
}

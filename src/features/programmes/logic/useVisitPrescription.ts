import { useEffect, useState } from 'react';
import { forgetVisit } from '@/features/pharmacy/data/endedVisit';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { isSilentError, errorToast } from '@/server/network/toasts';
import { getShadowAppointmentDetails, type WeightVisit } from '../data/weight';

const POLL_INTERVAL_MS = 5000;
const MAX_TRIES = 12;

/**
 * After a visit, the doctor needs some time to write the prescription. Polls for it, and lets the patient continue when
 * it is there, when a request fails, or after a minute.
 */
export function useVisitPrescription(appointmentId: string) {
  const [visit, setVisit] = useState<WeightVisit>();
  const [error, setError] = useState<ApiError>();
  const [canContinue, setCanContinue] = useState(false);
  const [isPolling, setIsPolling] = useState(true);
  const [round, setRound] = useState(0);

  useEffect(() => {
    let isActive = true;
    let tries = 0;
    const poll = async () => {
      if (tries === MAX_TRIES) {
        clearInterval(timer);
        setIsPolling(false);
        return setCanContinue(true);
      }
      tries += 1;
      try {
        const newVisit = await sendRequest(getShadowAppointmentDetails, { params: appointmentId });
        if (!isActive) return;
        setVisit(newVisit);
        if (newVisit?.isPrescritptionAllowed) setCanContinue(true);
      } catch (reason) {
        if (!isActive || isSilentError(reason)) return;
        if ((reason as ApiError).errorCode === 404) forgetVisit();
        setError(reason as ApiError);
        setCanContinue(true);
        errorToast(reason);
      }
    };
    const timer = setInterval(() => void poll(), POLL_INTERVAL_MS);
    void poll();
    return () => {
      isActive = false;
      clearInterval(timer);
    };
  }, [appointmentId, round]);

  const refetch = () => {
    setError(undefined);
    setIsPolling(true);
    setRound(count => count + 1);
  };
  return {
    canContinue,
    // After a failure, the user can try again immediately.
    query: { data: visit, error, isFetching: isPolling && !error, refetch },
  };
}

import { useEffect, useRef, useState } from 'react';
import { analyticsSyncEvent } from '@/base/analytics/events/sync';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { SYNC_STATUS } from '@/base/constants/records';
import { handleErrorMessage } from '@/base/helpers/errors';
import { delay } from '@/base/helpers/promises';
import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { syncData, syncStatus } from '../data/records';

const CHECK_INTERVAL_MS = 3000;
const COMPLETE_MESSAGE_MS = 1600;

const { SYNC_CLICK, SYNC_COMPLETE, SYNC_ERROR } = GA_APPOINTMENTS;

/** The list that shows the sync, as analytics names it. */
interface RecordList {
  tab: string;
  pageType: string;
  /** Another filter of the list, besides its tab. */
  option?: string;
}

type View = 'offered' | 'running' | 'complete';

/**
 * Fetches a patient's records from the hospitals, and follows a fetch that is already running. Calls `onDone` when
 * there may be new records.
 */
export function useRecordSync(patientID: string, { tab, pageType, option }: RecordList, onDone: () => void) {
  const [view, setView] = useState<View>('offered');
  const [round, setRound] = useState(0);
  /** The patient for whom the user has pressed the button. */
  const startedFor = useRef('');
  const report = (event: string, error?: string) =>
    analyticsSyncEvent({ selection: tab, pageType, option, event, error });

  useEffect(() => {
    if (!patientID) return;
    let isActive = true;
    const show = (next: View) => isActive && setView(next);
    const isRunning = async () =>
      (await sendRequest(syncStatus, { params: { patientID }, showLoader: false })) ===
      SYNC_STATUS.IN_PROGRESS;

    async function follow() {
      let wasRunning = startedFor.current === patientID;
      startedFor.current = '';
      while (await isRunning()) {
        wasRunning = true;
        show('running');
        await delay(CHECK_INTERVAL_MS);
        if (!isActive) return;
      }
      if (wasRunning && isActive) {
        report(SYNC_COMPLETE);
        show('complete');
        onDone();
        await delay(COMPLETE_MESSAGE_MS);
      }
      show('offered');
    }
    follow().catch(error => {
      if (!isActive) return;
      report(SYNC_ERROR, handleErrorMessage(error as ApiError) ?? '');
      errorToast(error);
      show('offered');
    });
    return () => void (isActive = false);
  }, [patientID, round]);

  const start = useMutation(async () => {
    report(SYNC_CLICK);
    setView('running');
    try {
      await sendRequest(syncData, { params: { patientID }, showLoader: false });
      startedFor.current = patientID;
      setRound(count => count + 1);
    } catch (error) {
      errorToast(error, getLocalizedText('MyRecords.update'));
      setView('offered');
    }
  });
  return { view, start: () => void start.mutateAsync() };
}

import { useState } from 'react';
import { useSelector } from 'react-redux';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import {
  ALL_KINDS,
  finishedKinds,
  getHistoricalSyncTimestamp,
  resetHistoricalSync,
  type FinishedImports,
} from '../data/readingImports';

async function readFinished(userId: string, previous: FinishedImports = {}) {
  const params = { userId, timestampType: ALL_KINDS };
  try {
    return (
      (await sendRequest(getHistoricalSyncTimestamp, { params, timeoutMs: SHORT_TIMEOUT_MS })).body ?? {}
    );
  } catch {
    return previous;
  }
}

/** Whether results from former years have arrived from the hospital's laboratory, and the user hasn't been told yet. */
export function useFinishedImports() {
  const { userId } = useSelector(signedInAccount);
  const [acknowledged, setAcknowledged] = useState('');
  const { data, refetch } = useQuery(userId || null, readFinished);
  useOnReturn(refetch);

  const timestampType = finishedKinds(data);
  const imports = JSON.stringify(data);
  return {
    isKnown: data !== undefined,
    isNew: !!timestampType && imports !== acknowledged,
    acknowledge() {
      setAcknowledged(imports);
      // If this fails, the app tells the user again after the next start.
      sendRequest(resetHistoricalSync, { params: { userId, timestampType } }).catch(() => {});
    },
  };
}

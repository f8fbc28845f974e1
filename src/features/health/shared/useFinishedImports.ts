import { useState } from 'react';
import { useSelector } from 'react-redux';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import {
  ALL_KINDS,
  finishedKinds,
  getHistoricalSyncTimestamp,
  resetHistoricalSync,
  type FinishedImports,
} from '../data/readingImports';

async function readFinished(userId: string, last: FinishedImports = {}) {
  const params = { userId, timestampType: ALL_KINDS };
  try {
    return (
      (await sendRequest(getHistoricalSyncTimestamp, { params, timeoutMs: SHORT_TIMEOUT_MS })).body ?? {}
    );
  } catch {
    return last;
  }
}

/** Whether results of former years have come from the hospital's laboratory, and the person hasn't been told yet. */
export function useFinishedImports() {
  const { userId } = useSelector(signedInAccount);
  const [told, setTold] = useState('');
  const { data, refetch } = useQuery(userId || null, readFinished);
  useOnReturn(refetch);

  const timestampType = finishedKinds(data);
  const news = JSON.stringify(data);
  return {
    isKnown: data !== undefined,
    isNew: !!timestampType && news !== told,
    acknowledge() {
      setTold(news);
      // When this fails, the next start tells it once more.
      sendRequest(resetHistoricalSync, { params: { userId, timestampType } }).catch(() => {});
    },
  };
}

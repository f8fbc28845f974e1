import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { accountHolderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getHpSummary } from '../data/healthProfile';

/** How long a screen waits for the summary. */
const SUMMARY_MS = 10_000;

/**
 * How much of a health profile the account holder has, read anew when an answer or a reading comes: whoever has told all
 * isn't invited any more. Guests have none.
 */
export function useHealthSummary(isWanted = true) {
  const userId = useSelector(accountHolderId);
  const read = useOptionalQuery(isWanted && userId ? { userId } : null, params =>
    sendRequest(getHpSummary, { params, showLoader: false, timeoutMs: SUMMARY_MS }),
  );
  useEffect(() => deviceEvents.on('HealthBannersChanged', read.refetch), []);
  return read;
}

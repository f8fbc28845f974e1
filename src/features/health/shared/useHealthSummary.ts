import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { accountHolderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getHpSummary } from '../data/healthProfile';

const SUMMARY_TIMEOUT_MS = 10_000;

/**
 * The summary of the account holder's health profile. It's read again after each new answer or reading, so that the app
 * stops inviting users who have answered everything. Guests have no summary.
 */
export function useHealthSummary(isNeeded = true) {
  const userId = useSelector(accountHolderId);
  const query = useOptionalQuery(isNeeded && userId ? { userId } : null, params =>
    sendRequest(getHpSummary, { params, showLoader: false, timeoutMs: SUMMARY_TIMEOUT_MS }),
  );
  useEffect(() => deviceEvents.on('HealthBannersChanged', query.refetch), []);
  return query;
}

import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { holderId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useReadAside } from '@/server/network/useReadAside';
import { ask } from '@/server/network/wrapper';
import { getHpSummary } from '../data/healthProfile';

/** How long a screen waits for the summary. */
const SUMMARY_MS = 10_000;

/**
 * How much of a health profile the account holder has, read anew when an answer or a reading comes: whoever has told all
 * isn't invited any more. Guests have none.
 */
export function useHealthSummary(isWanted = true) {
  const userId = useSelector(holderId);
  const read = useReadAside(isWanted && userId ? { userId } : null, params =>
    ask(getHpSummary, { params, showLoader: false, patience: SUMMARY_MS }),
  );
  useEffect(() => deviceEvents.on('HealthBannersChanged', read.readAgain), []);
  return read;
}

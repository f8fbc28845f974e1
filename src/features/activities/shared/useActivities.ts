import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { WEIGHT_VISIT } from '@/base/helpers/activityTypes';
import { usePolling } from '@/base/navigation/usePolling';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { store } from '@/base/store/handle';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { endedVisit } from '@/features/pharmacy/data/endedVisit';
import { deviceEvents } from '@/platform/events';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { sendRequest } from '@/server/network/wrapper';
import { getLabsOnHomeSummary, labSummarySelector } from '../data/activities';
import {
  appointmentOrderDataSelector,
  areActivitiesKnown,
  getOrderAppointmentList,
  ofWholeFamily,
  type ActivityItem,
} from '../data/banners';
import { labCards } from '../logic/labCards';

/** A failure isn't shown: what was read last stays. */
function readActivities() {
  const { userId: patientId } = signedInAccount(store.getState());
  if (!patientId) return;
  sendRequest(getOrderAppointmentList, { params: ofWholeFamily }).catch(() => {});
  sendRequest(getLabsOnHomeSummary, { params: { patientId } }).catch(() => {});
}

/** The person whose activities were read during the sign-in, so that the home doesn't read them again. */
let askedFor = '';

/** Reads the visits and orders of somebody who is signing in. */
export const readFirstActivities = () =>
  new Promise<void>(resolve => {
    askedFor = signedInAccount(store.getState()).userId;
    readActivities();
    const stop = store.subscribe(() => {
      if (!areActivitiesKnown(store.getState())) return;
      stop();
      resolve();
    });
  });

/** How often they are read again while somebody stays on the screen. */
const AGAIN_MS = 60_000;

/** Keeps what somebody waits for up to date while they look at the screen. */
export function useFreshActivities() {
  const { userId } = useSelector(signedInAccount);
  const isWaiting = useSelector((state: RootState) => appointmentOrderDataSelector()(state).length > 0);
  useOnReturn(readActivities);
  useOnPaymentsChange(readActivities);
  usePolling(() => (isWaiting ? AGAIN_MS : undefined), readActivities, isWaiting);
  useEffect(() => {
    if (askedFor !== userId) readActivities();
    askedFor = '';
    return deviceEvents.on('callOrderAndUpcommingAppointmentAPIOnHome', readActivities);
  }, [userId]);
}

/**
 * A visit that waits for its patient, then visits and orders as the server lists them, then results. They are there at
 * once, also without a network.
 */
export function useActivities(): ActivityItem[] {
  const listed = useSelector(appointmentOrderDataSelector());
  const summary = useSelector(labSummarySelector);
  const visit = useSelector(endedVisit);
  const ended = visit && {
    type: WEIGHT_VISIT,
    id: visit.appointmentId,
    date: new Date(visit.endedAt).toISOString(),
  };
  return [...(ended ? [ended] : []), ...(Array.isArray(listed) ? listed : []), ...labCards(summary)];
}

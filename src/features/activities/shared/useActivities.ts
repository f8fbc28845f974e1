import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { FOR_HOMECARE, WEIGHT_VISIT } from '@/base/helpers/activityTypes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { usePolling } from '@/base/navigation/usePolling';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { endedVisit } from '@/features/pharmacy/data/endedVisit';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { getLabsOnHomeSummary, labSummarySelector } from '../data/activities';
import {
  appointmentOrderDataSelector,
  areActivitiesLoaded,
  getOrderAppointmentList,
  wholeFamilyParams,
  type ActivityItem,
} from '../data/banners';
import { createLabActivities } from '../logic/createLabActivities';

/** Errors aren't shown: the last activities stay visible. */
function fetchActivities() {
  const { userId: patientId } = signedInAccount(store.getState());
  if (!patientId) return;
  sendRequest(getOrderAppointmentList, { params: wholeFamilyParams }).catch(() => {});
  sendRequest(getLabsOnHomeSummary, { params: { patientId } }).catch(() => {});
}

/** The user whose activities were fetched during the sign-in, so that the home screen doesn't fetch them again. */
let fetchedUserId = '';

/** Fetches the activities of a user who is signing in, and resolves when they are in the store. */
export const readFirstActivities = () =>
  new Promise<void>(resolve => {
    fetchedUserId = signedInAccount(store.getState()).userId;
    fetchActivities();
    const stop = store.subscribe(() => {
      if (!areActivitiesLoaded(store.getState())) return;
      stop();
      resolve();
    });
  });

/** How often the activities are fetched again while the user stays on the screen. */
const POLLING_MS = 60_000;

/** Keeps the activities up to date while the user looks at the screen. */
export function useActivityPolling() {
  const { userId } = useSelector(signedInAccount);
  const hasActivities = useSelector((state: RootState) => appointmentOrderDataSelector()(state).length > 0);
  useOnReturn(fetchActivities);
  useOnPaymentsChange(fetchActivities);
  usePolling(() => (hasActivities ? POLLING_MS : undefined), fetchActivities, hasActivities);
  useEffect(() => {
    if (fetchedUserId !== userId) fetchActivities();
    fetchedUserId = '';
    return deviceEvents.on('callOrderAndUpcommingAppointmentAPIOnHome', fetchActivities);
  }, [userId]);
}

/**
 * All activities from the store, so they are available immediately and without a network: first the finished visit
 * after which the patient can order a medicine, then visits and orders as the server sorts them, then lab results.
 */
export function useActivities(): ActivityItem[] {
  const storedActivities = useSelector(appointmentOrderDataSelector());
  const summary = useSelector(labSummarySelector);
  const visit = useSelector(endedVisit);
  const endedVisitActivity = visit && {
    type: WEIGHT_VISIT,
    id: visit.appointmentId,
    date: new Date(visit.endedAt).toISOString(),
  };
  return [
    ...(endedVisitActivity ? [endedVisitActivity] : []),
    ...(Array.isArray(storedActivities) ? storedActivities : []).map(activity =>
      /^home[ _-]?care$/i.test(activity.type) ? { ...activity, type: FOR_HOMECARE } : activity,
    ),
    ...createLabActivities(summary),
  ];
}

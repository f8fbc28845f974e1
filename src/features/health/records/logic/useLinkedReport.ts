import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsGuestLabNoRecordsFound } from '@/base/analytics/events/labReports';
import { analyticsSyncEvent } from '@/base/analytics/events/sync';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { handleErrorMessage } from '@/base/helpers/errors';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { guestFlowLabReports, type GuestReport } from '../../data/records';
import { LAB_RESULTS } from './tabs';
import { linkedReportViewed } from '@/base/analytics/events/documentViews';

/** After so many tries the page says that there is no report. */
const TRIES = 3;

type View = 'loading' | 'shown' | 'asking' | 'failed' | 'none' | 'signIn';

const report = (event: string, error?: string) =>
  analyticsSyncEvent({
    selection: GA_MY_RECORDS.GUEST_LAB,
    pageType: GA_MY_RECORDS.RECORDS_PAGE,
    event,
    error,
  });

/**
 * The lab report whose key stands in a link. One that belongs to an account shows only after a sign-in. While it isn't
 * there yet, signed-in people are led to their records. Others may come back when it is, whatever the page has said.
 */
export function useLinkedReport(key: string) {
  const navigation = useNavigation();
  const isGuest = !useSelector(signedInAccount).userId;
  const [view, setView] = useState<View>('loading');
  const [found, setFound] = useState<GuestReport>();
  /** How often it could be read. */
  const [times, setTimes] = useState(0);
  const tries = useRef(0);

  function showNothing() {
    // Somebody may have gone elsewhere before the answer came.
    if (!isGuest) return navigation.isFocused() && navigation.navigate('TabBar', records(), { pop: true });
    setView(tries.current >= TRIES ? 'none' : 'failed');
  }
  function show(answer: GuestReport) {
    if (answer.existingUser && isGuest) return setView('signIn');
    if (!answer.labUrl) return showNothing();
    setFound(answer);
    setTimes(count => count + 1);
    setView('shown');
    if (view !== 'shown') linkedReportViewed(answer.reportName);
  }

  const read = useMutation(async (isReturn: boolean) => {
    const isAgain = tries.current > 0 && !isReturn;
    try {
      const answer = await sendRequest(guestFlowLabReports, { params: { d: key }, showLoader: false });
      show(answer);
      if (isAgain && answer.labUrl) report(GA_APPOINTMENTS.SYNC_COMPLETE);
    } catch (error) {
      // Somebody may have pressed "try again" meanwhile.
      if (isReturn && isTransientError(error as ApiError))
        return setView(now => (now === 'asking' ? 'failed' : now));
      // It may belong to another account.
      if (!isGuest) errorToast(error);
      showNothing();
      if (isReturn) return;
      if (tries.current >= TRIES) analyticsGuestLabNoRecordsFound();
      else if (isAgain) report(GA_APPOINTMENTS.SYNC_ERROR, handleErrorMessage(error as ApiError) ?? '');
    }
  });
  useEffect(() => void read.mutate(false), []);
  useOnReturn(() => void read.mutate(true));

  function tryAgain() {
    tries.current += 1;
    report(GA_APPOINTMENTS.SYNC_CLICK);
    setView('asking');
    void read.mutate(false);
  }
  return { view, found, times, tryAgain };
}

const records = () => ({
  screen: 'Account',
  params: { screen: 'MyRecords', params: { chip: LAB_RESULTS }, initial: false },
});

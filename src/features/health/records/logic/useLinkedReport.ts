import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsLinkedReportViewed } from '@/base/analytics/events/documentViews';
import { analyticsGuestLabNoRecordsFound } from '@/base/analytics/events/labReports';
import { analyticsSyncEvent } from '@/base/analytics/events/sync';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { handleErrorMessage } from '@/base/helpers/errors';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { guestFlowLabReports, type GuestReport } from '../../data/records';
import { LAB_RESULTS } from './tabs';

/** After this number of attempts, the page says that there is no report. */
const MAX_ATTEMPTS = 3;

type View = 'loading' | 'shown' | 'asking' | 'failed' | 'none' | 'signIn';

const reportSync = (event: string, error?: string) =>
  analyticsSyncEvent({
    selection: GA_MY_RECORDS.GUEST_LAB,
    pageType: GA_MY_RECORDS.RECORDS_PAGE,
    event,
    error,
  });

/**
 * Reads the lab report whose key is in a link. If the report belongs to an account, it's shown only after a sign-in. If
 * it isn't ready yet, signed-in users are taken to their records. Guests can return later, whatever the page has said.
 */
export function useLinkedReport(key: string) {
  const navigation = useNavigation();
  const isGuest = !useSelector(signedInAccount).userId;
  const [view, setView] = useState<View>('loading');
  const [labReport, setLabReport] = useState<GuestReport>();
  /** How often the report was read successfully. */
  const [readCount, setReadCount] = useState(0);
  const attempts = useRef(0);

  function showNothing() {
    // The user may have left the screen before the response arrived.
    if (!isGuest)
      return navigation.isFocused() && navigation.navigate('TabBar', recordsParams(), { pop: true });
    setView(attempts.current >= MAX_ATTEMPTS ? 'none' : 'failed');
  }
  function show(answer: GuestReport) {
    if (answer.existingUser && isGuest) return setView('signIn');
    if (!answer.labUrl) return showNothing();
    setLabReport(answer);
    setReadCount(count => count + 1);
    setView('shown');
    if (view !== 'shown') analyticsLinkedReportViewed(answer.reportName);
  }

  const readReport = useMutation(async ({ isReturn }: { isReturn: boolean }) => {
    const isRetry = attempts.current > 0 && !isReturn;
    try {
      const answer = await sendRequest(guestFlowLabReports, { params: { d: key }, showLoader: false });
      show(answer);
      if (isRetry && answer.labUrl) reportSync(GA_APPOINTMENTS.SYNC_COMPLETE);
    } catch (error) {
      // The user may have pressed "try again" in the meantime.
      if (isReturn && isTransientError(error as ApiError))
        return setView(current => (current === 'asking' ? 'failed' : current));
      // The report may belong to another account.
      if (!isGuest) errorToast(error);
      showNothing();
      if (isReturn) return;
      if (attempts.current >= MAX_ATTEMPTS) analyticsGuestLabNoRecordsFound();
      else if (isRetry) reportSync(GA_APPOINTMENTS.SYNC_ERROR, handleErrorMessage(error as ApiError) ?? '');
    }
  });
  useEffect(() => void readReport.mutateAsync({ isReturn: false }), []);
  useOnReturn(() => void readReport.mutateAsync({ isReturn: true }));

  function tryAgain() {
    attempts.current += 1;
    reportSync(GA_APPOINTMENTS.SYNC_CLICK);
    setView('asking');
    void readReport.mutateAsync({ isReturn: false });
  }
  return { view, labReport, readCount, tryAgain };
}

const recordsParams = () => ({
  screen: 'Account',
  params: { screen: 'MyRecords', params: { chip: LAB_RESULTS }, initial: false },
});

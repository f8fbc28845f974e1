import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { useSecondsUntil } from '@/base/helpers/countdown';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { TimeLeftBar } from '@/components/status/TimeLeftBar';
import { appConfigSelector } from '@/server/configuration/appConfig';

const MINUTE_MS = 60_000;

/** Counts down the time that is left to complete a booking. It disappears when this time is over. */
export function TimerNew() {
  const minutes = configValue(useSelector(appConfigSelector), 'checkoutTimerLimit');
  // After a new sign-in the countdown continues. The sign-in doesn't extend the reservation.
  const [start] = useRestorableState('timer', Date.now);
  const seconds = useSecondsUntil(start + minutes * MINUTE_MS);
  return seconds > 0 && <TimeLeftBar seconds={seconds} />;
}

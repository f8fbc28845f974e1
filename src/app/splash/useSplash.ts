import { useEffect, useState } from 'react';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { errorMessageToast } from '@/server/network/toasts';
import { openFirstScreen } from '@/features/home/shared/firstScreen';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import type { Display } from './display';
import { takeOpened } from './opened';
import { prepare } from './prepare';
import { startCart } from './startCart';
import { renderSplashVisiblity } from './renderSplashVisiblity';

/** A lost connection has a toast of its own. */
function tellWhatIsMissing() {
  if (connectivity.isConnected() === false) return;
  errorMessageToast(getLocalizedText('Frame.unreachable'));
}

/** Opens the first screen once the picture has had its time and everything is ready, or can't be had. */
export function useSplash() {
  const [opened] = useState(takeOpened);
  const [display, setDisplay] = useState<Display | undefined>(opened?.display);
  const [timeoutDone, setTimeoutDone] = useState(false);
  const [session, setSession] = useState<Awaited<ReturnType<typeof prepare>>>();
  const onTimeoutComplete = () => setTimeoutDone(true);

  useEffect(() => {
    // Somebody was sent to a screen that isn't built in, and the navigation has begun anew.
    if (UserManager.getInstance().values.isSplashProcessed) return void openFirstScreen();
    const showOwn = () => setDisplay(shown => shown && { ...shown, url: undefined });
    void renderSplashVisiblity(showOwn, opened?.display).then(setDisplay);
    void prepare().then(setSession, () => setSession('unanswered'));
  }, []);

  useEffect(() => {
    if (!display) return;
    const timer = setTimeout(onTimeoutComplete, display.ms);
    return () => clearTimeout(timer);
  }, [display?.ms]);

  useEffect(() => {
    if (!timeoutDone || !session || session === 'refused') return;
    void openFirstScreen();
    if (session === 'unanswered') tellWhatIsMissing();
    void resumeOpenPayments();
    // The number on the cart's tab stays as it was.
    startCart().catch(() => {});
  }, [timeoutDone, session]);

  return { display, Question: opened?.Question, onTimeoutComplete };
}

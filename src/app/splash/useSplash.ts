import { useEffect, useState } from 'react';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { openFirstScreen } from '@/features/home/shared/firstScreen';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { connectivity } from '@/platform/connectivity';
import { errorMessageToast } from '@/server/network/toasts';
import type { Display } from './display';
import { takeOpeningState } from './openingState';
import { prepareStart } from './prepareStart';
import { refreshCart } from './refreshCart';
import { renderSplashVisiblity } from './renderSplashVisiblity';

/** Without a connection, another toast is visible already. */
function showServerError() {
  if (connectivity.isConnected() === false) return;
  errorMessageToast(getLocalizedText('Frame.unreachable'));
}

/** Opens the first screen after the time of the picture, as soon as everything is ready or has failed. */
export function useSplash() {
  const [openingState] = useState(takeOpeningState);
  const [display, setDisplay] = useState<Display | undefined>(openingState?.display);
  const [timeoutDone, setTimeoutDone] = useState(false);
  const [session, setSession] = useState<Awaited<ReturnType<typeof prepareStart>>>();
  const onTimeoutComplete = () => setTimeoutDone(true);

  useEffect(() => {
    // A link has opened a screen that isn't built in, so the navigation has started again.
    if (UserManager.getInstance().values.isSplashProcessed) return void openFirstScreen();
    const showBuiltInPicture = () => setDisplay(current => current && { ...current, url: undefined });
    void renderSplashVisiblity(showBuiltInPicture, openingState?.display).then(setDisplay);
    void prepareStart().then(setSession, () => setSession('unanswered'));
  }, []);

  useEffect(() => {
    if (!display) return;
    const timer = setTimeout(onTimeoutComplete, display.durationMs);
    return () => clearTimeout(timer);
  }, [display?.durationMs]);

  useEffect(() => {
    if (!timeoutDone || !session || session === 'refused') return;
    void openFirstScreen();
    if (session === 'unanswered') showServerError();
    void resumeOpenPayments();
    // If the cart can't be read, its tab keeps the former number.
    refreshCart().catch(() => {});
  }, [timeoutDone, session]);

  return { display, Question: openingState?.Question, onTimeoutComplete };
}

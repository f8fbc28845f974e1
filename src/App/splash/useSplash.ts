import { useEffect, useState } from 'react';
import { errorMessageToast } from '@/App/network/toasts';
import { UserManager } from '@/App/store/singletons/userManager';
import { getLocalizedText } from '@/common/texts/text';
import { connectivity } from '@/platform/connectivity';
import { renderSplashVisiblity, type Display } from './choosePicture';
import { openFirstScreen, prepareFirstScreen } from './openFirstScreen';
import { prepare } from './prepare';

/** A lost connection has a toast of its own. */
function tellWhatIsMissing() {
  if (connectivity.isConnected() === false) return;
  errorMessageToast(getLocalizedText('Frame.unreachable'));
}

/** Opens the first screen once the picture has had its time and everything is ready, or can't be had. */
export function useSplash() {
  const [display, setDisplay] = useState<Display>();
  const [timeoutDone, setTimeoutDone] = useState(false);
  const [session, setSession] = useState<Awaited<ReturnType<typeof prepare>>>();
  const onTimeoutComplete = () => setTimeoutDone(true);

  useEffect(() => {
    // Somebody was sent to a screen that isn't built in, and the navigation has begun anew.
    if (UserManager.getInstance().values.isSplashProcessed) return openFirstScreen();
    const showOwn = () => setDisplay(shown => shown && { ...shown, url: undefined });
    void renderSplashVisiblity(showOwn).then(setDisplay);
    void prepare().then(setSession, () => setSession('unanswered'));
    prepareFirstScreen();
  }, []);

  useEffect(() => {
    if (!display) return;
    const timer = setTimeout(onTimeoutComplete, display.ms);
    return () => clearTimeout(timer);
  }, [display?.ms]);

  useEffect(() => {
    if (!timeoutDone || !session || session === 'refused') return;
    openFirstScreen();
    if (session === 'unanswered') tellWhatIsMissing();
  }, [timeoutDone, session]);

  return { display, onTimeoutComplete };
}

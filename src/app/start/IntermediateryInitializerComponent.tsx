import { useEffect, useState, type ComponentType } from 'react';
import { Opening } from '@/app/splash/Opening';
import { createOpeningState, getOpeningState } from '@/app/splash/openingState';
import { acrossSessions } from '@/base/helpers/promises';
import { launchScreen } from '@/platform/launchScreen';

const RETRY_DELAY_MS = 2000;

/**
 * Loads the app, and tries again if that fails: a browser may lose its network meanwhile. Until then its page offers to
 * reload.
 */
async function loadApplication(): Promise<ComponentType> {
  try {
    const { openApplication } = await import('./application');
    return await openApplication();
  } catch {
    launchScreen.hold();
    await acrossSessions.delay(RETRY_DELAY_MS);
    return loadApplication();
  }
}

// Called outside the component, so that a browser has the result for the first render.
const openingPromise = createOpeningState();

/** Shows the splash picture immediately, and the app as soon as it has loaded. */
export function IntermediateryInitializerComponent() {
  const [openingState, setOpeningState] = useState(getOpeningState);
  const [Application, setApplication] = useState<ComponentType>();
  useEffect(() => {
    void openingPromise.then(setOpeningState);
    void Promise.all([loadApplication(), openingPromise]).then(([LoadedApp]) =>
      setApplication(() => LoadedApp),
    );
  }, []);
  if (Application) return <Application />;
  return openingState ? <Opening openingState={openingState} /> : null;
}

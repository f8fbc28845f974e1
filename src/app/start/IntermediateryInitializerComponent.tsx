import { useEffect, useState, type ComponentType } from 'react';
import { open, openedWith } from '@/app/splash/opened';
import { Opening } from '@/app/splash/Opening';
import { acrossSessions } from '@/base/helpers/promises';
import { launchScreen } from '@/platform/launchScreen';

const NEXT_TRY_MS = 2000;

/**
 * A browser may lose its network while it loads the scripts: try until they are here. Its page offers to reload
 * meanwhile.
 */
async function loadApplication(): Promise<ComponentType> {
  try {
    const { openApplication } = await import('./application');
    return await openApplication();
  } catch {
    launchScreen.hold();
    await acrossSessions.delay(NEXT_TRY_MS);
    return loadApplication();
  }
}

// Called here, outside the component, so that a browser has the answer by the first drawing.
const opening = open();

/** Shows the first picture at once, and the application as soon as the steps before it have run. */
export function IntermediateryInitializerComponent() {
  const [opened, setOpened] = useState(openedWith);
  const [Application, setApplication] = useState<ComponentType>();
  useEffect(() => {
    void opening.then(setOpened);
    void Promise.all([loadApplication(), opening]).then(([loaded]) => setApplication(() => loaded));
  }, []);
  if (Application) return <Application />;
  return opened ? <Opening opened={opened} /> : null;
}

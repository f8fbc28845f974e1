import { useEffect, useState, type ComponentType } from 'react';
import { open, openedWith } from '@/app/splash/opened';
import { Opening } from '@/app/splash/Opening';
import { ofRun } from '@/base/helpers/promises';
import { launchScreen } from '@/platform/launchScreen';

const NEXT_TRY_MS = 2000;

/** A browser can lose its network meanwhile. Then its page offers to begin anew, and so does this by itself. */
async function loadApplication(): Promise<ComponentType> {
  try {
    const { openApplication } = await import('./application');
    return await openApplication();
  } catch {
    launchScreen.hold();
    await ofRun.pause(NEXT_TRY_MS);
    return loadApplication();
  }
}

// Begun before anything is drawn: a browser then has it for the first drawing.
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

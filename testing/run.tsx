import { render } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { App } from '@/app/start/App';
import { initializeApp } from '@/app/start/initializeApp';
import { UserManager } from '@/base/store/singletons/userManager';

/** Starts the whole application with what the last run has stored. Create the store first. */
export async function startRun() {
  const manager = UserManager.getInstance();
  manager.resetInstance();
  manager.setSplashProcessed(false);
  await initializeApp();
  return render(<App />);
}

export const inFront = () => navigationRef.getCurrentRoute()?.name;

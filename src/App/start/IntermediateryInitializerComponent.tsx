import { useEffect, useState } from 'react';
import { store } from '@/App/store/handle';
import { loadFonts } from '@/common/theme/fonts';
import { App } from './App';
import { initializeApp } from './initializeApp';

/** Shows nothing until the steps before the first picture have run. */
export function IntermediateryInitializerComponent() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    const start = async () => {
      await initializeApp();
      await loadFonts(store.getState().userReducer.storedLanguageCode ?? '').catch(() => {
        // The phone's own font is legible too.
      });
    };
    void start().finally(() => setIsReady(true));
  }, []);
  return isReady ? <App /> : null;
}

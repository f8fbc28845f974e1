import { useEffect, useState } from 'react';
import { App } from './App';
import { initializeApp } from './initializeApp';

/** Shows nothing until the steps before the first picture have run. */
export function IntermediateryInitializerComponent() {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => void initializeApp().finally(() => setIsReady(true)), []);
  return isReady ? <App /> : null;
}

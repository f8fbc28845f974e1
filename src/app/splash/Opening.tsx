import { useEffect, useState, type ComponentType } from 'react';
import { AppProviders } from '@/app/start/AppProviders';
import { acrossSessions } from '@/base/helpers/promises';
import { BuiltInPicture } from './BuiltInPicture';
import { setFirstQuestion, type OpeningState } from './openingState';

/**
 * Shown while the app is loading: the built-in picture and, in a new installation, the first question after it. If
 * there is neither, the platform's launch screen stays visible.
 */
export function Opening({ openingState }: { openingState: OpeningState }) {
  const { display, country, language } = openingState;
  const [Question, setQuestion] = useState<ComponentType>();

  useEffect(() => {
    if (display.url || (country && language)) return;
    Promise.all([
      import('@/features/home/screens/EarlyCountryChoice'),
      acrossSessions.delay(display.durationMs),
    ]).then(
      ([{ EarlyCountryChoice }]) => setQuestion(() => EarlyCountryChoice),
      () => {
        // The app itself asks the question later.
      },
    );
  }, []);
  useEffect(() => Question && setFirstQuestion(Question), [Question]);

  if (!Question && (display.isHidden || display.url)) return null;
  return (
    <AppProviders language={language} country={country}>
      {Question ? <Question /> : <BuiltInPicture />}
    </AppProviders>
  );
}

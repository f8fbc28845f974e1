import { useEffect, useState, type ComponentType } from 'react';
import { AppProviders } from '@/app/start/AppProviders';
import { acrossSessions } from '@/base/helpers/promises';
import { setAsking, type Opened } from './opened';
import { OwnPicture } from './OwnPicture';

/**
 * What one sees while the application is loading: the built-in picture and, in a new installation, the first question as
 * soon as the picture has had its time. Where there is neither, what the platform shows stays.
 */
export function Opening({ opened }: { opened: Opened }) {
  const { display, country, language } = opened;
  const [Question, setQuestion] = useState<ComponentType>();

  useEffect(() => {
    if (display.url || (country && language)) return;
    Promise.all([import('@/features/home/screens/FirstQuestion'), acrossSessions.delay(display.ms)]).then(
      ([{ FirstQuestion }]) => setQuestion(() => FirstQuestion),
      () => {
        // The application asks it.
      },
    );
  }, []);
  useEffect(() => Question && setAsking(Question), [Question]);

  if (!Question && (display.isHidden || display.url)) return null;
  return (
    <AppProviders language={language} country={country}>
      {Question ? <Question /> : <OwnPicture />}
    </AppProviders>
  );
}

import { useEffect, useState } from 'react';
import { Provider, useSelector } from 'react-redux';
import { AppContainer } from '@/app/container/AppContainer';
import { CrashBoundary } from '@/app/container/fallbacks/CrashBoundary';
import { Routes } from '@/app/container/root/Routes';
import { DropDownToast } from '@/app/container/toasts/DropDownToast';
import { takeFirst } from '@/app/splash/opened';
import { ToastContext } from '@/components/dialogs/toastContext';
import { createStack } from '@/base/navigation/createStack';
import { afterFirstRender } from '@/base/navigation/lazyComponent';
import { currentMarket } from '@/base/store/market';
import type { RootState } from '@/base/store/state';
import { declareRoutes } from '@/base/navigation/screenLocations';
import { store } from '@/base/store/handle';
import { crashReports } from '@/platform/crashReports';
import { screens } from './routes';
import { AppProviders } from './AppProviders';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';

const Stack = createStack(screens);
const toast = <DropDownToast />;
declareRoutes(screens.map(({ name }) => name));

const readyForOthers = () =>
  void afterFirstRender(async () => (await import('./forOthers')).readyForOthers()).catch(() => {
    // Pages outside find nothing in the store, and ours take our own parameters alone.
  });

function Screens() {
  const [first] = useState(takeFirst);
  useEffect(readyForOthers, []);
  // Otherwise the splash does that on its way.
  useEffect(() => {
    if (first) void resumeOpenPayments();
  }, []);
  return <Stack first={first} />;
}

function Content() {
  const language = useSelector((state: RootState) => state.userReducer.storedLanguageCode);
  const country = useSelector(currentMarket);
  return (
    <AppProviders language={language} country={country}>
      <CrashBoundary>
        <ToastContext value={toast}>
          <Routes>
            <Screens />
          </Routes>
          <AppContainer />
        </ToastContext>
      </CrashBoundary>
    </AppProviders>
  );
}

/** The application, once its stored state is there. */
export const App = crashReports.wrap(() => (
  <Provider store={store as never}>
    <Content />
  </Provider>
));

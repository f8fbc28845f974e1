/*
 * Builds the root of the React tree: the Redux store outside, then the providers for language and
 * country, the crash boundary, the toast and the navigation. Loading the module already creates
 * the stack and declares the route names, so both exist before the first render. Content selects
 * language and country from the store, so a change of either renders the providers again. Screens
 * decides once per mount where the stack begins.
 */
import { useEffect, useState } from 'react';
import { Provider, useSelector } from 'react-redux';
import { AppContainer } from '@/app/container/AppContainer';
import { CrashBoundary } from '@/app/container/fallbacks/CrashBoundary';
import { Routes } from '@/app/container/root/Routes';
import { DropDownToast } from '@/app/container/toasts/DropDownToast';
import { takeFirstScreen } from '@/app/splash/openingState';
import { createStack } from '@/base/navigation/createStack';
import { afterFirstRender } from '@/base/navigation/lazyComponent';
import { declareRoutes } from '@/base/navigation/screenLocations';
import { currentMarket } from '@/base/store/market';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { ToastContext } from '@/components/dialogs/toastContext';
import { resumeOpenPayments } from '@/features/payment/shared/resumeOpenPayments';
import { crashReports } from '@/platform/crashReports';
import { AppProviders } from './AppProviders';
import { screens } from './routes';

const Stack = createStack(screens);
/**
 * Created once outside the components, so that the context value stays the same object and a new
 * render of Content doesn't update its consumers.
 */
const toast = <DropDownToast />;
declareRoutes(screens.map(({ name }) => name));

const loadOutsidePages = () =>
  void afterFirstRender(async () => (await import('./outsidePages')).prepareForOutsidePages()).catch(() => {
    // Without this module, outside pages find no empty slots, and screens accept only our own parameters.
  });

function Screens() {
  // The function is passed uncalled: React calls it for the first render and keeps the result, so
  // later renders don't take the screen again.
  const [firstScreen] = useState(takeFirstScreen);
  useEffect(loadOutsidePages, []);
  // If the app starts with the splash screen, that screen resumes the payments.
  useEffect(() => {
    if (firstScreen) void resumeOpenPayments();
  }, []);
  return <Stack first={firstScreen} />;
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

/** The whole app. Render it after the stored state was read. */
export const App = crashReports.wrap(() => (
  <Provider store={store as never}>
    <Content />
  </Provider>
));

/*
 * Wraps the root navigation in the Redux provider, the surroundings for language and country, and
 * a crash boundary that the routes share with the container beside them. A change of either stored
 * code passes from the store through Content into the surroundings.
 */
import { Provider, useSelector } from 'react-redux';
import { AppContainer } from '@/App/container/AppContainer';
import { CrashBoundary } from '@/App/container/fallbacks/CrashBoundary';
import { Routes } from '@/App/container/root/Routes';
import { createStack } from '@/App/navigation/createStack';
import type { RootState } from '@/App/store/state';
import { store } from '@/App/store/handle';
import { crashReports } from '@/platform/crashReports';
import { screens } from './routes';
import { Surroundings } from './Surroundings';

/**
 * Made once, outside the components: a stack created while rendering would be a new component type
 * each time, and React would mount its screens afresh.
 */
const Screens = createStack(screens);

function Content() {
  const language = useSelector((state: RootState) => state.userReducer.storedLanguageCode);
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  return (
    <Surroundings language={language} country={country}>
      <CrashBoundary>
        <Routes>
          <Screens />
        </Routes>
        <AppContainer />
      </CrashBoundary>
    </Surroundings>
  );
}

/** The application, once its stored state is there. */
export const App = crashReports.wrap(() => (
  <Provider store={store as never}>
    <Content />
  </Provider>
));

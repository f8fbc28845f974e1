import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppProviders } from '@/app/start/AppProviders';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';

/** Renders these screens as the app does, with the first one open. Create the store first. */
export async function renderScreens(screens: readonly ScreenEntry[]) {
  const Root = createStack(screens);
  await render(
    <Provider store={store as never}>
      <AppProviders>
        <NavigationContainer ref={navigationRef as never}>
          <Root />
        </NavigationContainer>
      </AppProviders>
    </Provider>,
  );
  // Answers change the store at any time, outside of `act`, which React would complain about.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
}

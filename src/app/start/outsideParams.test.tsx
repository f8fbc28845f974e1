/*
 * Navigates to routes with the params that outside pages pass, and checks that the texts of each
 * case appear. The param adapters are registered once, and each case then starts the application,
 * renders the screens, signs in and builds its params from the gateway.
 */
import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../testing/application';
import { tabsWithHomeScreens } from '../../../testing/booking';
import { allRouteCases } from '../../../testing/outsideRoutes/all';
import { renderScreens } from '../../../testing/renderScreens';
import { acceptOutsideParams } from './outsideParams';
import { screens } from './routes';
import { tabs } from './tabs';

jest.mock('@/platform/documentViews', () => ({
  // The native viewers render nothing here, so an expected text has to come from the screen around
  // them.
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** All screens of the app. Those of the tabs are around an empty home page, which sends no requests. */
const tabScreens = new Map(tabs.flatMap(tab => tab.screens).map(entry => [entry.name, entry]));
tabScreens.delete('home');
const renderedScreens = [
  tabsWithHomeScreens([...tabScreens.values()]),
  ...screens.filter(({ name }) => !['Splash', 'TabBar'].includes(name)),
];

beforeAll(acceptOutsideParams);
// A Jest hook may return a promise or nothing. `clearAllMocks` returns the `jest` object, which
// `void` drops.
beforeEach(() => void jest.clearAllMocks());

describe.each(Object.entries(allRouteCases))('%s', (_, cases) => {
  test.each(
    cases.map(
      routeCase =>
        [
          routeCase.description ? `${routeCase.route}: ${routeCase.description}` : routeCase.route,
          routeCase,
        ] as const,
    ),
  )('%s', async (_name, { route, patientPhone = '501000000', getParams, expectedTexts, continueTest }) => {
    const { gateway } = await startApplication();
    await renderScreens(renderedScreens);
    await signIn(patientPhone);
    const params = await getParams(gateway);
    await act(() => navigationRef.navigate(route as 'TabBar', params));
    // A case may give one text or a list of them; `flat` turns both into a list.
    for (const text of [expectedTexts].flat())
      expect(await screen.findAllByText(text, {}, { timeout: 20_000 })).not.toEqual([]);
    await continueTest?.(gateway);
  });
});

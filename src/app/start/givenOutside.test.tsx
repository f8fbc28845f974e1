/*
 * Opens the routes in the shared case list with the parameters that outside pages pass, and waits
 * for the texts that prove the page understood them. The adapters are registered once, before any
 * navigation, and without them a screen would get the parameters unconverted. Each case starts its
 * own application and signs in before it asks the gateway for parameters.
 */
import { act, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../testing/application';
import { tabsWithHomeScreens } from '../../../testing/booking';
import { allRouteCases } from '../../../testing/givenOutside/all';
import { renderScreens } from '../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { declareGiven } from './givenOutside';
import { screens } from './routes';
import { tabs } from './tabs';

jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));
jest.mock('@/platform/payments/PageView', () => require('../../../testing/paymentPage'));
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/** All pages of the application, those of the tabs over a home that asks for nothing. */
const inTabs = new Map(tabs.flatMap(tab => tab.screens).map(entry => [entry.name, entry]));
// The real home page is removed by its name, which is also its key in the map.
inTabs.delete('home');
const drawn = [
  tabsWithHomeScreens([...inTabs.values()]),
  ...screens.filter(({ name }) => !['Splash', 'TabBar'].includes(name)),
];

beforeAll(declareGiven);
// The result is discarded because a Jest hook may return only a promise or nothing.
beforeEach(() => void jest.clearAllMocks());

describe.each(Object.entries(allRouteCases))('%s', (_, cases) => {
  test.each(cases.map(one => [one.description ? `${one.route}: ${one.description}` : one.route, one] as const))(
    '%s',
    async (_name, { route, patientPhone = '501000000', getParams, expectedTexts, continueTest }) => {
      const { gateway } = await startApplication();
      await renderScreens(drawn);
      await signIn(patientPhone);
      const params = await getParams(gateway);
      await act(() => navigationRef.navigate(route as 'TabBar', params));
      // A case may give one text or a list, and flat makes a list of both.
      for (const text of [expectedTexts].flat())
        expect(await screen.findAllByText(text, {}, { timeout: 20_000 })).not.toEqual([]);
      await continueTest?.(gateway);
    },
  );
});

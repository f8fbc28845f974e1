import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { packageDetailsSelector, sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { homeScreens } from '@/features/home/routes';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { parkUnfinishedJourneys } from '@/server/session/parkedJourneys';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { packageJourney } from './packageJourney';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const OtherScreen = () => null;
const getCurrentRoute = () => navigationRef.getCurrentRoute();
const cachePackage = (packageId: string) =>
  store.dispatch(sessionCreators.setCachedPackageDetails({ cachingFlow: true, packageId }));
const packageRoute = (packageId: string) => ({ name: 'PackageDetails', params: { packageId } });

async function goHome() {
  navigationRef.goBack();
  await advanceClock(1000);
}

beforeEach(async () => {
  await startApplication();
  await ensureGuestToken();
  await renderScreens([
    { name: 'TabBar', component: createStack(homeScreens) },
    { name: 'LoginSSO', component: OtherScreen },
    { name: 'PackageDetails' as 'TabBar', component: OtherScreen },
    { name: 'VelmoHealthProfile', component: OtherScreen },
  ]);
  await advanceClock(500);
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
});

test('a guest who returns home without signing in is led back to the package once', async () => {
  cachePackage('HP1');
  await goHome();
  expect(getCurrentRoute()).toMatchObject(packageRoute('HP1'));
  // The next start doesn't open the package either.
  expect(packageDetailsSelector()(store.getState())).toEqual({});
  await goHome();
  expect(getCurrentRoute()?.name).toBe('home');
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
  cachePackage('HP2');
  await goHome();
  expect(getCurrentRoute()).toMatchObject(packageRoute('HP2'));
});

test('after a restart during the sign-in, the package opens once, and not again at the next sign-in', async () => {
  addJourney(packageJourney);
  cachePackage('HP1');
  parkUnfinishedJourneys();
  await goHome();
  expect(getCurrentRoute()).toMatchObject(packageRoute('HP1'));
  await goHome();
  navigationRef.navigate('LoginSSO');
  await signIn('501000000');
  await advanceClock(1000);
  expect(getCurrentRoute()?.name).not.toBe('PackageDetails');
});

test('a user who has signed in continues with the package as soon as the profile is complete', async () => {
  addJourney(packageJourney);
  cachePackage('HP3');
  await signIn('501000000');
  await advanceClock(1000);
  expect(getCurrentRoute()).toMatchObject(packageRoute('HP3'));

  await goHome();
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
  cachePackage('HP4');
  store.dispatch(sessionCreators.setPatientProfileDialog(true));
  await goHome();
  expect(getCurrentRoute()?.name).toBe('VelmoHealthProfile');
  store.dispatch(sessionCreators.setPatientProfileDialog(false));
  await goHome();
  expect(getCurrentRoute()).toMatchObject(packageRoute('HP4'));
});

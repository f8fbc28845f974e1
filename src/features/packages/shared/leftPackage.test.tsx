import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { renderScreens } from '../../../../testing/renderScreens';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { packageDetailsSelector, sessionCreators } from '@/base/store/slices/session';
import { homeScreens } from '@/features/home/routes';
import { addJourney } from '@/server/session/journeys';
import { ensureGuestToken } from '@/server/session/guestToken';
import { parkUnfinishedJourneys } from '@/server/session/parkedJourneys';
import { packageJourney } from './leftPackage';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const Opened = () => null;
const here = () => navigationRef.getCurrentRoute();
const choose = (packageId: string) =>
  store.dispatch(sessionCreators.setCachedPackageDetails({ cachingFlow: true, packageId }));
const atPackage = (packageId: string) => ({ name: 'PackageDetails', params: { packageId } });

async function goHome() {
  navigationRef.goBack();
  await advanceClock(1000);
}

beforeEach(async () => {
  await startApplication();
  await ensureGuestToken();
  await renderScreens([
    { name: 'TabBar', component: createStack(homeScreens) },
    { name: 'LoginSSO', component: Opened },
    { name: 'PackageDetails' as 'TabBar', component: Opened },
    { name: 'VelmoHealthProfile', component: Opened },
  ]);
  await advanceClock(500);
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
});

test('a guest who comes home without signing in is led back to the package once', async () => {
  choose('HP1');
  await goHome();
  expect(here()).toMatchObject(atPackage('HP1'));
  // The next start has nothing of it either.
  expect(packageDetailsSelector()(store.getState())).toEqual({});
  await goHome();
  expect(here()?.name).toBe('home');
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
  choose('HP2');
  await goHome();
  expect(here()).toMatchObject(atPackage('HP2'));
});

test('after a restart in the middle of the sign-in it leads back once, and not again at the next sign-in', async () => {
  addJourney(packageJourney);
  choose('HP1');
  parkUnfinishedJourneys();
  await goHome();
  expect(here()).toMatchObject(atPackage('HP1'));
  await goHome();
  navigationRef.navigate('LoginSSO');
  await signIn('501000000');
  await advanceClock(1000);
  expect(here()?.name).not.toBe('PackageDetails');
});

test('whoever has signed in goes on with the package, once the profile is complete', async () => {
  addJourney(packageJourney);
  choose('HP3');
  await signIn('501000000');
  await advanceClock(1000);
  expect(here()).toMatchObject(atPackage('HP3'));

  await goHome();
  navigationRef.navigate('LoginSSO');
  await advanceClock(500);
  choose('HP4');
  store.dispatch(sessionCreators.setPatientProfileDialog(true));
  await goHome();
  expect(here()?.name).toBe('VelmoHealthProfile');
  store.dispatch(sessionCreators.setPatientProfileDialog(false));
  await goHome();
  expect(here()).toMatchObject(atPackage('HP4'));
});

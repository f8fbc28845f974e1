/*
 * Drives the records page and the report screen through a running application with a simulated
 * server, the gateway. A test starts the application, renders the screens it needs, signs in
 * unless it plays a guest, and then navigates and looks at the result. The order matters:
 * navigationRef works once the screens are rendered, and a change to gateway.state shows in the
 * app after the next request that reads it. So tests edit the state before the step that should
 * notice the edit, and wait for a visible text before they check that something is absent.
 */
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { temporaryFiles } from '@/platform/temporaryFiles';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { press } from '../../../../../testing/userActions';
import { healthScreens } from '../../profile/routes';
import { recordsPage, reportScreens } from '../routes';

// The mock offers nothing but the path of the cache folder. Code under test that touches another
// part of this library fails here until the mock is extended.
jest.mock('react-native-blob-util', () => ({ fs: { dirs: { CacheDir: '/cache' } } }));

/**
 * Renders nothing. It serves for routes of which a test needs just the existence, so that
 * navigation can reach them.
 */
const Home = () => null;
/**
 * Stays first in each list of screens. The test that presses "Not now" expects to land on this
 * route.
 */
const home = { name: 'TabBar' as const, component: Home };
/**
 * Opens a report by its link key without a sign-in, which leads ReportsView to LinkedReport and
 * not to RecordReport. DocumentView is registered so that a test can leave the report and come
 * back. The application is returned for tests that change the gateway afterwards.
 */
const openLink = async (key: string) => {
  const application = await startApplication();
  await renderScreens([home, ...reportScreens, { name: 'DocumentView', component: Home }]);
  navigationRef.navigate('ReportsView', { data: 'Lab Results', key });
  return application;
};

test('a report is marked as new until the patient opens it, and its document can be enlarged', async () => {
  await startApplication();
  const otherScreens = ['DocumentView', 'DoctorBookAppointment'].map(name => ({ name, component: Home }));
  await renderScreens([home, recordsPage, ...reportScreens, ...otherScreens] as never);
  await signIn('501000000');
  navigationRef.navigate('MyRecords', { chip: 'Lab Results' });
  const card = await screen.findByRole('button', { name: /Lab report.*New/ });
  expect(card).toBeOnTheScreen();
  await press(/Lab report.*New/);
  await screen.findByText('Lab reports');
  expect(screen.getByText('Patient')).toBeOnTheScreen();
  await press('Open the whole document');
  expect(navigationRef.getCurrentRoute()!.name).toBe('DocumentView');
  navigationRef.goBack();
  await press('Book a consultation');
  // If the doctor has left, others of the same speciality are offered.
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({
    previousDoctor: { name: expect.stringMatching(/^Dr\. /), speciality: expect.stringMatching(/./) },
  });
  navigationRef.goBack();
  await press('Back');
  // Waits until the list is on the screen again. Without this, the next check could pass just
  // because the list isn't there yet.
  await screen.findByText('Update');
  expect(screen.queryByRole('button', { name: /Lab report.*New/ })).toBeNull();
});

test('a patient learns why the records can’t be updated, and can try again', async () => {
  const { gateway } = await startApplication();
  await renderScreens([home, recordsPage]);
  await signIn('501000000');
  navigationRef.navigate('MyRecords', {});
  await advanceClock(1000);
  // With times: 1 a single sync request fails, so the second press of "Update" gets through. The
  // failure is added after the page has opened, right before the press that should meet it.
  gateway.simulatedFailures.push({ path: '/sync', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Update');
  // Read from the store, so the check doesn't depend on a dialog being rendered among these
  // screens. It's a function because waitFor needs the current value at each try.
  const getMessage = () => store.getState().app.CommonUIReducer.dialogData.message;
  await waitFor(() => expect(getMessage()).toBe('Update: Out of order'));
  await press('Update');
  expect(await screen.findByText('Up to date', {}, { timeout: 8000 })).toBeOnTheScreen();
});

test('a report that was completed in the meantime shows its new pages when the user returns, and keeps them offline', async () => {
  const { gateway, setOnline } = await startApplication();
  // Keeps the test from loading a real document and counts the loads. The count tells whether a
  // changed report fetches its document again, and an unchanged one doesn't.
  const load = jest.spyOn(temporaryFiles, 'fetch').mockResolvedValue('file:///report.pdf');
  await renderScreens([home, ...reportScreens, { name: 'DocumentView', component: Home }]);
  await signIn('501000007');
  // This is the gateway's own object, not a copy, so a later change of its start date acts like an
  // update on the server.
  const report = gateway.state.visitRecords.find(({ id }) => id === 'L400001')!;
  report.start = '2026-03-02T08:00:00+04:00';
  await act(async () =>
    navigationRef.navigate('ReportsView', { data: 'Lab Results', encounterId: report.id }),
  );
  await screen.findByText('2 March 2026');
  await waitFor(() => expect(load).toHaveBeenCalledTimes(1));

  // The report screen stays mounted below DocumentView, so coming back tests the refresh on return
  // and not a first load.
  const leaveAndReturn = async () => {
    await press('Open the whole document');
    await act(async () => navigationRef.goBack());
  };
  // Changed while the old version is on the screen. After the return, the date must turn from 2 to
  // 3 March and the number of loads from 1 to 2.
  report.start = '2026-03-03T08:00:00+04:00';
  await leaveAndReturn();
  await screen.findByText('3 March 2026');
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  setOnline(false);
  await leaveAndReturn();
  // Gives a failing request time to finish, since an error that wiped the report would show up
  // only then. The date must remain, and the count must still be 2.
  await advanceClock(2000);
  expect(screen.getByText('3 March 2026')).toBeOnTheScreen();
  expect(load).toHaveBeenCalledTimes(2);
});

test('a lab report of the care programme has its name in Arabic, too, and isn’t called a consultation', async () => {
  await startApplication();
  await renderScreens([home, ...reportScreens]);
  await signIn('501000010');
  await act(() => setTestLanguage('ar'));
  const visit = { data: 'Lab Results', encounterId: 'E410001', isCDPRecord: true };
  await act(async () => navigationRef.navigate('ReportsView', visit));
  expect(await screen.findByText('التقارير المخبرية')).toBeOnTheScreen();
  expect(screen.getByText('تقرير مخبري')).toBeOnTheScreen();
  expect(screen.queryByText(/Lab Results|Consultation/)).toBeNull();
  // The language outlives this test, and the following ones look for English texts.
  await act(() => setTestLanguage('en'));
});

test('a user without a health profile can begin one from a lab report', async () => {
  await startApplication();
  await fetchFlagsFor('device', 'AE');
  await renderScreens([home, recordsPage, ...reportScreens, ...healthScreens]);
  await signIn('501000007');
  UserManager.getInstance().setSplashProcessed(true);
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  await act(async () => navigationRef.navigate('MyRecords', { chip: 'Lab Results' }));
  const [report] = await screen.findAllByRole('button', { name: /Lab report.*Dr\./ });
  await userEvent.press(report!);
  await press(/^Begin your health profile/);
  const isBegun = () => expect(navigationRef.getCurrentRoute()!.name).toBe('HealthProfileLandingPage');
  await waitFor(isBegun, { timeout: 8000 });
});

test('the page shows the records of the patient whom another screen has named, each time it is opened', async () => {
  await startApplication();
  await renderScreens([home, recordsPage]);
  await signIn('501000000');
  // A function, so that each round searches the current screen again.
  const son = () => screen.findByRole('radio', { name: /^Saif/, checked: true });
  // In the second round the page is already open, with the same patientId in its params, but
  // Mariam has been chosen by hand. Navigating must select the son again although the params have
  // equal values.
  for (const _ of [1, 2]) {
    await act(async () => navigationRef.navigate('MyRecords', { patientId: '9715010000001' }));
    expect(await son()).toBeOnTheScreen();
    await press(/^Mariam/, 'radio');
  }
});

test('the list of all records contains the prescription and the lab report of a visit, even if both have the same id', async () => {
  await startApplication();
  await renderScreens([home, recordsPage, ...reportScreens]);
  await signIn('501000000');
  // Gives all records the same id before the page asks for them. A list that tells its entries
  // apart by id alone would mix up or lose one of the two.
  const restoreResponses = changeResponses<{ records: object[] }>('/records/', ({ records }) => ({
    records: records.map(record => ({ ...record, id: 'E1' })),
  }));
  navigationRef.navigate('MyRecords', {});
  expect(await screen.findByRole('button', { name: /^Prescription/ })).toBeOnTheScreen();
  await press(/^Lab report/);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ReportsView',
    params: { encounterId: 'E1' },
  });
  restoreResponses();
});

test('records can be listed by months', async () => {
  const { gateway } = await startApplication();
  // Has to be set before fetchFlagsFor, which brings the flag into the app.
  gateway.state.flags.dc_records_by_months = { enabled: true };
  await fetchFlagsFor('device', 'AE');
  await renderScreens([home, recordsPage, ...reportScreens]);
  await signIn('501000000');
  navigationRef.navigate('MyRecords', { chip: 'Lab Results' });
  await press(/^Saif/, 'radio');
  expect(await screen.findByText('No records in this time')).toBeOnTheScreen();
  await press(/^Mariam/, 'radio');
  await press('All time', 'tab');
  await press(/Lab report.*Dr\./);
  expect(await screen.findByText('Lab reports')).toBeOnTheScreen();
});

test('a father and a son with the same name can be told apart on a record and in the list', async () => {
  const { gateway } = await startApplication();
  const { flags, patients, visitRecords } = gateway.state;
  flags.dc_records_by_months = { enabled: true };
  await fetchFlagsFor('device', 'AE');
  const [parent, son] = ['9715010000000', '9715010000001'];
  // Now the names are equal, and one record of the parent moves to the son, so the relation is all
  // that can tell them apart. Both edits precede the sign-in, so the app never sees the former
  // state.
  patients[son]!.name = patients[parent]!.name;
  visitRecords.find(({ patientId }) => patientId === parent)!.patientId = son;
  await renderScreens([home, recordsPage, ...reportScreens, ...healthScreens]);
  await signIn('501000000');
  const nameOfSon = /^Mariam .* \(Son\)$/;
  await act(async () => navigationRef.navigate('MyRecords', { chip: 'Lab Results', patientId: son }));
  await press('All time', 'tab');
  await press(/Lab report.*\(Son\).*Dr\./);
  await screen.findByText('Lab reports');
  expect(screen.getByText(nameOfSon)).toBeOnTheScreen();

  // The second half checks another screen: with the son as the active patient, his name must carry
  // the relation there, too.
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  await act(async () => switchPatient(userProfileList.find(({ resource }) => resource.id === son)!.resource));
  await act(async () => navigationRef.navigate('AllergiesDetails'));
  expect(await screen.findByText(nameOfSon)).toBeOnTheScreen();
});

test('a guest can read a report from a link', async () => {
  await openLink('open');
  await screen.findByText('Lab reports');
  expect(screen.getByRole('button', { name: 'Download' })).toBeOnTheScreen();
});

test('a linked report that belongs to an account is hidden until the user signs in', async () => {
  await openLink('existing');
  await screen.findByText('Log in to see this report');
  // Meaningful because the request to log in is already visible, so the screen has decided what to
  // show.
  expect(screen.queryByText('Lab reports')).toBeNull();
  await press('Not now');
  expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar');
});

test('a guest can try three times to read a linked report', async () => {
  await openLink('fail');
  // Each press waits for the button to be there, so the loop also proves that it comes back after
  // the first and the second try. After the third it must be gone.
  for (let tries = 0; tries < 3; tries += 1) await press('Update now');
  await screen.findByText('No reports yet');
  expect(screen.queryByRole('button', { name: 'Update now' })).toBeNull();
});

test('a guest who returns to a link finds the report that wasn’t ready before', async () => {
  const { gateway } = await openLink('empty');
  for (let tries = 0; tries < 3; tries += 1) await press('Update now');
  await screen.findByText('No reports yet');
  // The tries are used up and the button is gone, so leaving the screen and returning is what has
  // to cause the new read.
  gateway.state.visitRecords.find(({ link }) => link === 'empty')!.ready = 1;
  await act(async () => navigationRef.navigate('DocumentView', {} as never));
  await act(async () => navigationRef.goBack());
  expect(await screen.findByText('Lab reports')).toBeOnTheScreen();
});

import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Patient } from 'fhir/r4';
import { fetchFlagsFor } from '@/base/helpers/flags';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import { setNextBookingPatient } from '@/server/session/family';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import { packageList, packageScreens, partnerScreens } from '../../routes';

const OtherScreen = () => null;
const findText = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await fetchFlagsFor('phone-1', 'AE');
  const formScreen = { name: 'AddEditFamilyMember', component: OtherScreen } as ScreenEntry;
  await renderScreens([tabsWithHomeScreens([packageList]), formScreen, ...packageScreens, ...partnerScreens]);
  await signIn('501000000');
  await act(() => navigationRef.navigate('MyPackages'));
});

test('the packages of one family member never appear under the name of another', async () => {
  await findText('Heart check');
  application.gateway.simulatedFailures.push({
    path: '/booked',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Change');
  await press(/Saif/, 'radio');
  await findText('We couldn’t load this');
  expect(screen.queryByText('Heart check')).toBeNull();
  await press('Try again');
  await findText('Child growth check');
});

test('the page begins with the user’s own packages, even if the last booking was for a relative', async () => {
  await act(() => navigationRef.goBack());
  const [, relative] = store.getState().userReducer.loggedInUser.userProfileList;
  setNextBookingPatient(relative!.resource as Patient);
  await act(() => navigationRef.navigate('MyPackages'));
  expect(await findText('Heart check')).toBeOnTheScreen();
});

test('the user can buy a package for a relative who has none, or switch to other family members', async () => {
  application.gateway.state.packageBookings = {};
  await press('Change');
  await press(/Saif/, 'radio');
  await findText(/^Only this person’s packages are here\. Press “Change”/);
  await press('See all packages');
  await press(/Heart check/);
  await press('Buy now');
  expect(await findText(/^Saif/)).toBeOnTheScreen();
});

test('a user without family members isn’t told about packages of the family', async () => {
  await logoutProcess();
  await signIn('501000010');
  await act(() => navigationRef.navigate('MyPackages'));
  expect(await findText(/^The packages you buy will appear here/)).toBeOnTheScreen();
});

test('the state of a package is loaded when its card gets near, and again when the user comes back', async () => {
  const { packageBookings } = application.gateway.state;
  const heartCheck = packageBookings.PB800001!;
  for (let number = 1; number <= 50; number += 1)
    packageBookings[`PB9${number}`] = {
      ...heartCheck,
      id: `PB9${number}`,
      packageId: 'HP8',
      bookedAt: number,
    };
  await act(() => navigationRef.goBack());
  application.sent.length = 0;
  await act(() => navigationRef.navigate('MyPackages'));
  await screen.findAllByText('Pay When You Come', {}, { timeout: 5000 });
  const requests = application.sent.filter(request => /booked\/PB/.test(request));
  expect(requests.length).toBeLessThan(20);

  await press(/Heart check/);
  heartCheck.isCancelled = true;
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.getAllByText('Cancelled')).toHaveLength(2));
});

test('a user cancels a package for a reason, and can buy it again', async () => {
  await press(/Heart check/);
  await press('Cancel package');
  const reason = await screen.findByRole('radio', { name: 'I have changed my mind' }, { timeout: 5000 });
  const confirm = () => screen.getAllByRole('button', { name: 'Cancel package' })[0]!;
  expect(confirm()).toBeDisabled();
  await userEvent.press(reason);
  // The answer gets lost, but the screen still shows that the package is cancelled.
  loseResponses('POST', 'cancel');
  await userEvent.press(confirm());
  await waitFor(() => expect(application.gateway.state.packageBookings.PB800001!.isCancelled).toBe(true));
  await press('Buy again');
  await waitFor(() =>
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'PackageDetails',
      params: { packageId: 'HP1', facilityID: 'DHA-103' },
    }),
  );
});

test('a package that was bought on another phone shows the price that was paid there', async () => {
  await act(() => navigationRef.navigate('MyPackageDetails', { bookingId: 'PB800004', userId: '' }));
  expect(await findText(/AED\s342/)).toBeOnTheScreen();
});

test('a confirmed package shows neither how it was paid nor how much is refunded', async () => {
  await act(() => navigationRef.navigate('MyPackageDetails', { bookingId: 'PB800002', userId: '' }));
  await findText('Confirmed');
  await press('Cancel package');
  await findText(/^If you’ve paid already, you get the money back/);
  expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
});

test.each([
  ['our own', '/packages/booked/PB', 'MyPackageDetails', { bookingId: 'PB800001', userId: '' }],
  ['a partner’s', '/appointments/', 'PackageAppointmentDetails', { id: '7001' }],
] as const)(
  'the user can’t pay for %s package with an unknown status, since it may be paid already',
  async (_, path, page, params) => {
    changeResponses(path, ({ packageDetail, data }: Record<string, object | undefined>) => ({
      packageDetail: packageDetail && { ...packageDetail, bookingStatus: 'Rescheduled' },
      data: data && { ...data, status: 'Rescheduled', payment_mode: 'CARD' },
    }));
    await act(() => navigationRef.navigate(page as 'MyPackageDetails', params as never));
    await findText('Rescheduled');
    expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  },
);

test('a user who has booked a package can read how to prepare, until the package is cancelled', async () => {
  await press(/Heart check/);
  await findText(/Don’t eat/);
  application.gateway.state.packageBookings.PB800001!.isCancelled = true;
  await act(() => navigationRef.goBack());
  await press(/Heart check/);
  await waitFor(() => expect(screen.queryByText(/Don’t eat/)).toBeNull());
});

test('a user sees an error if the preparations can’t be loaded, and can try again', async () => {
  application.gateway.simulatedFailures.push({
    path: 'packages/details',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press(/Heart check/);
  await findText('We couldn’t load how to prepare for this. Please try again before the day comes.');
  await press('Try again');
  expect(await findText(/Don’t eat/)).toBeOnTheScreen();
});

/** Adds an older booking that this phone hasn't shown yet, and opens the list again. */
async function showOlderBooking(id: string) {
  const { packageBookings } = application.gateway.state;
  const bookedAt = Date.parse('2025-01-14T09:00:00Z');
  packageBookings[id] = { ...packageBookings.PB800001!, id, bookedAt };
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('MyPackages'));
}

test('last year’s check-up shows when it was booked, in the list and on its screen', async () => {
  await showOlderBooking('PB7');
  await press(/Heart check.*Booked on 14 January 2025/);
  await findText('Booking number');
  expect(await findText('Booked on 14 January 2025')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Call us' })).toBeOnTheScreen();
});

test('a card shows an error if the state of its package can’t be loaded', async () => {
  application.gateway.simulatedFailures.push({
    path: 'booked/PB9',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await showOlderBooking('PB9');
  await findText('We couldn’t load whether this is confirmed or paid.');
  await press('Try again');
  const cardLabel = /^Pay When You Come.*Booked on 14 January 2025/;
  expect(await screen.findByRole('button', { name: cardLabel })).toBeOnTheScreen();
});

test('an address that is chosen for another package doesn’t appear on a package at a clinic', async () => {
  await press(/Child growth check|Heart check/);
  await findText('Booking number');
  await act(() => deviceEvents.emit('ResetPackageCheckout', { id: '1', formattedAddress: 'Marina Walk' }));
  expect(screen.queryByText(/Marina Walk/)).toBeNull();
});

test('packages of our clinics are under “At the clinic”, care at home is under “At home”', async () => {
  await findText('Heart check');
  expect(screen.getByText('We take the samples at your home')).toBeOnTheScreen();
  await press('At home', 'tab');
  expect(await findText(/Marina|Villa|Reem/)).toBeOnTheScreen();
  expect(screen.queryByText('We take the samples at your home')).toBeNull();
  // Care at home is listed for the whole account, whichever patient is selected.
  await press('Change');
  await press(/Saif/, 'radio');
  await findText('Care at home for your family');
  expect(screen.getByText(/^Mariam/)).toBeOnTheScreen();
});

test('a user without care at home reads where to find packages that our clinics do at home', async () => {
  application.gateway.state.careBookings = {};
  await press('At home', 'tab');
  expect(
    await findText(/^The packages you buy.*Those of our clinics are under “At the clinic”/),
  ).toBeVisible();
});

test('the user sees an error if the family can’t be loaded', async () => {
  application.gateway.simulatedFailures.push({
    path: 'patient-service/Patient',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('MyPackages'));
  await waitFor(() => expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('Out of order'));
});

test('packages of care at home show details from the catalogue, also if its ids are numbers', async () => {
  changeResponses('Appointment\\?', body => JSON.parse(JSON.stringify(body).replaceAll('"HC12"', '"12"')));
  // A service of the package needs a prescription, but not the package itself.
  const services = [{ isRxNeeded: true }];
  const offer = { hisid: 12, photos: [{ url: 'https://pictures/12' }], dataType: 'packages', services };
  changeResponses('/v1/services\\?', () => ({ response: [offer] }));
  await press('At home', 'tab');
  expect(await findText('Prescription needed')).toBeOnTheScreen();
});

test('a user completes the profile of a family member, and then sees the packages of that member', async () => {
  const saif = application.gateway.state.patients['9715010000001']!;
  const completeExtension = saif.extension;
  saif.extension = [{ url: 'status', valueString: 'Incomplete' }, ...completeExtension!];
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('MyPackages'));
  await press('Change');
  await press(/Saif/, 'radio');
  await press('Complete profile');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'AddEditFamilyMember',
    params: { userProfile: { resource: { id: saif.id } } },
  });
  saif.extension = completeExtension;
  await act(() => navigationRef.goBack());
  await findText('Child growth check');
});

import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../../testing/booking';
import { loseResponses } from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { deviceEvents } from '@/platform/events';
import { logoutProcess } from '@/server/session/logout';
import { packageList, packageScreens, partnerScreens } from '../../routes';

const Elsewhere = () => null;
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await fetchFlagsFor('phone-1', 'AE');
  const form = { name: 'AddEditFamilyMember', component: Elsewhere } as ScreenEntry;
  await renderScreens([tabsWithHomeScreens([packageList]), form, ...packageScreens, ...partnerScreens]);
  await signIn('501000000');
  await act(() => navigationRef.navigate('MyPackages'));
});

test('the packages of another member never open under the former one’s name', async () => {
  await says('Heart check');
  application.gateway.simulatedFailures.push({
    path: '/booked',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Change');
  await press(/Saif/, 'radio');
  await says('We couldn’t load this');
  expect(screen.queryByText('Heart check')).toBeNull();
  await press('Try again');
  await says('Child growth check');
});

test('where a relative has none, the family’s are a press away, and all packages are for that relative', async () => {
  application.gateway.state.packageBookings = {};
  await press('Change');
  await press(/Saif/, 'radio');
  await says(/^Only this person’s packages are here\. Press “Change”/);
  await press('See all packages');
  await press(/Heart check/);
  await press('Buy now');
  expect(await says(/^Saif/)).toBeOnTheScreen();
});

test('nobody who is alone in their account is sent to a family', async () => {
  await logoutProcess();
  await signIn('501000010');
  await act(() => navigationRef.navigate('MyPackages'));
  expect(await says(/^The packages you buy will appear here/)).toBeOnTheScreen();
});

test('how a package stands is read when its card comes near, and again when somebody comes back', async () => {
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
  const read = application.sent.filter(request => /booked\/PB/.test(request));
  expect(read.length).toBeLessThan(20);

  await press(/Heart check/);
  heartCheck.isCancelled = true;
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.getAllByText('Cancelled')).toHaveLength(2));
});

test('a package is cancelled for a reason, and can be bought again', async () => {
  await press(/Heart check/);
  await press('Cancel package');
  const reason = await screen.findByRole('radio', { name: 'I have changed my mind' }, { timeout: 5000 });
  const confirm = () => screen.getAllByRole('button', { name: 'Cancel package' })[0]!;
  expect(confirm()).toBeDisabled();
  await userEvent.press(reason);
  // The answer gets lost, and the page says all the same that it is cancelled.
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

test('a package that was bought on another phone has the price that was paid there', async () => {
  await act(() => navigationRef.navigate('MyPackageDetails', { bookingId: 'PB800004', userId: '' }));
  expect(await says(/AED\s342/)).toBeOnTheScreen();
});

test('a confirmed package says neither how it was paid nor how much is refunded', async () => {
  await act(() => navigationRef.navigate('MyPackageDetails', { bookingId: 'PB800002', userId: '' }));
  await says('Confirmed');
  await press('Cancel package');
  await says(/^If you’ve paid already, you get the money back/);
  expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
});

test.each([
  ['our own', '/packages/booked/PB', 'MyPackageDetails', { bookingId: 'PB800001', userId: '' }],
  ['a partner’s', '/appointments/', 'PackageAppointmentDetails', { id: '7001' }],
] as const)(
  'nothing is to pay for %s package in a state that nobody knows: it may be paid',
  async (_, path, page, params) => {
    changeResponses(path, ({ packageDetail, data }: Record<string, object | undefined>) => ({
      packageDetail: packageDetail && { ...packageDetail, bookingStatus: 'Rescheduled' },
      data: data && { ...data, status: 'Rescheduled', payment_mode: 'CARD' },
    }));
    await act(() => navigationRef.navigate(page as 'MyPackageDetails', params as never));
    await says('Rescheduled');
    expect(screen.queryByRole('button', { name: 'Pay now' })).toBeNull();
  },
);

test('whoever has booked a package reads how to prepare, until it is cancelled', async () => {
  await press(/Heart check/);
  await says(/Don’t eat/);
  application.gateway.state.packageBookings.PB800001!.isCancelled = true;
  await act(() => navigationRef.goBack());
  await press(/Heart check/);
  await waitFor(() => expect(screen.queryByText(/Don’t eat/)).toBeNull());
});

test('whoever can’t be told how to prepare reads that it is missing, and can try again', async () => {
  application.gateway.simulatedFailures.push({ path: 'packages/details', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press(/Heart check/);
  await says('We couldn’t load how to prepare for this. Please try again before the day comes.');
  await press('Try again');
  expect(await says(/Don’t eat/)).toBeOnTheScreen();
});

/** One that this phone hasn’t shown yet. */
async function showFormer(id: string) {
  const { packageBookings } = application.gateway.state;
  const bookedAt = Date.parse('2025-01-14T09:00:00Z');
  packageBookings[id] = { ...packageBookings.PB800001!, id, bookedAt };
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('MyPackages'));
}

test('last year’s check-up says when it was booked, in the list and on its page', async () => {
  await showFormer('PB7');
  await press(/Heart check.*Booked on 14 January 2025/);
  await says('Booking number');
  expect(await says('Booked on 14 January 2025')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Call us' })).toBeOnTheScreen();
});

test('a card says that it can’t say how its package stands', async () => {
  application.gateway.simulatedFailures.push({ path: 'booked/PB9', mode: 'fail', status: 500, times: 1, ms: 0 });
  await showFormer('PB9');
  await says('We couldn’t load whether this is confirmed or paid.');
  await press('Try again');
  const whole = /^Pay When You Come.*Booked on 14 January 2025/;
  expect(await screen.findByRole('button', { name: whole })).toBeOnTheScreen();
});

test('an address that is chosen for another package isn’t shown on one at a clinic', async () => {
  await press(/Child growth check|Heart check/);
  await says('Booking number');
  await act(() => deviceEvents.emit('ResetPackageCheckout', { id: '1', formattedAddress: 'Marina Walk' }));
  expect(screen.queryByText(/Marina Walk/)).toBeNull();
});

test('all that our clinics sell stands under “At the clinic”, and care at home under “At home”, whoever is chosen', async () => {
  await says('Heart check');
  expect(screen.getByText('We take the samples at your home')).toBeOnTheScreen();
  await press('At home', 'tab');
  expect(await says(/Marina|Villa|Reem/)).toBeOnTheScreen();
  expect(screen.queryByText('We take the samples at your home')).toBeNull();
  // The account's, whoever is chosen above.
  await press('Change');
  await press(/Saif/, 'radio');
  await says('Care at home for your family');
  expect(screen.getByText(/^Mariam/)).toBeOnTheScreen();
});

test('without care at home one reads where the packages are that our clinics do at home', async () => {
  application.gateway.state.careBookings = {};
  await press('At home', 'tab');
  expect(await says(/^The packages you buy.*Those of our clinics are under “At the clinic”/)).toBeVisible();
});

test('it is said that the family couldn’t be read', async () => {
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

test('packages of care at home say what the catalogue knows of them, whose ids may be numbers', async () => {
  changeResponses('Appointment\\?', body => JSON.parse(JSON.stringify(body).replaceAll('"HC12"', '"12"')));
  // One of its services needs a prescription, not the package as such.
  const services = [{ isRxNeeded: true }];
  const offer = { hisid: 12, photos: [{ url: 'https://pictures/12' }], dataType: 'packages', services };
  changeResponses('/v1/services\\?', () => ({ response: [offer] }));
  await press('At home', 'tab');
  expect(await says('Prescription needed')).toBeOnTheScreen();
});

test('a member’s own profile is completed, and then their packages are there', async () => {
  const saif = application.gateway.state.patients['9715010000001']!;
  const before = saif.extension;
  saif.extension = [{ url: 'status', valueString: 'Incomplete' }, ...before!];
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('MyPackages'));
  await press('Change');
  await press(/Saif/, 'radio');
  await press('Complete profile');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'AddEditFamilyMember',
    params: { userProfile: { resource: { id: saif.id } } },
  });
  saif.extension = before;
  await act(() => navigationRef.goBack());
  await says('Child growth check');
});

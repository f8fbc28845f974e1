import { act, screen, waitFor } from '@testing-library/react-native';
import { packageCalled } from '../../../../../gateway/seed/packages';
import { signIn, startApplication } from '../../../../../testing/application';
import { healthPackage } from '../../../../../testing/bought/packages';
import { pass } from '../../../../../testing/clock';
import { clearPage, loseAnswers, openedPage, payOnPage } from '../../../../../testing/paymentPage';
import { press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { navigationRef } from '@/base/navigation/ref';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { ask } from '@/server/network/wrapper';
import { getPackageDetails } from '../../data/packages';

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const KHALID = '9715010000070';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await drawScreens(healthPackage.screens);
  await signIn('501000007');
});

test('a purchase is reported when it is known at last that it is paid, once', async () => {
  const { gateway } = application;
  await healthPackage.open(gateway);
  forgetRecordedEvents();
  await press('Buy package');
  loseAnswers('GET', 'orders/', 4);
  await payOnPage(gateway);
  await screen.findByText(healthPackage.paid, {}, { timeout: 60_000 });
  const purchases = () =>
    recordedEvents('appAnalytics').filter(({ given: [name] }) => name === 'purchase').length;
  await waitFor(() => expect(purchases()).toBe(1), { timeout: 60_000 });
  await pass(10_000);
  expect(purchases()).toBe(1);
});

test('the only way to pay is chosen', async () => {
  application.gateway.state.savedCards = {};
  const packageDetails = await ask(getPackageDetails, { params: { packageId: 'HP12' } });
  const params = { userId: KHALID, packageDetails, defaultHomeClinicID: 'DHA-101' };
  await act(() => navigationRef.navigate('PackageCheckout', params));
  expect(await screen.findByRole('radio', { name: /card/ })).toBeChecked();
});

test('where somebody comes to can be changed until it is booked', async () => {
  const packageDetails = await ask(getPackageDetails, { params: { packageId: 'HP12' } });
  const params = { userId: KHALID, packageDetails, defaultHomeClinicID: 'DHA-101' };
  await act(() => navigationRef.navigate('PackageCheckout', params));
  const changes = () => screen.queryAllByRole('button', { name: /^Change/ }).length;
  await press('Pay by new card', 'radio');
  // For whom it is, where, and by which saved card.
  await waitFor(() => expect(changes()).toBe(3));
  await press('Buy package');
  await openedPage();
  await press('Close the payment page');
  await waitFor(() => expect(changes()).toBe(1));
});

test('a price that has risen is shown before a package is booked to be paid at the clinic', async () => {
  await healthPackage.open(application.gateway);
  await press('Pay at the clinic', 'radio');
  await screen.findAllByText(/499/);
  const offer = packageCalled('HP1')!;
  jest.replaceProperty(offer, 'price', offer.price + 10);
  await press('Buy package');
  await waitFor(() => expect(screen.getAllByText(/509/)).not.toEqual([]), { timeout: 5000 });
  expect(screen.queryByText(/499/)).toBeNull();
});

import { act, screen, userEvent } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { signIn, startApplication } from '../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../testing/booking';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { packageScreens, partnerScreens } from '../routes';

beforeEach(async () => {
  await startApplication();
  await renderScreens([tabsWithHomeScreens([]), ...packageScreens, ...partnerScreens]);
  await signIn('501000007');
});

const goBack = () => act(() => navigationRef.goBack());
async function choosePatient(name: RegExp) {
  await press(/^Change, Who is it for/);
  await press(name, 'radio');
}
async function selectClinic(index: number) {
  await userEvent.press((await screen.findAllByRole('radio'))[index]!);
  await press('Continue');
}

test.each([
  [
    'a package at another clinic',
    'ClinicList',
    { packageDetail: { packageId: 'HP1', name: 'Heart check' } },
    selectClinic,
  ],
  ['a package that is done at home', 'PackageDetails', { packageId: 'HP12' }, () => press('Buy now')],
  ['a partner’s package', 'PackageDetail', { id: '502' }, () => press('Book package')],
] as const)(
  'a patient who is chosen at the checkout stays chosen after a step back: %s',
  async (_, page, params, openCheckout) => {
    await act(() => navigationRef.navigate(page as 'ClinicList', params as never));
    await openCheckout(0);
    await choosePatient(/Latifa/);
    await goBack();
    expect(navigationRef.getCurrentRoute()?.name).toBe(page);
    await openCheckout(1);
    expect(navigationRef.getCurrentRoute()?.name).toMatch(/Checkout/);
    expect(await screen.findByText(/^Latifa/)).toBeOnTheScreen();
  },
);

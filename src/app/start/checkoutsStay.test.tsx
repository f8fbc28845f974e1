import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { signIn, startApplication } from '../../../testing/application';
import { purchaseCases } from '../../../testing/bought/all';
import { getChild } from '../../../testing/bought/purchaseCase';
import { advanceClock } from '../../../testing/clock';
import { forgetPayments } from '../../../testing/paymentPage';
import { renderScreens } from '../../../testing/renderScreens';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { changeProfiles } from '@/features/person/data/profileList';
import { withExtensions } from '../../../gateway/bookings/extensions';
import { toExtensions } from '@/base/helpers/fhir';

const KHALID = '9715010000070';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => void (application = await startApplication()));

/** All that one reads there, and what is chosen. The time that is left for it runs on. */
const standing = () => [
  navigationRef.getCurrentRoute()?.name,
  ...screen
    .getAllByText(/\S/)
    .map(({ props }) => [props.children].flat(9).join(''))
    .filter(text => !/^\d+:\d\d$|\d+ min/.test(text)),
  ...screen.queryAllByRole('radio', { checked: true }).map(({ props }) => props.accessibilityLabel),
];

/** On another phone somebody puts another address in use, and another card of each kind. */
function changeEverything() {
  const { addresses, savedCards, insurances } = application.gateway.state;
  const [home, office] = addresses[KHALID]!;
  Object.assign(home!, { selected: false, primary: false });
  Object.assign(office!, { selected: true, primary: true });
  for (const card of savedCards[KHALID]!) card.isDefault = !card.isDefault;
  insurances[KHALID] = insurances[KHALID]!.map(card =>
    withExtensions(
      card,
      toExtensions({ defaultInsurance: !getExtension(card.extension, 'defaultInsurance') }),
    ),
  );
}

async function leaveAndComeBack() {
  const { calls, results } = jest.mocked(AppState.addEventListener).mock;
  const watching = calls.filter((_, index) => !jest.mocked(results[index]!.value.remove).mock.calls.length);
  for (const state of ['background', 'active'] as const)
    await act(async () => watching.forEach(([, told]) => told(state)));
}

test.each(purchaseCases.map(bought => [bought.kind, bought] as const))(
  '%s: whoever is about to pay comes back to what they have chosen',
  async (_, bought) => {
    application.gateway.reset();
    await renderScreens(bought.screens);
    await signIn('501000007');
    forgetPayments();
    await bought.openCheckout(application.gateway);
    await advanceClock(3000);
    const before = standing();
    expect(before.length).toBeGreaterThan(10);
    changeEverything();
    await leaveAndComeBack();
    await advanceClock(3000);
    expect(standing()).toEqual(before);
  },
);

test.each(purchaseCases.flatMap(bought => (bought.kind === 'order' ? [] : [[bought.kind, bought] as const])))(
  '%s: what is bought for a child doesn’t become the parent’s when the child leaves the account meanwhile',
  async (_, bought) => {
    application.gateway.reset();
    await renderScreens(bought.screens);
    await signIn('501000007');
    forgetPayments();
    await bought.orderAgain(application.gateway, 'for a child');
    await advanceClock(3000);
    const before = standing();
    const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
    const others = userProfileList.filter(({ resource }) => resource.id !== getChild().resource.id);
    await act(() => changeProfiles(userId, { userProfileList: others }));
    expect(standing()).toEqual(before);
  },
);

/*
 * Compares what a checkout shows before and after something changes behind it. One test changes
 * the buyer's defaults in the gateway and sends the app to the background and back, the other
 * removes a child from the account's profiles. Both read the screen through readCheckout, which
 * leaves out the remaining time, because the clock moves on between the two readings. All tests
 * share one application, so each begins by resetting the gateway.
 */
import { act, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { toExtensions } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { changeProfiles } from '@/features/person/data/profileList';
import { withExtensions } from '../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { forgetPayments } from '../../../testing/paymentPage';
import { purchaseCases } from '../../../testing/purchases/all';
import { getChild } from '../../../testing/purchases/purchaseCase';
import { renderScreens } from '../../../testing/renderScreens';

/**
 * The key under which the gateway keeps this buyer's addresses, saved cards and insurances.
 */
const KHALID = '9715010000070';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => void (application = await startApplication()));

/** The name of the screen, its texts without the remaining time, and what is selected. */
const readCheckout = () => [
  navigationRef.getCurrentRoute()?.name,
  ...screen
    .getAllByText(/\S/)
    .map(({ props }) => [props.children].flat(9).join(''))
    .filter(text => !/^\d+:\d\d$|\d+ min/.test(text)),
  ...screen.queryAllByRole('radio', { checked: true }).map(({ props }) => props.accessibilityLabel),
];

/** On another phone, the buyer selects another address, and another card of each kind. */
function changeEverything() {
  // These records belong to the gateway and not to the app's store, so the app can notice the
  // change only by asking again.
  const { addresses, savedCards, insurances } = application.gateway.state;
  const [home, office] = addresses[KHALID]!;
  Object.assign(home!, { selected: false, primary: false });
  Object.assign(office!, { selected: true, primary: true });
  // Inverting the flag on every card moves the default: with two cards, true and false become
  // false and true.
  for (const card of savedCards[KHALID]!) card.isDefault = !card.isDefault;
  insurances[KHALID] = insurances[KHALID]!.map(card =>
    withExtensions(
      card,
      toExtensions({ defaultInsurance: !getExtension(card.extension, 'defaultInsurance') }),
    ),
  );
}

async function switchApps() {
  const { calls, results } = jest.mocked(AppState.addEventListener).mock;
  // The mock remembers every registration, including those already removed. Calls and results
  // share their indexes, so a listener is left out if the remove function returned for it was
  // called.
  const listeners = calls.filter((_, index) => !jest.mocked(results[index]!.value.remove).mock.calls.length);
  // Each state gets its own act, so that React has finished the updates for the background before
  // the app becomes active again.
  for (const state of ['background', 'active'] as const)
    await act(async () => listeners.forEach(([, onChange]) => onChange(state)));
}

test.each(purchaseCases.map(purchase => [purchase.kind, purchase] as const))(
  '%s: a buyer who comes back to the checkout finds the same choices',
  async (_, purchase) => {
    application.gateway.reset();
    await renderScreens(purchase.screens);
    await signIn('501000007');
    forgetPayments();
    await purchase.openCheckout(application.gateway);
    await advanceClock(3000);
    const checkoutBefore = readCheckout();
    // Two empty screens would be equal too. More than ten entries show that there was a checkout
    // to compare.
    expect(checkoutBefore.length).toBeGreaterThan(10);
    changeEverything();
    await switchApps();
    await advanceClock(3000);
    expect(readCheckout()).toEqual(checkoutBefore);
  },
);

// The empty list drops the case of the kind order. The others are wrapped twice, because flatMap
// removes one level and test.each needs a row of kind and purchase.
test.each(
  purchaseCases.flatMap(purchase => (purchase.kind === 'order' ? [] : [[purchase.kind, purchase] as const])),
)(
  '%s: a purchase for a child doesn’t change its patient when the child leaves the account',
  async (_, purchase) => {
    application.gateway.reset();
    await renderScreens(purchase.screens);
    await signIn('501000007');
    forgetPayments();
    await purchase.orderAgain(application.gateway, 'for a child');
    await advanceClock(3000);
    const before = readCheckout();
    const { userId, userProfileList } = store.getState().userReducer.loggedInUser;
    // Everybody but the child stays in the list, so the patient of the open checkout is the one
    // who disappears.
    const otherMembers = userProfileList.filter(({ resource }) => resource.id !== getChild().resource.id);
    await act(() => changeProfiles(userId, { userProfileList: otherMembers }));
    expect(readCheckout()).toEqual(before);
  },
);

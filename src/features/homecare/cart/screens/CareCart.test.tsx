import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { setExtension } from '../../../../../gateway/patientRecord';
import type { CareBooking } from '../../../../../gateway/homecare/records';
import { changeResponses } from '../../../../../testing/answers';
import { signIn, startApplication } from '../../../../../testing/application';
import { careAtHome } from '../../../../../testing/care';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press, type } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { appointmentScreens } from '@/features/appointments/routes';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { switchPatient } from '@/features/person/data/family';
import { chooseAddress } from '@/features/places/logic/chooseAddress';
import { placesRoutes } from '@/features/places/routes';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { appConfig } from '@/server/configuration/appConfig';
import { ensureGuestToken } from '@/server/session/guestToken';
import type { HomecareBooking } from '../../data/bookingRecord';
import { addToCareCart, removeFromCareCart } from '../../shared/careCart';

const loader = CommonAutomationIds.LOADER.LOADER;

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const KHALID = '501000007';
const downtown = '25.1972,55.2744';
const patience = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, patience);
/** Presses what is found by its text alone: on a long page that is quicker than by its role. */

type Answer = { response: { result?: HomecareBooking } };

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await ensureGuestToken();
  await drawScreens([...careAtHome, ...appointmentScreens, ...placesRoutes]);
});

/** What is in the cart, and where its owner lives. */
function prepare(services: string[], latLong = downtown) {
  const { state } = application.gateway;
  state.careCarts['cart-khalid']!.entries = services.map((serviceId, index) => ({
    entryNo: index + 1,
    serviceId,
    quantity: 1,
  }));
  const address = { ...state.addresses['9715010000070']![0]!, latLong };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address as never));
  const [lat, long] = latLong.split(',');
  store.dispatch({ type: 'SET_LOCATION_DATA', payload: { lat, long } });
}
const open = async () => {
  await act(() => navigationRef.navigate('HCCart'));
  await says('When should we come?');
};
const held = () => Object.values(application.gateway.state.careBookings).filter(({ id }) => id > 'HC700100');
const inCart = () =>
  application.gateway.state.careCarts['cart-khalid']!.entries.map(({ serviceId }) => serviceId);
/** Chooses the first part of the day that is free. */
async function chooseTime() {
  const parts = await screen.findAllByRole('radio', { name: /\d:00 [AP]M – /, disabled: false }, patience);
  await fireEvent.press(parts[0]!);
}
/** Opens the checkout of a visit whose time is held. */
async function keepTime(service = 'HC20') {
  await signIn(KHALID);
  prepare([service]);
  await open();
  await chooseTime();
  await press('Checkout');
  await press('Confirm');
}

/** Plans two visits, and opens the second once the first has its time. */
async function planSecondVisit() {
  await signIn(KHALID);
  prepare(['HC20', 'HC4']);
  await open();
  await press('Choose separate times');
  await press('Confirm');
  await says('Visit 1 of 2');
  await chooseTime();
  await press('Continue');
  await says('Visit 2 of 2');
}

test('a cart without a service that is offered at the address shows no amount to pay', async () => {
  await signIn(KHALID);
  prepare(['HC25']);
  await act(() => navigationRef.navigate('HCCart'));
  await says('Not available at your address');
  expect(screen.queryByText('Free')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Checkout' })).toBeNull();
});

test('the configuration can have a notice above the amount, as here and on the checkout', async () => {
  const entry = { name: 'homecareDisclaimer', value: 'A nurse calls you before.', active: 'true' };
  store.dispatch(appConfig.signals.getAppConfig.success({ data: [entry] }));
  prepare(['HC1']);
  await signIn(KHALID);
  await open();
  expect(await says(/A nurse calls you before/)).toBeOnTheScreen();
});

test('a saved address is chosen while a place on the map is in use', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  const { id: _, ...place } = store.getState().userReducer.epharmacyUserAddress;
  await act(() => store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(place as never)));
  await open();
  const changes = await screen.findAllByRole('button', { name: /^Change/ }, patience);
  await fireEvent.press(changes.at(-1)!);
  await press(/Bay Square 7/, 'radio');
  await press('Use this address');
  await press('Continue');
  await says('When should we come?');
  expect(await says(/Bay Square 7/)).toBeOnTheScreen();
});

test('an address without a name isn’t called the home of whoever is to be visited', async () => {
  await signIn(KHALID);
  application.gateway.state.addresses['9715010000070']![0]!.userName = undefined;
  prepare(['HC20']);
  await open();
  await says(/Boulevard Point/);
  expect(screen.getAllByText('Khalid Al Marri')).toHaveLength(1);
});

test('what takes two visits gets a time for each, and only what was booked leaves the cart', async () => {
  await signIn(KHALID);
  // Nobody does dialysis at home yet.
  prepare(['HC20', 'HC4', 'HC25']);
  await open();
  expect(screen.getByText('Not available at your address')).toBeOnTheScreen();
  expect(screen.getByText(/^All of this is for Khalid Al Marri\./)).toBeOnTheScreen();
  await press('Choose separate times');
  await says('Is this the right patient?');
  // In the cart, and in the question. Nobody comes for dialysis.
  expect(screen.getAllByText('Physiotherapy')).toHaveLength(2);
  expect(screen.getAllByText('Dialysis at home')).toHaveLength(1);
  application.gateway.troubles.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Confirm');
  await press('Try again');

  await says('Visit 1 of 2');
  await press('Continue');
  await says('Please choose a time');
  await chooseTime();
  await press('Continue');
  await says('Visit 2 of 2');
  await press(/16 January/, 'radio');
  await chooseTime();
  await press('Checkout');
  await says('Visit 2');
  const visits = [
    { crew: 'nurse', period: 'EVENING' },
    { crew: 'therapist', period: 'MORNING' },
  ];
  expect(held()).toMatchObject([{ amount: 50_000, visits }]);

  await press(/new card/, 'radio');
  await press('Pay now');
  await payOnPage(application.gateway);
  await says('Your appointments are confirmed');
  await waitFor(() => expect(inCart()).toEqual(['HC25']), patience);
});

test('what somebody else has booked meanwhile is chosen anew, visit by visit', async () => {
  await planSecondVisit();
  // Going back opens the first visit.
  await act(() => navigationRef.goBack());
  await press('Continue');
  await chooseTime();
  await press('Checkout');
  await says(/We’re keeping this time for you/);
  await act(() => navigationRef.goBack());

  const { careBookings } = application.gateway.state;
  careBookings.other = { ...held()[0]!, id: 'other', accountId: 'somebody', isConfirmed: true };
  jest.setSystemTime(Date.now() + 15 * 60_000);
  await press('Checkout');
  await advanceClock(1000);
  await press('Checkout');
  await says('Visit 1 of 2');
  expect(await says('Please choose a time')).toBeOnTheScreen();
});

test('whoever takes a service out while visits are planned is back in the cart', async () => {
  await planSecondVisit();
  await act(() => navigationRef.navigate('ServiceDetails', { HISId: 'HC4' }));
  await act(() => removeFromCareCart(['HC4']));
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('HCCart'), patience);
  await chooseTime();
  await press('Checkout');
  await says('Is this the right patient?');
});

test('a service leaves the cart for later only once it is saved', async () => {
  await signIn(KHALID);
  prepare(['HC20', 'HC22']);
  await open();
  const save = () => press('Save Physiotherapy for children for later');
  application.gateway.troubles.push({ path: 'wishlist/', mode: 'fail', status: 500, times: 1, ms: 0 });
  await save();
  await advanceClock(500);
  expect(inCart()).toEqual(['HC20', 'HC22']);
  await save();
  await waitFor(() => expect(inCart()).toEqual(['HC20']), patience);
});

test('a service in the cart that is saved too can be taken off the saved ones, and stays in the cart', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  const { accounts, savedServices } = application.gateway.state;
  const { id } = Object.values(accounts).find(({ patientId }) => patientId === '9715010000070')!;
  savedServices[id] = ['HC20'];
  await open();
  await press(/is saved. Remove it/);
  await waitFor(() => expect(savedServices[id]).toEqual([]), patience);
  expect(inCart()).toEqual(['HC20']);
});

test('nobody pays before it is known whether a prescription is needed', async () => {
  await signIn(KHALID);
  prepare(['HC3']);
  await open();
  await chooseTime();
  await press('Checkout');
  application.gateway.troubles.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Confirm');
  await says('Try again');
  expect(screen.getByRole('button', { name: 'Pay now' })).toBeDisabled();
  await press('Try again');
  await says('We need a document for these services');
  expect(screen.getByText('Prescription')).toBeOnTheScreen();
  expect(screen.queryByText('Download the form')).toBeNull();
  await press('Pay now');
  await says('Please upload a document');
});

test('before a child is vaccinated one reads that the form has to be signed, and gets it', async () => {
  const save = jest.spyOn(outgoingFiles, 'save').mockResolvedValue(undefined as never);
  await keepTime('HC14');
  await says('Signed consent form');
  await press('Download the form');
  expect(save.mock.calls[0]![0].from).toEqual({ address: expect.stringMatching(/consent-forms\/HC14$/) });
});

test('a visit for which the service names nobody’s work is left out', async () => {
  changeResponses('v2/slots.*sameSlot=false', ({ response: { data } }: { response: { data: object[] } }) => ({
    response: { data: [{ availableDates: [] }, ...data] },
  }));
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  expect(screen.queryByText('Choose separate times')).toBeNull();
});

test('whoever comes back soon keeps the time; later, or for somebody else, it is kept anew', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  await press('Checkout');
  await says('Please choose a time');
  await chooseTime();
  const goOn = async () => {
    await press('Checkout');
    await press('Confirm');
    await says(/We’re keeping this time for you/);
  };
  await goOn();
  await press('Female', 'radio');
  await act(() => navigationRef.goBack());
  await goOn();
  expect(held()).toHaveLength(1);
  // The notes for the nurse are still there too.
  expect(await screen.findByRole('radio', { name: 'Female' })).toBeChecked();

  // Another phone of the account has held other times, which lets these go.
  held()[0]!.isCancelled = true;
  await act(() => navigationRef.goBack());
  await goOn();
  expect(held()).toHaveLength(2);

  await act(() => navigationRef.goBack());
  // The first "Change" belongs to the patient, the second to the address.
  await fireEvent.press(screen.getAllByText('Change')[0]!);
  await fireEvent.press(await says(/Latifa/));
  await goOn();
  expect(held().map(({ patientId, isCancelled }) => [patientId, isCancelled])).toEqual([
    ['9715010000070', true],
    ['9715010000070', true],
    ['9715010000073', undefined],
  ]);

  await act(() => navigationRef.goBack());
  jest.setSystemTime(Date.now() + 15 * 60_000);
  // Somebody else is chosen for the next booking. The nurse still comes to Latifa.
  await act(() => switchPatient(application.gateway.state.patients['9715010000071']!));
  await goOn();
  expect(held()).toHaveLength(4);
  expect(held()[3]!.patientId).toBe('9715010000073');
});

test.each([
  ['is called incomplete', USER_PROFILE_STATUS.INCOMPLETE_PROFILE],
  ['has no status', ''],
])(
  'a profile that %s is completed over the cart, and keeps what was typed before a failure',
  async (_, status) => {
    const khalid = application.gateway.state.patients['9715010000070']!;
    setExtension(khalid, 'status', status);
    await signIn(KHALID);
    prepare(['HC20']);
    await open();
    await press('Checkout');
    await type('First name', 'Khaled');
    application.gateway.troubles.push({ path: 'Patient', mode: 'fail', status: 500, times: 1, ms: 0 });
    await press('Continue booking');
    await waitFor(() => expect(screen.queryByText('Continue booking')).toBeNull(), patience);

    await press('Checkout');
    expect((await screen.findByLabelText('First name', {}, patience)).props.value).toBe('Khaled');
    await press('Continue booking');
    const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
    await waitFor(() => expect(toast()).toMatch(/You can go on with your booking/), patience);
    await chooseTime();
    await press('Checkout');
    await says('Is this the right patient?');
  },
);

test('whoever leaves while a time is being kept for them isn’t led to the checkout', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  await press('Checkout');
  await says('Please choose a time');
  await chooseTime();
  await press('Checkout');
  application.gateway.troubles.push({ path: 'block', mode: 'late', status: 500, times: 1, ms: 1000 });
  await press('Confirm');
  // Nobody changes the patient or the time just now.
  await screen.findByTestId(loader, {}, patience);
  await act(() => navigationRef.goBack());
  await advanceClock(1500);
  expect(held()).toHaveLength(1);
  expect(navigationRef.getCurrentRoute()?.name).not.toBe('HomecareCheckout');
});

test('the time runs out on the payment page: who pays all the same gets the money back, and reads why', async () => {
  await keepTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address, onVisit } = await openedPage();
  // The phone was asleep until the times ran out.
  jest.setSystemTime(Date.now() + 15 * 60_000);
  await advanceClock(1500);
  // The notice doesn't cover the payment page.
  expect(screen.queryByText('We can’t hold this time any longer')).toBeNull();
  const next = await fillIn(application.gateway, address);
  await act(() => onVisit(next));
  await says(/Your money is on its way back/);
  expect(application.gateway.state.books).toMatchObject({
    charges: [{ amount: 15_000 }],
    refunds: [{ amount: 15_000 }],
  });
  expect(inCart()).toEqual(['HC20']);
});

test('a paid time that the service refuses to book isn’t called booked', async () => {
  await keepTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address, onVisit } = await openedPage();
  const next = await fillIn(application.gateway, address);
  // The service knows of the payment, but the time is only held, not booked.
  held()[0]!.reference = address.split('/').at(-1)!;
  application.gateway.troubles.push({ path: 'slots/confirm', mode: 'fail', status: 400, times: 9, ms: 0 });
  await act(() => onVisit(next));
  await says(/Your time is no longer available/);
  expect(screen.queryByText('Your appointment is confirmed')).toBeNull();
});

test('a confirmation that fails is repeated, and one reads the number that the booking has by then', async () => {
  await keepTime();
  const [{ id, heldAs }] = held() as [CareBooking];
  // Until the visit is booked, the service may call it by the id of the hold alone.
  changeResponses(`bookings/${heldAs}$`, ({ response: { result } }: Answer) => ({
    response: { result: { ...result, ...(result?.status !== 'BOOKED' && { bookingId: heldAs }) } },
  }));
  await press(/new card/, 'radio');
  await press('Pay now');
  application.gateway.troubles.push({ path: 'slots/confirm', mode: 'fail', status: 503, times: 2, ms: 0 });
  await payOnPage(application.gateway);
  await says('Your appointment is confirmed');
  expect(screen.queryByText(/Booking number/)).toBeNull();
  await screen.findByText(new RegExp(id), {}, { timeout: 60_000 });
  expect(screen.queryByText(new RegExp(heldAs))).toBeNull();
  await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
  await press('See booking details');
  await screen.findByText('AED 150', {}, patience);
});

test('a payment from another phone that a bank still checks is followed here, if the service names it', async () => {
  const { gateway } = application;
  await keepTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address } = await openedPage();
  const order = gateway.state.orders[address.split('/').at(-1)!]!;
  order.state = 'AWAIT_3DS';
  // As if another phone had begun the payment: this one has stored nothing of it.
  await press('Close the payment page');
  forgetPayments();
  changeResponses(`bookings/${held()[0]!.heldAs}$`, ({ response: { result } }: Answer) => ({
    response: { result: { ...result, paymentReference: order.reference } },
  }));
  await press('Pay now');
  await says(/^We’re checking your payment/);
  await fillIn(gateway, address);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(gateway.state.books.charges).toHaveLength(1);
});

test('while a bank checks the payment, cart and appointments say so, and nobody gives up that time for another', async () => {
  const { state } = application.gateway;
  await keepTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address } = await openedPage();
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  await says(/^We’re checking your payment/);
  state.careCarts['cart-khalid']!.entries.push({ entryNo: 2, serviceId: 'HC1', quantity: 1 });
  await act(() => navigationRef.navigate('HCCart'));
  await says('Being booked');
  await says(/you can choose a time for these/);
  expect(screen.queryByText('When should we come?')).toBeNull();

  await act(() => navigationRef.navigate('MyAppointmentsListing'));
  const card = within((await says('Payment Being Checked')).parent!.parent!.parent!);
  await fireEvent.press(card.getByText('View details'));
  expect(navigationRef.getCurrentRoute()?.name).toBe('BookingConfirmation');

  await fillIn(application.gateway, address);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  await act(() => navigationRef.navigate('HCCart'));
  await says('When should we come?');
  expect(screen.queryByText('Being booked')).toBeNull();
  expect(held()).toMatchObject([{ isConfirmed: true }]);
});

test('what the nurse was told is still there after the application was closed on the payment page', async () => {
  await keepTime();
  await says('Pay now');
  // The prescription was added on another phone.
  held()[0]!.documents = ['prescription'];
  await type('What are the symptoms?', 'A cough');
  await press('Female', 'radio');
  await press('Pay now');
  await openedPage();
  await screen.unmount();
  clearPage();
  await drawScreens([...careAtHome, ...placesRoutes]);
  await act(() => navigationRef.navigate('HomecareCheckout', { tempID: held()[0]!.heldAs }));
  expect(await screen.findByDisplayValue('A cough', {}, patience)).toBeOnTheScreen();
  expect(held()).toMatchObject([{ gender: 'Female' }]);
  // A second press takes the wish back.
  await press('Female', 'radio');
  await press('Pay now');
  await openedPage();
  expect(held()).toMatchObject([{ symptoms: 'A cough', gender: '', documents: ['prescription'] }]);
});

test('what the nurse was told stays when a service is added, until the cart is empty', async () => {
  await keepTime();
  await press('Female', 'radio');
  await type('What are the symptoms?', 'A cough');
  const comeBack = async () => {
    await act(() => navigationRef.navigate('HCCart', undefined, { pop: true }));
    await chooseTime();
    await press('Checkout');
    await press('Confirm');
    await says(/We’re keeping this time for you/);
  };
  const bloodTest = { hisid: 'HC1', name: 'Blood test', price: { ServiceId: 'HC1', salesPrice: 120 } };
  await act(() => addToCareCart(bloodTest));
  await comeBack();
  expect(held().at(-1)!.visits[0]!.services).toHaveLength(2);
  expect(await screen.findByDisplayValue('A cough')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: 'Female' })).toBeChecked();

  await act(() => removeFromCareCart(['HC1', 'HC20']));
  await act(() => addToCareCart(bloodTest));
  await comeBack();
  expect(screen.queryByDisplayValue('A cough')).toBeNull();
});

test('what the nurse was told for one patient stays while somebody books for another', async () => {
  const notes = () => store.getState().careVisitNotes;
  await keepTime();
  await type('What are the symptoms?', 'Headache');
  const bookFor = async (name: RegExp) => {
    await act(() => navigationRef.goBack());
    await fireEvent.press(screen.getAllByText('Change')[0]!);
    await press(name, 'radio');
    await press('Checkout');
    await press('Confirm');
    await says(/We’re keeping this time for you/);
  };
  await bookFor(/Latifa/);
  expect(screen.queryByDisplayValue('Headache')).toBeNull();
  await type('What are the symptoms?', 'Allergic to latex');
  await bookFor(/Khalid/);
  expect(await screen.findByDisplayValue('Headache')).toBeOnTheScreen();

  await press('Pay at the visit', 'radio');
  await press('Confirm booking');
  await says('Your appointment is booked');
  await waitFor(() => expect(inCart()).toEqual([]), patience);
  expect(notes()).toEqual({ '9715010000073': { symptoms: 'Allergic to latex' } });
});

test('after a hold was lost, nothing leads back to its checkout', async () => {
  await keepTime();
  await says(/We’re keeping this time for you/);
  // After a restart the checkout is open without the cart below it.
  const checkout = { name: 'HomecareCheckout', params: { tempID: held()[0]!.heldAs } } as const;
  await act(() => navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, checkout] }));
  await says(/We’re keeping this time for you/);
  // Another window has held other times, which lets these go.
  held()[0]!.isCancelled = true;
  await press('Pay now');
  await press('Choose a time');
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['TabBar', 'HCCart']);
});

test('who keeps the old address after a look at another one pays its price', async () => {
  await signIn(KHALID);
  prepare(['HC1', 'HC4']);
  // It costs more in Abu Dhabi, and no therapist comes to this part of Dubai.
  const [home, office] = application.gateway.state.addresses['9715010000070']!;
  home!.latLong = '24.499,54.404';
  office!.latLong = '25.1124,55.205';
  await act(() => chooseAddress(home!));
  await open();
  await says('AED 510');
  await fireEvent.press(screen.getAllByText('Change')[1]!);
  await press(/Office/, 'radio');
  await press('Use this address');
  await press('Continue');
  await press('Keep the old address');
  expect(await says('AED 510')).toBeVisible();

  // Services that aren't offered there leave the cart without a word: the patient has just agreed to that.
  await fireEvent.press(screen.getAllByText('Change')[1]!);
  await press(/Office/, 'radio');
  await press('Use this address');
  await press('Continue');
  await says('Some services aren’t offered there');
  await act(() => store.dispatch(closeDialog()));
  forgetRecordedEvents();
  await press('Continue');
  await waitFor(() => expect(inCart()).toEqual(['HC1']), patience);
  await advanceClock(1000);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBeUndefined();
  expect(recordedEvents('appAnalytics').map(({ given }) => given[0])).not.toContain('remove_from_wishlist');
});

test('a visit that is paid when the nurse comes is booked once, though the answer got lost', async () => {
  await keepTime();
  await press('Pay at the visit', 'radio');
  loseResponses('POST', 'slots/confirm');
  await press('Confirm booking');
  await says('Your appointment is booked');
  await waitFor(() => expect(inCart()).toEqual([]), patience);
});

const goBack = () => act(() => navigationRef.goBack());
const message = () => store.getState().app.CommonUIReducer.dialogData.message;

test('what is booked for one day, though nobody has answered, isn’t booked for another, too', async () => {
  await keepTime();
  await press('Pay at the visit', 'radio');
  const { fetch } = globalThis;
  // The network goes with the answer, so that nobody can look either.
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    if (!String(address).includes('slots/confirm')) return answer;
    application.setOnline(false);
    throw new TypeError('Network request failed');
  };
  await press('Confirm booking');
  await waitFor(() => expect(held()).toMatchObject([{ isConfirmed: true }]), patience);
  await advanceClock(3000);
  globalThis.fetch = fetch;

  const bookAgain = async () => {
    await press(/17 January/, 'radio');
    await chooseTime();
    await press('Checkout');
    await press('Confirm');
    await advanceClock(3000);
  };
  application.setOnline(true);
  await goBack();
  // As long as nobody says what has become of the first, nothing else is held.
  application.gateway.troubles.push({ path: 'v1/bookings/', mode: 'fail', status: 503, times: 1, ms: 0 });
  await bookAgain();
  expect(held()).toHaveLength(1);
  await bookAgain();
  await says('Your appointment is booked');
  expect(message()).toMatch(/^Your first try has arrived after all/);
  expect(held()).toHaveLength(1);
  await waitFor(() => expect(inCart()).toEqual([]), patience);

  // Whoever wants the same for somebody else a little later gets it.
  prepare(['HC20']);
  await act(() => navigationRef.navigate('HCCart'));
  await bookAgain();
  await says(/We’re keeping this time for you/);
});

test.each([
  ['the cart', () => keepTime().then(goBack)],
  ['the page of several visits', () => planSecondVisit().then(chooseTime)],
])('what another phone has booked from the same cart isn’t booked again from %s', async (_, begin) => {
  await begin();
  const before = held().length;
  application.gateway.state.careCarts['cart-khalid']!.entries = [];
  await press('Checkout');
  if (before) await press('Confirm');
  await says('Your cart is empty');
  expect(held()).toHaveLength(before);
});

test('times that another phone has booked meanwhile leave the cart', async () => {
  await keepTime();
  await type('What are the symptoms?', 'A cough');
  await press('Pay at the visit', 'radio');
  held()[0]!.isConfirmed = true;
  await press('Confirm booking');
  await says('Your appointment is booked');
  await waitFor(() => expect(inCart()).toEqual([]), patience);
});

test.each([
  ['one visit', () => keepTime()],
  [
    'several visits',
    async () => {
      await planSecondVisit();
      await chooseTime();
      await press('Checkout');
    },
  ],
])(
  'the nurse finds the door that was corrected on another phone, and rings its number: %s',
  async (_, book) => {
    const corrected = { flatNumber: '2310', mobileNumber: '+971-509999999' };
    changeResponses<{ data: object[] }>('address-service/v1/addresses$', ({ data: [home, ...others] }) => ({
      data: [{ ...home, ...corrected }, ...others],
    }));
    await book();
    await says(/We’re keeping this time for you/);
    const address = expect.stringMatching(/^2310, Boulevard Point/);
    expect(held()).toMatchObject([{ customer: { address, phone: corrected.mobileNumber } }]);
  },
);

test('addresses that couldn’t be read aren’t none, and another phone doesn’t move the visit elsewhere', async () => {
  await signIn(KHALID);
  prepare(['HC3']);
  const { gateway } = application;
  gateway.troubles.push({ path: 'v1/addresses', mode: 'fail', status: 500, times: 1, ms: 0 });
  gateway.troubles.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await open();
  await says('We couldn’t load your addresses.');
  // Nor does a service need nothing because nobody could say so.
  await says(/^We couldn’t load what these services need/);
  for (const address of gateway.state.addresses['9715010000070']!)
    address.selected = address.addressType === 'Office';
  await chooseTime();
  await press('Checkout');
  await says('Is this the right patient?');
  expect(await screen.findAllByText(/Boulevard Point/, {}, patience)).toHaveLength(2);
  await press('Cancel');
  await press('Try again');
  await says(/Prescription needed/);
});

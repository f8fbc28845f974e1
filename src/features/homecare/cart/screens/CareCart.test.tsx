import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { appointmentScreens } from '@/features/appointments/routes';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import { switchPatient } from '@/features/person/data/family';
import { chooseAddress } from '@/features/places/logic/chooseAddress';
import { placesRoutes } from '@/features/places/routes';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { appConfig } from '@/server/configuration/appConfig';
import { ensureGuestToken } from '@/server/session/guestToken';
import type { CareBooking } from '../../../../../gateway/homecare/records';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { homecareScreens } from '../../../../../testing/care';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type } from '../../../../../testing/userActions';
import type { HomecareBooking } from '../../data/bookingRecord';
import { addToCareCart, removeFromCareCart } from '../../shared/careCart';

const loader = CommonAutomationIds.LOADER.LOADER;

jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const KHALID = '501000007';
const downtown = '25.1972,55.2744';
const waitOptions = { timeout: 5000 };
const says = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);

type Answer = { response: { result?: HomecareBooking } };

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await ensureGuestToken();
  await renderScreens([...homecareScreens, ...appointmentScreens, ...placesRoutes]);
});

/** Sets the services in the cart, and the coordinates of the patient's address. */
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
const getHeldBookings = () =>
  Object.values(application.gateway.state.careBookings).filter(({ id }) => id > 'HC700100');
const getCartServiceIds = () =>
  application.gateway.state.careCarts['cart-khalid']!.entries.map(({ serviceId }) => serviceId);
/** Selects the first free part of the day. */
async function chooseTime() {
  const parts = await screen.findAllByRole('radio', { name: /\d:00 [AP]M – /, disabled: false }, waitOptions);
  await fireEvent.press(parts[0]!);
}
/** Opens the checkout of a visit whose time is held. */
async function holdTime(service = 'HC20') {
  await signIn(KHALID);
  prepare([service]);
  await open();
  await chooseTime();
  await press('Checkout');
  await press('Confirm');
}

/** Plans two visits, and opens the second once the first has its time. */
async function planSecondVisit(services = ['HC20', 'HC4']) {
  await signIn(KHALID);
  prepare(services);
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

test('the configuration can add a notice above the amount, both in the cart and on the checkout', async () => {
  const entry = { name: 'homecareDisclaimer', value: 'A nurse calls you before.', active: 'true' };
  store.dispatch(appConfig.signals.getAppConfig.success({ data: [entry] }));
  prepare(['HC1']);
  await signIn(KHALID);
  await open();
  expect(await says(/A nurse calls you before/)).toBeOnTheScreen();
});

test('a saved address can be selected while a place on the map is in use', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  const { id: _, ...place } = store.getState().userReducer.epharmacyUserAddress;
  await act(() => store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(place as never)));
  await open();
  const changes = await screen.findAllByRole('button', { name: /^Change/ }, waitOptions);
  await fireEvent.press(changes.at(-1)!);
  await press(/Bay Square 7/, 'radio');
  await press('Use this address');
  await press('Continue');
  await says('When should we come?');
  expect(await says(/Bay Square 7/)).toBeOnTheScreen();
});

test('an address without a name isn’t labelled with the name of the patient', async () => {
  await signIn(KHALID);
  application.gateway.state.addresses['9715010000070']![0]!.userName = undefined;
  prepare(['HC20']);
  await open();
  await says(/Boulevard Point/);
  expect(screen.getAllByText('Khalid Al Marri')).toHaveLength(1);
});

test('services that need two visits get a time for each, and only booked services leave the cart', async () => {
  await signIn(KHALID);
  // Nobody offers dialysis at home yet.
  prepare(['HC20', 'HC4', 'HC25']);
  await open();
  expect(screen.getByText('Not available at your address')).toBeOnTheScreen();
  expect(screen.getByText(/^All of this is for Khalid Al Marri\./)).toBeOnTheScreen();
  await press('Choose separate times');
  await says('Are the patient and the address right?');
  // Physiotherapy is in the cart and in the question. Dialysis isn't offered, so the question doesn't name it.
  expect(screen.getAllByText('Physiotherapy')).toHaveLength(2);
  expect(screen.getAllByText('Dialysis at home')).toHaveLength(1);
  application.gateway.simulatedFailures.push({
    path: 'v1/services',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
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
  expect(getHeldBookings()).toMatchObject([{ amount: 50_000, visits }]);

  await press(/new card/, 'radio');
  await press('Pay now');
  await payOnPage(application.gateway);
  await says('Your appointments are confirmed');
  await waitFor(() => expect(getCartServiceIds()).toEqual(['HC25']), waitOptions);
});

test('a package that needs two visits can be booked if its services have no reduced price', async () => {
  type Prices = { response: { data: object[] } };
  changeResponses<Prices>('search/v1/prices', ({ response }) => ({
    response: { data: response.data.map(price => ({ ...price, salesPrice: '0.00' })) },
  }));
  await planSecondVisit(['HC29']);
  await chooseTime();
  await press('Checkout');
  await says(/We’re keeping this time for you/);
  expect(getHeldBookings()).toHaveLength(1);
});

test('times that another patient has booked meanwhile are selected again, visit by visit', async () => {
  await planSecondVisit();
  // Going back opens the first visit.
  await act(() => navigationRef.goBack());
  await press('Continue');
  await chooseTime();
  await press('Checkout');
  await says(/We’re keeping this time for you/);
  await act(() => navigationRef.goBack());

  const { careBookings } = application.gateway.state;
  careBookings.other = { ...getHeldBookings()[0]!, id: 'other', accountId: 'somebody', isConfirmed: true };
  jest.setSystemTime(Date.now() + 15 * 60_000);
  await press('Checkout');
  await advanceClock(1000);
  await press('Checkout');
  await says('Visit 1 of 2');
  expect(await says('Please choose a time')).toBeOnTheScreen();
});

test('a patient who removes a service while planning visits returns to the cart', async () => {
  await planSecondVisit();
  await act(() => navigationRef.navigate('ServiceDetails', { HISId: 'HC4' }));
  await act(() => removeFromCareCart(['HC4']));
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('HCCart'), waitOptions);
  await chooseTime();
  await press('Checkout');
  await says('Are the patient and the address right?');
});

test('a service that is saved for later leaves the cart only once it is saved', async () => {
  await signIn(KHALID);
  prepare(['HC20', 'HC22']);
  await open();
  const save = () => press('Save Physiotherapy for children for later');
  application.gateway.simulatedFailures.push({
    path: 'wishlist/',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await save();
  await advanceClock(500);
  expect(getCartServiceIds()).toEqual(['HC20', 'HC22']);
  await save();
  await waitFor(() => expect(getCartServiceIds()).toEqual(['HC20']), waitOptions);
});

test('a service in the cart that is also saved can be removed from the saved ones, and stays in the cart', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  const { accounts, savedServices } = application.gateway.state;
  const { id } = Object.values(accounts).find(({ patientId }) => patientId === '9715010000070')!;
  savedServices[id] = ['HC20'];
  await open();
  await press(/is saved. Remove it/);
  await waitFor(() => expect(savedServices[id]).toEqual([]), waitOptions);
  expect(getCartServiceIds()).toEqual(['HC20']);
});

test('a patient can’t pay before it is known whether a prescription is needed', async () => {
  await signIn(KHALID);
  prepare(['HC3']);
  await open();
  await chooseTime();
  await press('Checkout');
  application.gateway.simulatedFailures.push({
    path: 'v1/services',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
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

test('before a child is vaccinated the patient reads that a form has to be signed, and can download it', async () => {
  const save = jest.spyOn(outgoingFiles, 'save').mockResolvedValue(undefined as never);
  await holdTime('HC14');
  await says('Signed consent form');
  await press('Download the form');
  expect(save.mock.calls[0]![0].from).toEqual({ address: expect.stringMatching(/consent-forms\/HC14$/) });
});

test('a visit without services in the server’s answer is left out', async () => {
  changeResponses('v2/slots.*sameSlot=false', ({ response: { data } }: { response: { data: object[] } }) => ({
    response: { data: [{ availableDates: [] }, ...data] },
  }));
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  expect(screen.queryByText('Choose separate times')).toBeNull();
});

test('a visit for which the server lists no days says so, and a service without details has a name', async () => {
  type Groups = { response: { data: { services: object[] }[] } };
  changeResponses('v2/slots.*sameSlot=false', ({ response: { data } }: Groups) => ({
    response: { data: data.map((group, index) => (index === 0 ? group : { services: group.services })) },
  }));
  changeResponses('v1/services', () => ({ response: [] }));
  await planSecondVisit();
  expect(await says('No times available at the moment')).toBeOnTheScreen();
  expect(screen.getByText('Physiotherapy')).toBeOnTheScreen();
});

test('a patient who returns soon keeps the time; later, or for another patient, it is held again', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  await press('Checkout');
  await says('Please choose a time');
  await chooseTime();
  const openCheckout = async () => {
    await press('Checkout');
    await press('Confirm');
    await says(/We’re keeping this time for you/);
  };
  await openCheckout();
  await press('Female', 'radio');
  await act(() => navigationRef.goBack());
  await openCheckout();
  expect(getHeldBookings()).toHaveLength(1);
  // The notes for the nurse are still there, too.
  expect(await screen.findByRole('radio', { name: 'Female' })).toBeChecked();

  // Another phone of the account has held other times, which releases these.
  getHeldBookings()[0]!.isCancelled = true;
  await act(() => navigationRef.goBack());
  await openCheckout();
  expect(getHeldBookings()).toHaveLength(2);

  await act(() => navigationRef.goBack());
  // The first "Change" belongs to the patient, the second to the address.
  await fireEvent.press(screen.getAllByText('Change')[0]!);
  await fireEvent.press(await says(/Latifa/));
  await openCheckout();
  expect(getHeldBookings().map(({ patientId, isCancelled }) => [patientId, isCancelled])).toEqual([
    ['9715010000070', true],
    ['9715010000070', true],
    ['9715010000073', undefined],
  ]);

  await act(() => navigationRef.goBack());
  jest.setSystemTime(Date.now() + 15 * 60_000);
  // Another patient is selected for the next booking. The nurse still visits Latifa.
  await act(() => switchPatient(application.gateway.state.patients['9715010000071']!));
  await openCheckout();
  expect(getHeldBookings()).toHaveLength(4);
  expect(getHeldBookings()[3]!.patientId).toBe('9715010000073');
});

test.each([
  ['is called incomplete', USER_PROFILE_STATUS.INCOMPLETE_PROFILE],
  ['has no status', ''],
])(
  'a profile that %s is completed over the cart, and its form keeps what was typed before an error',
  async (_, status) => {
    const khalid = application.gateway.state.patients['9715010000070']!;
    setExtension(khalid, 'status', status);
    await signIn(KHALID);
    prepare(['HC20']);
    await open();
    await press('Checkout');
    await type('First name', 'Khaled');
    application.gateway.simulatedFailures.push({
      path: 'Patient',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await press('Continue booking');
    await waitFor(() => expect(screen.queryByText('Continue booking')).toBeNull(), waitOptions);

    await press('Checkout');
    expect((await screen.findByLabelText('First name', {}, waitOptions)).props.value).toBe('Khaled');
    await press('Continue booking');
    const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
    await waitFor(() => expect(toast()).toMatch(/You can go on with your booking/), waitOptions);
    await chooseTime();
    await press('Checkout');
    await says('Are the patient and the address right?');
  },
);

test('a patient who leaves while a time is being held isn’t taken to the checkout', async () => {
  await signIn(KHALID);
  prepare(['HC20']);
  await open();
  await press('Checkout');
  await says('Please choose a time');
  await chooseTime();
  await press('Checkout');
  application.gateway.simulatedFailures.push({
    path: 'block',
    mode: 'late',
    status: 500,
    times: 1,
    ms: 1000,
  });
  await press('Confirm');
  // The patient and the time can't be changed at this moment.
  await screen.findByTestId(loader, {}, waitOptions);
  await act(() => navigationRef.goBack());
  await advanceClock(1500);
  expect(getHeldBookings()).toHaveLength(1);
  expect(navigationRef.getCurrentRoute()?.name).not.toBe('HomecareCheckout');
});

test('if the time expires on the payment page, a patient who pays all the same gets the money back, and reads why', async () => {
  await holdTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address, onVisit } = await openedPage();
  // The phone was asleep until the times expired.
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
  expect(getCartServiceIds()).toEqual(['HC20']);
});

test('a paid time that the service refuses to book isn’t shown as booked', async () => {
  await holdTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address, onVisit } = await openedPage();
  const next = await fillIn(application.gateway, address);
  // The service knows of the payment, but the time is only held, not booked.
  getHeldBookings()[0]!.reference = address.split('/').at(-1)!;
  application.gateway.simulatedFailures.push({
    path: 'slots/confirm',
    mode: 'fail',
    status: 400,
    times: 9,
    ms: 0,
  });
  await act(() => onVisit(next));
  await says(/Your time is no longer available/);
  expect(screen.queryByText('Your appointment is confirmed')).toBeNull();
});

test('a failed confirmation is repeated, and then the patient reads the number of the booking', async () => {
  await holdTime();
  const [{ id, heldAs }] = getHeldBookings() as [CareBooking];
  // Until the visit is booked, the service may use the id of the hold as its number.
  changeResponses(`bookings/${heldAs}$`, ({ response: { result } }: Answer) => ({
    response: { result: { ...result, ...(result?.status !== 'BOOKED' && { bookingId: heldAs }) } },
  }));
  await press(/new card/, 'radio');
  await press('Pay now');
  application.gateway.simulatedFailures.push({
    path: 'slots/confirm',
    mode: 'fail',
    status: 503,
    times: 2,
    ms: 0,
  });
  await payOnPage(application.gateway);
  await says('Your appointment is confirmed');
  expect(screen.queryByText(/Booking number/)).toBeNull();
  await screen.findByText(new RegExp(id), {}, { timeout: 60_000 });
  expect(screen.queryByText(new RegExp(heldAs))).toBeNull();
  await waitFor(() => expect(allOpenPayments()).toEqual([]), { timeout: 60_000 });
  await press('See booking details');
  await screen.findByText('AED 150', {}, waitOptions);
});

test('a payment from another phone that a bank still checks is followed here, if the service names it', async () => {
  const { gateway } = application;
  await holdTime();
  await press(/new card/, 'radio');
  await press('Pay now');
  const { address } = await openedPage();
  const order = gateway.state.orders[address.split('/').at(-1)!]!;
  order.state = 'AWAIT_3DS';
  // As if another phone had begun the payment: this one has stored nothing of it.
  await press('Close the payment page');
  forgetPayments();
  changeResponses(`bookings/${getHeldBookings()[0]!.heldAs}$`, ({ response: { result } }: Answer) => ({
    response: { result: { ...result, paymentReference: order.reference } },
  }));
  await press('Pay now');
  await says(/^We’re checking your payment/);
  await fillIn(gateway, address);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  expect(gateway.state.books.charges).toHaveLength(1);
});

test('while a bank checks the payment, cart and appointments say so, and the time isn’t released for another', async () => {
  const { state } = application.gateway;
  await holdTime();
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
  // The whole card can be pressed.
  await fireEvent.press(await says('Payment Being Checked'));
  expect(navigationRef.getCurrentRoute()?.name).toBe('BookingConfirmation');

  await fillIn(application.gateway, address);
  await screen.findByText('Your appointment is confirmed', {}, { timeout: 60_000 });
  await act(() => navigationRef.navigate('HCCart'));
  await says('When should we come?');
  expect(screen.queryByText('Being booked')).toBeNull();
  expect(getHeldBookings()).toMatchObject([{ isConfirmed: true }]);
});

test('the notes for the nurse are still there after the app was closed on the payment page', async () => {
  await holdTime();
  await says('Pay now');
  // The prescription was added on another phone.
  getHeldBookings()[0]!.documents = ['prescription'];
  await type('What are the symptoms?', 'A cough');
  await press('Female', 'radio');
  await press('Pay now');
  await openedPage();
  await screen.unmount();
  clearPage();
  await renderScreens([...homecareScreens, ...placesRoutes]);
  await act(() => navigationRef.navigate('HomecareCheckout', { tempID: getHeldBookings()[0]!.heldAs }));
  expect(await screen.findByDisplayValue('A cough', {}, waitOptions)).toBeOnTheScreen();
  expect(getHeldBookings()).toMatchObject([{ gender: 'Female' }]);
  // A second press clears the choice.
  await press('Female', 'radio');
  await press('Pay now');
  await openedPage();
  expect(getHeldBookings()).toMatchObject([{ symptoms: 'A cough', gender: '', documents: ['prescription'] }]);
  // The nurse also reads what the patient changes after closing the payment page.
  await press('Close the payment page');
  clearPage();
  await type('What are the symptoms?', 'A cough and a fever');
  await press('Pay now');
  await openedPage();
  expect(getHeldBookings()).toMatchObject([{ symptoms: 'A cough and a fever' }]);
});

test('the notes for the nurse and the way to pay stay when a service is added, until the cart is empty', async () => {
  await holdTime();
  await press('Female', 'radio');
  await press('Pay at the visit', 'radio');
  await type('What are the symptoms?', 'A cough');
  const returnToCheckout = async () => {
    await act(() => navigationRef.navigate('HCCart', undefined, { pop: true }));
    await chooseTime();
    await press('Checkout');
    await press('Confirm');
    await says(/We’re keeping this time for you/);
  };
  const bloodTest = { hisid: 'HC1', name: 'Blood test', price: { ServiceId: 'HC1', salesPrice: 120 } };
  await act(() => addToCareCart(bloodTest));
  await returnToCheckout();
  expect(getHeldBookings().at(-1)!.visits[0]!.services).toHaveLength(2);
  expect(await screen.findByDisplayValue('A cough')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: 'Female' })).toBeChecked();
  expect(screen.getByRole('radio', { name: 'Pay at the visit' })).toBeChecked();

  await act(() => removeFromCareCart(['HC1', 'HC20']));
  await act(() => addToCareCart(bloodTest));
  await returnToCheckout();
  expect(screen.queryByDisplayValue('A cough')).toBeNull();
  expect(await screen.findByRole('radio', { name: 'Pay at the visit' })).not.toBeChecked();
});

test('the notes for one patient stay while the user books for another', async () => {
  const notes = () => store.getState().careVisitNotes;
  await holdTime();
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
  await waitFor(() => expect(getCartServiceIds()).toEqual([]), waitOptions);
  expect(notes()).toEqual({ '9715010000073': { symptoms: 'Allergic to latex' } });
});

test('after a hold is lost, nothing leads back to its checkout', async () => {
  await holdTime();
  await says(/We’re keeping this time for you/);
  // After a restart the checkout is open without the cart below it.
  const checkout = { name: 'HomecareCheckout', params: { tempID: getHeldBookings()[0]!.heldAs } } as const;
  await act(() => navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, checkout] }));
  await says(/We’re keeping this time for you/);
  // Another window has held other times, which releases these.
  getHeldBookings()[0]!.isCancelled = true;
  await press('Pay now');
  await press('Choose a time');
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['TabBar', 'HCCart']);
});

test('a patient who keeps the old address after trying another one pays the price of the old one', async () => {
  await signIn(KHALID);
  prepare(['HC1', 'HC4']);
  // Visits cost more in Abu Dhabi, and no therapist comes to this part of Dubai.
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

  // Services that aren't offered there leave the cart without a message: the patient has just agreed to this.
  await fireEvent.press(screen.getAllByText('Change')[1]!);
  await press(/Office/, 'radio');
  await press('Use this address');
  await press('Continue');
  await says('Some services aren’t offered there');
  await act(() => store.dispatch(closeDialog()));
  forgetRecordedEvents();
  await press('Continue');
  await waitFor(() => expect(getCartServiceIds()).toEqual(['HC1']), waitOptions);
  await advanceClock(1000);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBeUndefined();
  expect(recordedEvents('appAnalytics').map(({ args }) => args[0])).not.toContain('remove_from_wishlist');
});

test('a visit that is paid on site is booked once, though the answer was lost', async () => {
  await holdTime();
  await press('Pay at the visit', 'radio');
  loseResponses('POST', 'slots/confirm');
  await press('Confirm booking');
  await says('Your appointment is booked');
  await waitFor(() => expect(getCartServiceIds()).toEqual([]), waitOptions);
});

const goBack = () => act(() => navigationRef.goBack());
const message = () => store.getState().app.CommonUIReducer.dialogData.message;

test('a visit that was booked, though the answer was lost, isn’t booked for another day, too', async () => {
  await holdTime();
  await press('Pay at the visit', 'radio');
  const { fetch } = globalThis;
  // The network fails together with the answer, so that the app can't check the booking either.
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    if (!String(address).includes('slots/confirm')) return answer;
    application.setOnline(false);
    throw new TypeError('Network request failed');
  };
  await press('Confirm booking');
  await waitFor(() => expect(getHeldBookings()).toMatchObject([{ isConfirmed: true }]), waitOptions);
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
  // As long as the server doesn't say what has happened to the first booking, no other time is held.
  application.gateway.simulatedFailures.push({
    path: 'v1/bookings/',
    mode: 'fail',
    status: 503,
    times: 1,
    ms: 0,
  });
  await bookAgain();
  expect(getHeldBookings()).toHaveLength(1);
  await bookAgain();
  await says('Your appointment is booked');
  expect(message()).toMatch(/^Your first try has arrived after all/);
  expect(getHeldBookings()).toHaveLength(1);
  await waitFor(() => expect(getCartServiceIds()).toEqual([]), waitOptions);

  // A little later the same service can be booked again, for example for somebody else.
  prepare(['HC20']);
  await act(() => navigationRef.navigate('HCCart'));
  await bookAgain();
  await says(/We’re keeping this time for you/);
});

test.each([
  ['the cart', () => holdTime().then(goBack)],
  ['the screen for several visits', () => planSecondVisit().then(chooseTime)],
])(
  'services that another phone has booked from the same cart aren’t booked again from %s',
  async (_, begin) => {
    await begin();
    const before = getHeldBookings().length;
    application.gateway.state.careCarts['cart-khalid']!.entries = [];
    await press('Checkout');
    if (before) await press('Confirm');
    await says('Your cart is empty');
    expect(getHeldBookings()).toHaveLength(before);
  },
);

test('services that another phone has booked meanwhile leave the cart', async () => {
  await holdTime();
  await type('What are the symptoms?', 'A cough');
  await press('Pay at the visit', 'radio');
  getHeldBookings()[0]!.isConfirmed = true;
  await press('Confirm booking');
  await says('Your appointment is booked');
  await waitFor(() => expect(getCartServiceIds()).toEqual([]), waitOptions);
});

test.each([
  ['one visit', () => holdTime()],
  [
    'several visits',
    async () => {
      await planSecondVisit();
      await chooseTime();
      await press('Checkout');
    },
  ],
])(
  'the nurse gets the address and the phone number that were corrected on another phone: %s',
  async (_, book) => {
    const corrected = { flatNumber: '2310', mobileNumber: '+971-509999999' };
    changeResponses<{ data: object[] }>('address-service/v1/addresses$', ({ data: [home, ...others] }) => ({
      data: [{ ...home, ...corrected }, ...others],
    }));
    await book();
    await says(/We’re keeping this time for you/);
    const address = expect.stringMatching(/^2310, Boulevard Point/);
    expect(getHeldBookings()).toMatchObject([{ customer: { address, phone: corrected.mobileNumber } }]);
  },
);

test('unread addresses don’t count as missing, and another phone doesn’t change the address of the visit', async () => {
  await signIn(KHALID);
  prepare(['HC3']);
  const { gateway } = application;
  gateway.simulatedFailures.push({ path: 'v1/addresses', mode: 'fail', status: 500, times: 1, ms: 0 });
  gateway.simulatedFailures.push({ path: 'v1/services', mode: 'fail', status: 500, times: 1, ms: 0 });
  await open();
  await says('We couldn’t load your addresses.');
  // If the needs of a service can't be read, the cart doesn't say that it needs nothing.
  await says(/^We couldn’t load what these services need/);
  for (const address of gateway.state.addresses['9715010000070']!)
    address.selected = address.addressType === 'Office';
  await chooseTime();
  await press('Checkout');
  await says('Are the patient and the address right?');
  expect(await screen.findAllByText(/Boulevard Point/, {}, waitOptions)).toHaveLength(2);
  await press('Cancel');
  await press('Try again');
  await says(/Prescription needed/);
});

/*
 * Follows a visit through its details page, its medical record, the waiting room and the orders
 * that come after it. beforeEach renders the screens, with placeholders for some routes they lead
 * to, and signs in. A test then often changes the visit '400005' with startIn or setExtensions, or
 * takes the finished visit '400004', and calls open to navigate and let a second pass. Changes in
 * the gateway's state are what later requests find, whereas changeResponses rewrites the answers.
 * Time is simulated, so polling, deadlines and expiring tokens are driven by advanceClock or by
 * setting the system time.
 */
import CookieManager from '@preeternal/react-native-cookie-manager';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { Appointment, Bundle } from 'fhir/r4';
import { ActionSheetIOS, Linking } from 'react-native';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { toExtensions } from '@/base/helpers/fhir';
import { createStack } from '@/base/navigation/createStack';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { removePaymentsFor, savePayment } from '@/features/payment/data/openPayments';
import { getOrderDetails } from '@/features/pharmacy/data/orders';
import type { LocationSelectionParams } from '@/features/places/logic/addressScreenParams';
import { leaveMap } from '@/features/places/logic/leaveMap';
import { saveAddress } from '@/features/places/logic/saveAddress';
import { placesRoutes } from '@/features/places/routes';
import { deviceEvents } from '@/platform/events';
import { getAppConfig } from '@/server/configuration/appConfig';
import { GET_ACCESS_TOKEN_API } from '@/server/network/refresh';
import { sendRequest } from '@/server/network/sendRequest';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { withExtensions } from '../../../../gateway/bookings/extensions';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { settleWithClock, advanceClock } from '../../../../testing/clock';
import { loseResponses } from '../../../../testing/paymentPage';
import { renderScreens } from '../../../../testing/renderScreens';
import { labelPattern, press } from '../../../../testing/userActions';
import { appointmentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
// A string as component renders as a plain host element of that name. That lets webView find it by
// type, read the source it was given, and call its onMessage as a page would.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const Empty = () => null;
/**
 * MyRecords lies two levels down, in TabBar and then Account. 'Back to records' can be checked
 * with it, since getCurrentRoute returns the innermost focused route and not TabBar.
 */
const Account = createStack(['Profile', 'MyRecords'].map(name => ({ name, component: Empty })) as never);
const TabBar = createStack([{ name: 'Account', component: Account }] as never);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await renderScreens([
    ...appointmentScreens,
    ...placesRoutes,
    { name: 'TabBar', component: TabBar },
    { name: 'OnboardingWizardAT', component: Empty },
    { name: 'DoctorBookAppointment', component: Empty },
  ]);
  await signIn('501000000');
  await advanceClock(1000);
});
const open = async (name: RouteName, params: object) => {
  await act(async () => openRoute(name, params));
  await advanceClock(1000);
};
/** Moves the next visit to another time. */
const startIn = (minutes: number) => {
  const { appointments } = application.gateway.state;
  // A visit lasts 20 minutes here, so startIn(-25) gives one that ended 5 minutes ago, and
  // startIn(-2) one that still runs for 18. The object in the gateway is replaced, so an open page
  // learns of it with a later request. Call this before setting a different status, because it
  // writes the status too.
  const [start, end] = [minutes, minutes + 20].map(ahead =>
    new Date(Date.now() + ahead * 60_000).toISOString(),
  );
  // After the call, the patient counts as arrived.
  const status = minutes < 0 ? 'arrived' : 'booked';
  appointments['400005'] = { ...appointments['400005']!, status, start, end };
};
/**
 * The result is undefined if there is no web page, in spite of the exclamation mark, and the test
 * of the foreign website relies on this.
 */
const webView = () => screen.root!.queryAll(({ type }) => type === 'WebView')[0]!;

test('medicines are ordered once, to the address that was selected last, and only for their own visit', async () => {
  const { state, simulatedFailures } = application.gateway;
  // Read through a function because the entry for the encounter doesn't exist until something is
  // ordered.
  const orders = () => state.prescriptionOrders.E400004?.medicines;
  // Sends the event that reports a chosen address. It also names the visit for which the address
  // is meant, which lets the page ignore a choice it didn't ask for or one that belongs to another
  // visit.
  const choose = async (id: string, visit: string) => {
    const address = { id, formattedAddress: 'Villa 12, Dubai', latLong: '25.15,55.3' };
    await act(async () =>
      deviceEvents.emit('orderPrescriptionIntiated', { address, appoinmentData: { id: visit } }),
    );
    await advanceClock(1000);
  };
  await open('MyAppointmentsDetails', { id: '400004' });
  await choose('before any order', '400004');
  expect(orders()).toBeUndefined();

  await press('Order medicines');
  await choose('of another visit', '400001');
  expect(orders()).toBeUndefined();
  // This one order fails, yet the chosen address stays selected: the next attempt needs no new
  // choice, just 'Confirm', and goes to '9715010000000-2'.
  simulatedFailures.push({ path: 'prescription-orders', mode: 'fail', status: 500, times: 1, ms: 0 });
  await choose('9715010000000-2', '400004');
  expect(orders()).toBeUndefined();

  await press('Order medicines');
  await press('Confirm');
  expect(orders()).toMatchObject({ address: { id: '9715010000000-2' }, userId: '9715010000000' });
  expect(screen.getByText('Thank you for your order')).toBeOnTheScreen();
  expect(screen.getByText('You pay when they arrive.')).toBeOnTheScreen();
});

test('medicines are ordered even if the patient goes back meanwhile, and no screen opens above the next one', async () => {
  const { state, simulatedFailures } = application.gateway;
  await open('MyAppointmentsDetails', { id: '400004' });
  await press('Order medicines');
  // The zone lookup is held up for 3 seconds, so the order is still under way when the patient
  // goes back. Five seconds later it has been placed, and its confirmation is given as a message,
  // because a thank-you screen would cover whatever the patient is looking at by then.
  simulatedFailures.push({ path: 'zones/lookup', mode: 'late', status: 0, times: 9, ms: 3000 });
  await press('Confirm');
  await act(() => navigationRef.goBack());
  const previousRoute = navigationRef.getCurrentRoute()?.name;
  await advanceClock(5000);
  expect(state.prescriptionOrders.E400004?.medicines).toBeDefined();
  expect(navigationRef.getCurrentRoute()?.name).toBe(previousRoute);
  const { message } = application.store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Thank you for your order');
});

test.each([
  ['Order medicines', 'medicines', 'Your medicines come to '],
  ['Order lab tests', 'labTests', 'A nurse comes to '],
] as const)(
  '%s: if the answer to the first try was lost, nothing is ordered twice, and the patient sees the first address',
  async (button, kind, sentence) => {
    const { addresses, prescriptionOrders } = application.gateway.state;
    const [first, second] = addresses['9715010000000']!;
    const choose = async (address: object) => {
      await press(button);
      await act(async () =>
        deviceEvents.emit('orderPrescriptionIntiated', {
          address,
          appoinmentData: { id: '400004' },
        } as never),
      );
      await advanceClock(1000);
    };
    await open('MyAppointmentsDetails', { id: '400004' });
    // The gateway carries out the order, but the app doesn't get the answer. The two kinds use
    // different endpoints, so the answer to lose has to be picked by kind.
    loseResponses('POST', kind === 'medicines' ? 'prescription-orders' : '/notification');
    await choose(first!);
    expect(screen.queryByText('Thank you for your order')).toBeNull();
    await choose(second!);
    // The second attempt with another address must not replace the stored order. The page then
    // shows the address that the gateway has, which is the first one, and a message explains why.
    expect(prescriptionOrders.E400004?.[kind]).toMatchObject({ address: { id: first!.id } });
    expect(screen.getByText(new RegExp(`^${sentence}${first!.flatNumber}`))).toBeOnTheScreen();
    const { message } = application.store.getState().app.CommonUIReducer.dialogData;
    expect(message).toMatch(/^Your first try has arrived/);
  },
);

test.each([
  ['Order medicines', 'medicines', 'We don’t deliver to this address yet', 'You pay when they arrive.'],
  ['Order lab tests', 'labTests', 'We don’t visit this address yet', /tell you what the tests cost/],
] as const)(
  '%s: a patient can’t order to an address in another country, and learns about the price before ordering',
  async (...row) => {
    const [button, kind, obstacle, price] = row;
    const { addresses, prescriptionOrders } = application.gateway.state;
    const [home, office] = addresses['9715010000000']!;
    // In Riyadh.
    Object.assign(home!, { latLong: '24.69,46.68', selected: true });
    await open('MyAppointmentsDetails', { id: '400004' });
    await press(button);
    expect(screen.getByText(obstacle)).toBeOnTheScreen();
    expect(screen.getByText(price)).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    // Choosing among existing addresses counts as the confirmation: the order is placed after 'Use
    // this address', with no further press on 'Confirm'.
    await press('Change');
    await press(/^Parents/, 'radio');
    await press('Use this address');
    await advanceClock(1000);
    expect(prescriptionOrders.E400004?.[kind]).toMatchObject({ address: { id: office!.id } });
  },
);

test('a patient can’t change the address of an order that is being sent', async () => {
  const { prescriptionOrders } = application.gateway.state;
  await open('MyAppointmentsDetails', { id: '400004' });
  await press('Order medicines');
  // The order waits 4 seconds for the zone answer. Until then nothing is stored, and without the
  // 'Change' button the address on the screen can't come to differ from the one being sent.
  application.gateway.simulatedFailures.push({
    path: 'zones',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 4000,
  });
  await press('Confirm');
  expect(prescriptionOrders.E400004).toBeUndefined();
  expect(screen.queryByRole('button', { name: labelPattern('Change') })).toBeNull();
  await advanceClock(4000);
  // An empty object matches whatever object is stored there, so this checks just that the
  // medicines were ordered.
  expect(prescriptionOrders.E400004).toMatchObject({ medicines: {} });
});

test('a patient whose addresses can’t be read can try again, and isn’t asked to add one', async () => {
  // At most two requests fail, so the one sent by 'Try again' gets the list. A failed load must
  // not be taken for an empty list, which would offer 'Add address'.
  const fault = { path: '/addresses', mode: 'fail', status: 500, times: 2, ms: 0 } as const;
  application.gateway.simulatedFailures.push({ ...fault });
  await open('MyAppointmentsDetails', { id: '400004' });
  await press('Order medicines');
  expect(screen.getByText('We couldn’t load your addresses.')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Add address' })).toBeNull();
  await press('Try again');
  expect(screen.getByRole('button', { name: 'Confirm' })).toBeEnabled();
});

test('a test that the doctor adds later is ordered separately', async () => {
  const { prescriptionOrders } = application.gateway.state;
  await open('MyAppointmentsDetails', { id: '400004' });
  await press('Order lab tests');
  await press('Confirm');
  const ordered = () => (prescriptionOrders.E400004!.labTests as { content: object }).content;
  expect(ordered()).toEqual({ labOrders: 'Complete blood count,Vitamin D' });
  // Clears the gateway's copy so that the next order is seen by itself. If the app sent the two
  // earlier tests again, they would be in its content.
  prescriptionOrders.E400004 = {};

  // The name contains a comma, the same character that separates the tests in labOrders. Code that
  // splits the joined text into names would take this one for two tests.
  const added = {
    resourceType: 'DiagnosticReport',
    status: 'registered',
    code: { text: 'Potassium, urgent' },
  };
  const restoreResponses = changeResponses('/prescription/E400004', ({ entry, ...answer }: Bundle) => ({
    ...answer,
    entry: [...entry!, { resource: added }],
  }));
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  await press('Order lab tests');
  await press('Confirm');
  expect(ordered()).toEqual({ labOrders: 'Potassium, urgent' });
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: 'Order lab tests' })).toBeNull();
  restoreResponses();
});

test('a doctor’s note that was withdrawn disappears, with its order buttons', async () => {
  await open('MyAppointmentsDetails', { id: '400004' });
  expect(screen.getByText(/^An allergic rash/)).toBeOnTheScreen();
  // With a status of 403 the note may no longer be read, so what was loaded earlier has to go. A
  // status of 500 is handled differently: it leads to a message and 'Try again'.
  application.gateway.simulatedFailures.push({
    path: '/prescription/',
    mode: 'fail',
    status: 403,
    times: 9,
    ms: 0,
  });
  // Makes the open page read its data again without any navigation.
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  expect(screen.queryByText(/^An allergic rash/)).toBeNull();
  expect(screen.queryByRole('button', { name: 'Order medicines' })).toBeNull();
});

test('a visit is shown as cancelled even if the answer to its cancellation was lost', async () => {
  startIn(120);
  await open('MyAppointmentsDetails', { id: '400005' });
  await press('Cancel booking');
  await press('I feel better', 'radio');
  // The cancellation reaches the gateway and its answer is dropped, so the app sees a failure for
  // something that has in fact happened.
  loseResponses('PUT', '400005');
  await press('Cancel appointment');
  expect(screen.getByText('Cancelled')).toBeOnTheScreen();
});

test('after an order, a text replaces the order button, also on other devices', async () => {
  // Orders, returns to the visit and checks that the button is gone. The thank-you screen is on
  // top after 'Confirm', which is why one step back leads to the visit again.
  const order = async (button: string) => {
    await press(button);
    await press('Confirm');
    navigationRef.goBack();
    await advanceClock(1000);
    expect(screen.queryByRole('button', { name: button })).toBeNull();
  };
  await open('MyAppointmentsDetails', { id: '400004' });
  await order('Order medicines');
  expect(screen.getByText(/^You’ve ordered these medicines/)).toBeOnTheScreen();
  await order('Order lab tests');
  // Leaving the page and opening it anew shows that the text doesn't depend on the state of the
  // page from which the order was sent.
  await act(async () => navigationRef.goBack());
  await open('MyAppointmentsDetails', { id: '400004' });
  expect(screen.getByText(/^You’ve ordered these tests/)).toBeOnTheScreen();
  await open('PrescriptionDetails', { encounterId: 'E400004' });
  expect(screen.getByText('This has been ordered.')).toBeOnTheScreen();
});

test('a patient reads in a record all that the doctor has written, and orders the medicines from there', async () => {
  await open('PrescriptionDetails', { encounterId: 'E400004' });
  expect(screen.getByText('7400004')).toBeOnTheScreen();
  expect(screen.getByText(/^An allergic rash/)).toBeOnTheScreen();
  expect(screen.getByText('Vitamin D')).toBeOnTheScreen();
  expect(application.gateway.state.viewedRecords).toContain('E400004');
  await press('Cetirizine 10 mg, For a runny nose or itching');
  expect(screen.getByText(/^Once a day, in the evening/)).toBeOnTheScreen();

  // A newly added address is shown to the patient before the order is sent.
  const { addresses, placedOrders, prescriptionOrders } = application.gateway.state;
  // Copied from the second address before the list is emptied. With the empty list the order
  // starts without an address, and the list is filled again before the event is sent, as if the
  // address had just been saved.
  const address = { ...addresses['9715010000000']![1]!, userName: 'Noura Saif' };
  addresses['9715010000000'] = [];
  await press('Order medicines');
  addresses['9715010000000'] = [address];
  await act(async () =>
    deviceEvents.emit('orderPrescriptionIntiated', { address, appoinmentData: { id: 'E400004' } }),
  );
  await advanceClock(1000);
  // Unlike a choice among existing addresses, a new one doesn't send the order by itself;
  // 'Confirm' is still needed.
  expect(prescriptionOrders.E400004).toBeUndefined();
  await press('Confirm');
  expect(prescriptionOrders.E400004?.medicines).toMatchObject({
    businessUnit: 'RX_records',
    userRecordQmxId: 'E400004',
    userId: '9715010000000',
  });
  // The newest order is the last in placedOrders. Its details show that the delivery goes to the
  // name on the address, 'Noura Saif', and not to that of the account holder.
  const params = { orderId: placedOrders.at(-1)!.id, isRxOrder: true, isFlash: false };
  const { body } = await sendRequest(getOrderDetails, { params });
  expect(body!.orders.delivery_details!.delivery_name).toBe('Noura Saif');
  await press('Back to records');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyRecords',
    params: { patientId: '9715010000000' },
  });
});

test('a prescription distinguishes a son from a parent of the same name, books for the son, and hides missing values', async () => {
  const { appointments, patients } = application.gateway.state;
  const [mother, son] = [patients['9715010000000']!, patients['9715010000001']!];
  son.name = mother.name;
  // Signing in a second time loads the changed name; the profiles from beforeEach still have the
  // old one.
  await signIn('501000000');
  const participant = structuredClone(appointments['400004']!.participant);
  participant.find(({ actor }) => actor?.type === 'Patient')!.actor!.reference = son.id;
  appointments['400004'] = { ...appointments['400004']!, participant };
  // The medical records have another id for the son.
  changeResponses('E400004', (answer: object) =>
    JSON.parse(
      JSON.stringify(answer).replaceAll('"url":"duration"', '"url":"none"').replaceAll(son.id!, 'H77'),
    ),
  );
  // In this record the url 'duration' has become 'none', and the son's id 'H77'. The first hides
  // 'For how long'. The second means that the relation and the profileId below can't be found by
  // comparing the record's id with the family.
  await open('PrescriptionDetails', { encounterId: 'E400004' });
  expect(screen.getByText('Mariam Al Mazrouei (Son)')).toBeOnTheScreen();
  await press(/^Loratadine syrup/);
  expect(screen.getByText('How often')).toBeOnTheScreen();
  expect(screen.queryByText('For how long')).toBeNull();
  await press('Book a consultation');
  expect(navigationRef.getCurrentRoute()!.params).toMatchObject({ profileId: son.id });
});

test('a patient books the doctor of a prescription again, for the same kind of visit, or one of the same speciality', async () => {
  const { appointments } = application.gateway.state;
  const online = toExtensions({ appointmentMode: 'Online' });
  appointments['400004'] = withExtensions(appointments['400004']!, online);
  // Returns the params of the booking screen, which stays open on top of the record. That is why
  // the test goes back twice before it calls this again.
  const book = async (params?: object) => {
    await open('PrescriptionDetails', { encounterId: 'E400004', ...params });
    await press('Book a consultation');
    return navigationRef.getCurrentRoute()!.params;
  };
  const previousDoctor = { name: 'Dr. Nour Khoury', speciality: 'Dermatology' };
  expect(await book()).toMatchObject({ selectedConsultation: 'Online', previousDoctor });

  // Of visits outside the app, only the list of records knows the doctor's speciality.
  application.gateway.simulatedFailures.push({
    path: 'Appointment/',
    mode: 'fail',
    status: 404,
    times: 9,
    ms: 0,
  });
  await act(async () => navigationRef.goBack());
  await act(async () => navigationRef.goBack());
  // These values are passed under the names that the route's params use. With the appointment
  // answering 404, the page has to take the doctor and the speciality from them.
  const { name: Doctor_Name, speciality: Speciality } = previousDoctor;
  expect(await book({ Doctor_Name, Speciality })).toMatchObject({ previousDoctor });
});

test('the waiting room receives the session and can send commands, but another website can’t even open', async () => {
  // Cookies carry the session, so the calls of set show which address receives it. For a foreign
  // address there must be none, even though the route says isSignedIn.
  const set = jest.spyOn(CookieManager, 'set');
  await open('Webview', { uri: 'https://other.example/', isSignedIn: true });
  expect(set).not.toHaveBeenCalled();
  expect(webView()).toBeUndefined();
  navigationRef.goBack();
  await advanceClock(500);

  await press('Go to the waiting room');
  // Entering the waiting room is itself the check-in for a call.
  expect(application.gateway.state.appointments['400005']!.status).toBe('arrived');
  const url = WAITING_ROOM_URL('400005');
  expect(webView().props.source).toEqual({ uri: `${url}&language=en` });
  // The four cookies are set for the exact address of the waiting room, and the order of their
  // names is compared too.
  expect(set.mock.calls.map(([address, { name }]) => [address, name])).toEqual(
    ['kcIdToken', 'kcRefreshToken', 'kcToken', 'userId'].map(name => [url, name]),
  );

  // The sender's address defaults to the waiting room. A message is judged by it as well as by its
  // text: the same VIDEO_CALL_END that later ends the call has no effect when it comes from
  // another site.
  const postMessage = async (data: string, from = url) => {
    await act(async () => webView().props.onMessage({ nativeEvent: { url: from, data } }));
    await advanceClock(1000);
  };
  await postMessage('VIDEO_CALL_END', 'https://other.example/');
  // JSON without a command, a plain word and JSON that breaks off: none of them may throw or close
  // the page. They are sent one after another, so that each is handled before the next.
  for (const text of ['null', '{}', 'SHOW_NAVBAR', '{"isFromMounjaro":']) await postMessage(text);
  expect(navigationRef.getCurrentRoute()!.name).toBe('Webview');
  await postMessage('HIDE_NAVBAR');
  expect(screen.queryByRole('header', { name: 'Waiting room' })).toBeNull();

  await postMessage('VIDEO_CALL_END');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: '400005', encounterId: 'E400005', isFromPostConsultation: true, isPresent: true },
  });
  // Neither the call nor the screen from which it was opened is below this screen.
  const underneath = navigationRef.getRootState()!.routes.slice(0, -1);
  expect(underneath.map(({ name }) => name)).toEqual(['MyAppointmentsListing']);
});

test('a patient who has closed the question for an address returns to the home page, and not to the waiting room', async () => {
  await press('Go to the waiting room');
  const url = WAITING_ROOM_URL('400005');
  await act(async () => webView().props.onMessage({ nativeEvent: { url, data: 'ADDRESS_CLOSED' } }));
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()!.name).toBe('MyAppointmentsListing');
  // If the waiting room had stayed in the stack, it would appear here instead of the home tabs.
  await act(async () => navigationRef.goBack());
  expect(navigationRef.getRootState()!.routes.at(-1)!.name).toBe('TabBar');
});

test('a patient sees that a bank is checking the payment, and later that the visit is paid', async () => {
  const { appointments } = application.gateway.state;
  const setPaid = (paymentCompleted: string) => {
    appointments['400005'] = withExtensions(appointments['400005']!, toExtensions({ paymentCompleted }));
  };
  setPaid('false');
  startIn(120);
  await open('MyAppointmentsDetails', { id: '400005' });
  const payButton = () => screen.queryByRole('button', { name: 'Pay now' });
  expect(payButton()).toBeOnTheScreen();
  // The state is left out here and added when the payment is saved under the visit's id. With
  // 'atBank' the page replaces the button by a text, so that the patient doesn't pay twice.
  const payment = {
    kind: 'visit',
    order: {},
    paymentOrder: { reference: 'R1' },
    method: '',
    since: 0,
    begunAt: 0,
  };
  await act(() => savePayment('400005', { ...payment, state: 'atBank' }));
  expect(screen.getByText(/^We’re checking your payment/)).toBeOnTheScreen();
  expect(payButton()).toBeNull();

  // The gateway has to know of the payment before the open payment is removed. In the other order
  // the page could read the visit as unpaid and offer 'Pay now' again.
  setPaid('true');
  await act(() => removePaymentsFor('visit', '400005'));
  await advanceClock(1000);
  expect(screen.getByText('Confirmed')).toBeOnTheScreen();
  expect(payButton()).toBeNull();
});

/**
 * Changes values of the next visit at the gateway and leaves its time alone, so it can be combined
 * with startIn in either order. Use it before the page is opened, so that the first load contains
 * the change.
 */
const setExtensions = (values: Parameters<typeof toExtensions>[0]) => {
  const { appointments } = application.gateway.state;
  appointments['400005'] = withExtensions(appointments['400005']!, toExtensions(values));
};

// The number is the start in minutes from now. With calls of 20 minutes, -2 leaves 18 minutes and
// -18 leaves 2. Before the start, payment is urgent and its button comes first; afterwards, moving
// the call comes first.
test.each([
  ['before its start', 20, ['Pay now', 'Reschedule appointment'], /^Please pay before/],
  ['after its start', -2, ['Reschedule appointment', 'Pay now'], /^This call is planned to end at \d/],
  [
    'shortly before its end',
    -18,
    ['Reschedule appointment', 'Pay now'],
    /^This call is planned to end at \d/,
  ],
])(
  'an unpaid call %s: the order of the buttons, and how long the patient can pay',
  async (_, minutes, order, message) => {
    setExtensions({ paymentCompleted: 'false' });
    startIn(minutes);
    await open('MyAppointmentsDetails', { id: '400005' });
    const names = screen
      .getAllByText(/^(Pay now|Reschedule appointment)$/)
      .map(({ props }) => props.children);
    expect(names).toEqual(order);
    expect(screen.getByText(message)).toBeOnTheScreen();
    expect(!!screen.queryByText('You can pay until the call begins.')).toBe(minutes > 0);
  },
);

test('a patient reads until when the fee of a call has to be known', async () => {
  setExtensions({ paymentCompleted: 'false', paymentAmount: '-' });
  startIn(20);
  // Without a slot, the gateway can't calculate the fee.
  application.gateway.state.appointments['400005']!.slot = [];
  // With '-' as the amount and no slot there is no fee to show, so the page has to name a deadline
  // in place of a price.
  await open('MyAppointmentsDetails', { id: '400005' });
  expect(
    screen.getByText(/^If we don’t know your fee before .* your doctor can’t call you/),
  ).toBeOnTheScreen();
});

test('a patient who pays at the clinic sees that an insurance may change the price, and isn’t urged to pay now', async () => {
  const { appointments } = application.gateway.state;
  setExtensions({ appointmentMode: 'In-Person', paymentCompleted: 'false', paymentChoice: 'payatclinic' });
  startIn(120);
  const visit = appointments['400005']!;
  const clinic = { type: 'Location', extension: toExtensions({ facilityType: 'Clinic' }) };
  const participant = [...visit.participant, { status: 'accepted' as const, actor: clinic }];
  // The Location with its facilityType is added to the existing participants, so the doctor and
  // the patient stay. Although the visit is unpaid and still to come, rescheduling is offered
  // before paying, the reverse of an unpaid call before its start.
  appointments['400005'] = { ...visit, slot: [], participant };
  await open('MyAppointmentsDetails', { id: '400005' });
  const names = screen.getAllByText(/^(Pay now|Reschedule appointment)$/).map(({ props }) => props.children);
  expect(names).toEqual(['Reschedule appointment', 'Pay now']);
  expect(screen.getByText(/^This is the price without insurance/)).toBeOnTheScreen();
});

test.each(['Missed', 'Noshow'])(
  'a patient who has missed a call still sees what was paid, and whom to ask: %s',
  async status => {
    const { appointments } = application.gateway.state;
    startIn(-40);
    // startIn has just set 'arrived' because the time is negative. The patient didn't come, so the
    // status is put back to 'booked'; in the other order startIn would overwrite it.
    appointments['400005'] = { ...appointments['400005']!, status: 'booked' };
    // Hospitals have two names for this state.
    const restore = changeResponses('/400005', body =>
      JSON.parse(JSON.stringify(body).replaceAll('"Missed"', `"${status}"`)),
    );
    await open('MyAppointmentsDetails', { id: '400005' });
    restore();
    expect(screen.getByText(status)).toBeOnTheScreen();
    expect(screen.getByText(/^Paid by/)).toBeOnTheScreen();
    expect(screen.getByText(/^If you have any questions, call our/)).toBeOnTheScreen();
  },
);

test('a patient whose paid time slot was lost can ask for a refund, and can’t enter the waiting room', async () => {
  startIn(20);
  const paymentOrder = { reference: 'R1', amount: { value: 15_000, currencyCode: 'AED' } };
  // The payment of 15,000 hundredths, or AED 150, has gone through, and 'refundDue' marks it as
  // one to be returned. The gateway's visit still counts as booked, so the missing buttons follow
  // from this saved payment.
  const payment = {
    kind: 'visit',
    paymentOrder,
    method: '',
    since: 0,
    begunAt: 0,
    state: 'refundDue' as const,
  };
  const appointment = application.gateway.state.appointments['400005']!;
  await act(() => savePayment('400005', { ...payment, order: { appointment } }));
  await open('MyAppointmentsDetails', { id: '400005' });
  expect(screen.getByText(/^This is no longer available, though you’ve paid/)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /waiting room|another time/i })).toBeNull();
  await press('Ask for a refund');
  expect(application.gateway.state.appointments['400005']!.status).toBe('cancelled');
  expect(screen.getByText(/^Your money is on its way back/)).toBeOnTheScreen();
});

test('a patient can call a clinic and find it on the map, with the details from the doctor’s record, which may be read late', async () => {
  // This call and the next would leave the app for the phone or a map, so both are replaced and
  // their arguments recorded.
  const dial = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const offerMaps = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockReturnValue();
  // The visit '400002' belongs to this account and not to the one from beforeEach.
  await signIn('501000007');
  const { simulatedFailures } = application.gateway;
  // The doctor's record fails once. The next reading, set off by 'OpenedAgain', supplies the
  // details, so the buttons have to work with data that arrives after the page was first shown.
  simulatedFailures.push({ path: 'cms/v1/doctor', mode: 'fail', status: 500, times: 1, ms: 0 });
  await act(async () => navigationRef.navigate('MyAppointmentsDetails', { id: '400002' }));
  await advanceClock(1000);
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  await press('Call');
  await press('Show on the map');
  expect(dial.mock.calls).toEqual([['tel:+97140001010']]);
  expect(offerMaps).toHaveBeenCalled();
});

test('the session of the waiting room is renewed before the page opens, and during the call', async () => {
  const { tokenSeconds } = application.gateway;
  // The lifetime applies to tokens issued from now on: this session gets 50 seconds, and the one
  // after its renewal 90. Fifty are too few for the page, so the session is renewed before it
  // opens.
  tokenSeconds.access = 50;
  await signIn('501000000');
  tokenSeconds.access = 90;
  // spyOn returns the existing spy if an earlier test has already replaced set, so the calls
  // recorded until now are cleared.
  const set = jest.spyOn(CookieManager, 'set').mockClear();
  // Takes the refresh token out of the cookies and decodes its Base64 value. The other cookies
  // yield an empty array, which flatMap drops.
  const tokens = () =>
    set.mock.calls.flatMap(([, { name, value }]) => (name === 'kcRefreshToken' ? [atob(value)] : []));
  // The cookie holds the token in quotation marks that are percent-encoded twice: the mark becomes
  // %22, and then its percent sign becomes %25, which gives %2522.
  const getStoredToken = () => `%2522${refreshTokenOf(application.store.getState())}%2522`;
  const previousToken = getStoredToken();
  await open('Webview', { uri: WAITING_ROOM_URL('400005'), isSignedIn: true });
  expect(tokens()).toEqual([getStoredToken()]);
  expect(getStoredToken()).not.toBe(previousToken);

  // Opening took a second, so about 58 of the 90 seconds are left after this step. By then a
  // second renewal has reached the cookies while the page stayed open.
  await advanceClock(31_000);
  expect(tokens()).toEqual([expect.anything(), getStoredToken()]);
});

test('the page also opens if another request renews the session at the same moment', async () => {
  // This token was issued in beforeEach, before the lifetime was cut to 50 seconds. It plays the
  // part of what the other request has obtained.
  const newer = accessTokenOf(application.store.getState());
  application.gateway.tokenSeconds.access = 50;
  await signIn('501000000');
  const refresh_token = refreshTokenOf(application.store.getState());
  // The clock isn't moved after this, unlike in open, so the other result can arrive while the
  // page is still busy with its own renewal.
  await act(async () =>
    navigationRef.navigate('Webview', { uri: WAITING_ROOM_URL('400005'), isSignedIn: true }),
  );
  await act(async () =>
    application.store.dispatch(GET_ACCESS_TOKEN_API.success({ access_token: newer, refresh_token })),
  );
  await advanceClock(1000);
  expect(webView()).toBeDefined();
});

test.each([
  ['their own', '9715010000000', 'OnboardingWizardAT'],
  ['a relative’s', '9715010000001', 'Webview'],
])('account holders are asked about their health at %s visit', async (_, reference, name) => {
  const uri = WAITING_ROOM_URL('400005');
  const participant = [{ status: 'accepted', actor: { type: 'Patient', reference } }];
  await open('Webview', { uri, isSignedIn: true, appoitmentDetail: { participant } });
  // The command comes as JSON text, as a web page would send it. For the account holder it opens
  // the health questions; at a relative's visit the same message leaves the waiting room open.
  const nativeEvent = { url: uri, data: JSON.stringify({ hpTypeValue: 'HEALTH_PROFILE_CREATE' }) };
  await act(async () => webView().props.onMessage({ nativeEvent }));
  expect(navigationRef.getCurrentRoute()!.name).toBe(name);
});

test('a patient who checks in at the clinic learns whether the hospital knows about it', async () => {
  const { state } = application.gateway;
  const visit = state.appointments['400005']!;
  // Replaces the mode and keeps the other extensions, which turns the call into a visit at the
  // clinic, where the patient checks in by hand.
  const extension = visit.extension!.map(entry =>
    entry.url === 'appointmentMode' ? { ...entry, valueString: 'In-Person' } : entry,
  );
  state.appointments['400005'] = { ...visit, extension };
  await open('MyAppointmentsDetails', { id: '400005' });
  const dialog = () => application.store.getState().app.CommonUIReducer.dialogData;
  const title = () => dialog().title;
  // The question is answered by calling its handler from the store. The status is checked before
  // that, and since checkIn runs twice, the second run also proves that the failed attempt didn't
  // mark the visit as arrived.
  const checkIn = async () => {
    await press('I’ve arrived at the clinic');
    expect(title()).toMatch(/^Are you at /);
    expect(state.appointments['400005']!.status).not.toBe('arrived');
    await act(async () => dialog().onAcceptClick!());
    await advanceClock(1000);
  };
  application.gateway.simulatedFailures.push({
    path: '/Encounter/',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await checkIn();
  expect(title()).toBe('Your check-in isn’t complete');
  await checkIn();
  expect(title()).toBe('You’re checked in');
  expect(navigationRef.getCurrentRoute()!.name).toBe('MyAppointmentsDetails');
});

test('the screen of a visit is updated when the waiting room opens, and when the doctor has written something', async () => {
  startIn(45);
  await open('MyAppointmentsDetails', { id: '400005' });
  const enter = () => screen.getByRole('button', { name: 'Go to the waiting room' });
  expect(enter()).toBeDisabled();
  // 45 minus 16 leaves 29 minutes before the start. The button becomes usable while the page is
  // open, without any action by the patient.
  await advanceClock(16 * 60_000);
  expect(enter()).toBeEnabled();

  application.gateway.simulatedFailures.push({
    path: '/prescription/',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  // Moves the visit so that it ended 5 minutes ago. The page isn't told; it finds out by itself
  // within the next half minute, and its request for the prescription then meets the failure
  // queued above.
  startIn(-25);
  await advanceClock(31_000);
  expect(screen.getByText('We can’t show what your doctor has written right now.')).toBeOnTheScreen();
  await press('Try again');
  expect(screen.getByText(/^A cold with a mild fever/)).toBeOnTheScreen();
});

test('a visit’s page that waits for the prescription without a network says so only if the user pulls it down', async () => {
  startIn(-25);
  // withholdPrescription is a const that is declared further down. This works because the body of
  // a test runs after the whole module has been evaluated.
  withholdPrescription();
  await open('MyAppointmentsDetails', { id: '400005' });
  const getToast = () => application.store.getState().app.CommonUIReducer.dialogData.message;
  application.setOnline(false);
  // Two rounds of the half-minute polling pass without a message, as the patient didn't ask for
  // them. Pulling the page down is the patient's own request, so that does get an answer.
  await advanceClock(31_000);
  await advanceClock(31_000);
  expect(getToast()).toBeUndefined();
  // The list of visits is below this page.
  const page = screen.root!.queryAll(({ props }) => !!props.refreshControl).at(-1);
  await act(() => page!.props.refreshControl.props.onRefresh());
  await advanceClock(1000);
  expect(getToast()).toMatch(/^You’re offline/);
  expect(screen.getByText(/^A cold with a mild fever/)).toBeOnTheScreen();
});

/** Removes the prescription from what the doctor has written at the next visit. */
const withholdPrescription = () =>
  changeResponses<Bundle>('E400005', ({ entry = [] }) => ({
    entry: entry.filter(({ resource }) => resource?.resourceType !== 'MedicationRequest'),
  }));
/** Changes the next visit as its record shows it, which begins after these minutes. */
function changeVisitOfRecord(fields: Parameters<typeof toExtensions>[0], minutes: number) {
  // The times are fixed when this is called and don't move with the clock. Unlike startIn, this
  // rewrites answers and leaves the gateway's own visit alone, so the two can differ within a
  // test.
  const [start, end] = [minutes, minutes + 20].map(ahead =>
    new Date(Date.now() + ahead * 60_000).toISOString(),
  );
  return changeResponses<Bundle<Appointment>>('Appointment/400005', ({ entry = [] }) => ({
    entry: entry.map(({ resource }) => ({
      resource: { ...withExtensions(resource!, toExtensions(fields)), start, end },
    })),
  }));
}
/** How many times half a minute leads to a request for what the doctor has written. */
async function countReadings() {
  // Setting the length to 0 empties the very array to which requests are added; a new array put in
  // its place might not receive them. The result is 1 while a page polls and 0 once it has
  // stopped.
  application.sent.length = 0;
  await advanceClock(30_000);
  return application.sent.filter(line => /^GET .*(prescription\/|record-details)/.test(line)).length;
}

/**
 * Keeps the medicines in the record with the status 'stopped', whereas withholdPrescription
 * removes them. The page has to treat both as having nothing to order yet.
 */
const withdrawPrescription = () =>
  changeResponses<Bundle>('E400005', ({ entry = [] }) => ({
    entry: entry.map(({ resource }) => ({
      resource:
        resource?.resourceType === 'MedicationRequest' ? { ...resource, status: 'stopped' } : resource,
    })),
  }));

test.each([
  ['after the doctor’s note', 'MyAppointmentsDetails', { id: '400005' }, withholdPrescription],
  ['after the doctor’s note', 'PrescriptionDetails', { encounterId: 'E400005' }, withholdPrescription],
  ['after a withdrawn one', 'MyAppointmentsDetails', { id: '400005' }, withdrawPrescription],
] as const)(
  'a prescription that follows %s appears by itself: %s',
  async (_, page, params, changePrescription) => {
    startIn(-25);
    const restoreResponses = changePrescription();
    await open(page, params);
    expect(screen.getByText(/^A cold with a mild fever/)).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Order medicines' })).toBeNull();
    // From here on the complete record is returned. One reading within 30 seconds finds it, and
    // then the polling has to end, which the second count shows.
    restoreResponses();
    expect(await countReadings()).toBe(1);
    expect(screen.getByRole('button', { name: 'Order medicines' })).toBeOnTheScreen();
    expect(await countReadings()).toBe(0);
  },
);

test.each([
  ['has ended early, so that it is still upcoming', { flag: 'UPCOMING' }, -10, 1],
  ['was cancelled', { bookingStatus: 'Cancelled' }, -25, 0],
  ['is still to come', { flag: 'UPCOMING' }, 20, 0],
] as const)('a record waits two hours at most for the prescription of a visit that %s', async (...row) => {
  // In the first row the visit began 10 minutes ago and has 10 minutes left, yet the record polls
  // for the prescription. The other two must not poll: one was cancelled, and the other begins in
  // 20 minutes.
  const [, fields, minutes, count] = row;
  startIn(-25);
  const restoreResponses = withholdPrescription();
  const restoreVisit = changeVisitOfRecord(fields, minutes);
  await open('PrescriptionDetails', { encounterId: 'E400005' });
  expect(await countReadings()).toBe(count);
  // The planned end is minutes + 20 from the start of the test, and two hours more make minutes +
  // 140: for -10 that is 130 minutes. setSystemTime moves the date without running timers, so the
  // rounds in between aren't worked through.
  jest.setSystemTime(Date.now() + (minutes + 140) * 60_000);
  // One last reading may still be due after the jump, so this count is ignored and the next one
  // must be 0.
  await countReadings();
  expect(await countReadings()).toBe(0);
  restoreVisit();
  restoreResponses();
});

test.each([
  [false, 'Order medicines'],
  [true, 'My orders'],
])(
  'the record of a call that has ended early, with medicines ordered in advance (%s), offers "%s"',
  async (isPreOrdered, name) => {
    startIn(-25);
    const restoreVisit = changeVisitOfRecord({ rxPreOrderEnabled: isPreOrdered }, -10);
    const { simulatedFailures } = application.gateway;
    // The visit is answered 3 seconds late. Until it is known whether the medicines were ordered
    // in advance, the button is shown but disabled, so that nothing can be ordered twice.
    simulatedFailures.push({ path: 'Appointment/400005', mode: 'late', status: 0, times: 1, ms: 3000 });
    await open('PrescriptionDetails', { encounterId: 'E400005' });
    expect(screen.getByRole('button', { name: 'Order medicines' })).toBeDisabled();
    await advanceClock(3000);
    expect(screen.getByRole('button', { name: /^(Order medicines|My orders)$/ })).toHaveAccessibleName(name);
    restoreVisit();
  },
);

/** Changes the record of the consultation of the next visit. Its medicines can always be ordered. */
const prescribe = (...names: string[]) =>
  changeResponses('/prescription/E400005', () => ({
    entry: [
      { resourceType: 'Encounter', extension: toExtensions({ orderPrescription: true }) },
      ...names.map(text => ({
        resourceType: 'MedicationRequest',
        id: 'E400005-M1',
        dosageInstruction: [{ text }],
      })),
    ].map(resource => ({ resource })),
  }));

test.each([
  ['during the visit', false, false],
  ['during the visit', true, false],
  ['after a call that has ended early', true, true],
])(
  'a patient reads a prescription %s, and can order it unless it was ordered in advance: %s',
  async (_, isPreOrdered, hasEnded) => {
    startIn(-5);
    setExtensions({ rxPreOrderEnabled: isPreOrdered });
    const restoreResponses = prescribe('Cetirizine');
    // In the third row the visit is reported as completed and past, although its planned end is
    // still 15 minutes away. In the other rows the answer passes unchanged and the call counts as
    // going on.
    const restoreVisit = changeResponses<Appointment>('Appointment/400005', visit =>
      hasEnded ? withExtensions(visit, toExtensions({ bookingStatus: 'Completed', flag: 'PAST' })) : visit,
    );
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(screen.getByText('Cetirizine')).toBeOnTheScreen();
    expect(screen.queryAllByRole('button', { name: 'Order medicines' })).toHaveLength(isPreOrdered ? 0 : 1);
    restoreVisit();
    restoreResponses();
  },
);

test('a medicine that the doctor adds after the order can be ordered, even if the record names no patient', async () => {
  startIn(-30);
  // The entries from prescribe don't say whose medicines they are, so the order has to get the
  // patient from elsewhere.
  const restoreResponses = prescribe('Cetirizine');
  await open('MyAppointmentsDetails', { id: '400005' });
  await press('Order medicines');
  await press('Confirm');
  expect(application.gateway.state.prescriptionOrders.E400005?.medicines).toBeDefined();
  await act(async () => navigationRef.goBack());
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: 'Order medicines' })).toBeNull();
  restoreResponses();
  // prescribe gives its medicines the same id, so the added one differs by its text alone. An app
  // that remembered the order by id would regard Loratadine as ordered.
  const restoreNewResponses = prescribe('Cetirizine', 'Loratadine');
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: 'Order medicines' })).toBeOnTheScreen();
  restoreNewResponses();
});

test('a patient rates a consultation on a separate screen, and then sees what the doctor has written', async () => {
  await sendRequest(getAppConfig, {});
  await open('PostConsultationFeedback', { appointmentId: '400004', encounterId: 'E400004' });
  // Nothing has been answered yet, so this press must keep the patient on the page.
  await press('Submit');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()!.name).toBe('PostConsultationFeedback');
  // Selects the answers whose label begins with 5, one after another, so that each is in place
  // before the next is given.
  for (const answer of screen.getAllByRole('radio', { name: /^5/ })) await fireEvent.press(answer);
  await press('Submit');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MyAppointmentsDetails',
    params: { id: '400004', encounterId: 'E400004', isFromPostConsultation: true },
  });
  expect(screen.getByText(/^An allergic rash/)).toBeOnTheScreen();
});

test('after a call of the care programme, the patient sees how long ago it was, and the next steps', async () => {
  const { appointments } = application.gateway.state;
  startIn(-30);
  const extension = [
    ...appointments['400005']!.extension!,
    { url: 'isCDP', valueBoolean: true },
    { url: 'rxPreOrderEnabled', valueBoolean: true },
  ];
  appointments['400005'] = { ...appointments['400005']!, extension };
  // 90 seconds, plus the one that open lets pass, are shown as 2 min, and a minute later 151
  // seconds as 3 min. The text therefore has to count on by itself while the page is open.
  const callEndTime = new Date(Date.now() - 90_000).toISOString();
  await open('MyAppointmentsDetails', {
    id: '400005',
    isFromPostConsultation: true,
    isPresent: true,
    callEndTime,
  });
  expect(screen.getByRole('header', { name: 'Consultation complete' })).toBeOnTheScreen();
  expect(screen.getByText(/, 2 min ago$/)).toBeOnTheScreen();
  expect(screen.getByText('We bring your medicines here')).toBeOnTheScreen();
  expect(screen.getByText('You pay when they arrive')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Go to home' })).toBeOnTheScreen();
  await advanceClock(60_000);
  expect(screen.getByText(/, 3 min ago$/)).toBeOnTheScreen();
});

describe('the delivery of medicines after a visit', () => {
  // Returns what the gateway has stored, as a pair of switch and address. The operator ?? keeps a
  // stored false, which means turned off, apart from undefined, which means that there is no
  // entry.
  const getStoredValues = () => {
    const { extension = [] } = application.gateway.state.appointments['400005']!;
    return ['rxPreOrderEnabled', 'rxDeliveryAddressId'].map(url => {
      const entry = extension.find(extensionEntry => extensionEntry.url === url);
      return entry?.valueBoolean ?? entry?.valueString;
    });
  };
  const findDeliverySwitch = () => screen.findByRole('switch', { name: /^Bring my medicines to me/ });

  test('can be turned on before the visit, and off again', async () => {
    startIn(120);
    await open('MyAppointmentsDetails', { id: '400005' });
    // The first attempt to store the choice fails, so the switch has to go back and the gateway
    // must still have no value.
    application.gateway.simulatedFailures.push({
      path: '400005',
      mode: 'fail',
      status: 500,
      times: 1,
      ms: 0,
    });
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    expect(await findDeliverySwitch()).not.toBeChecked();
    expect(getStoredValues()[0]).toBeUndefined();

    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    expect(await findDeliverySwitch()).toBeChecked();
    expect(getStoredValues()).toEqual([true, expect.any(String)]);
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    expect(await findDeliverySwitch()).not.toBeChecked();
    expect(getStoredValues()[0]).toBe(false);
  });

  test('keeps its address while the patient looks at the addresses, and changes it when another one is selected', async () => {
    startIn(120);
    await open('MyAppointmentsDetails', { id: '400005' });
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    const [, otherAddress] = application.gateway.state.addresses['9715010000000']!;
    const { appointments } = application.gateway.state;
    // Written straight into the gateway, behind the back of the open page. The visit has to be
    // opened again to read it, since the page still holds the address stored when the switch was
    // pressed.
    appointments['400005'] = withExtensions(
      appointments['400005']!,
      toExtensions({ rxDeliveryAddressId: otherAddress!.id }),
    );
    await act(async () => navigationRef.goBack());
    await open('MyAppointmentsDetails', { id: '400005' });
    await press('Change address');
    // Looking at the addresses and going back isn't a choice, so the stored id must stay and not
    // fall back to the default address.
    await act(async () => navigationRef.goBack());
    await advanceClock(1000);
    expect(getStoredValues()).toEqual([true, otherAddress!.id]);

    // The default address of all other deliveries can be selected too.
    await press('Change address');
    await press(/^Home/, 'radio');
    await press('Use this address');
    expect(getStoredValues()).toEqual([true, application.gateway.state.addresses['9715010000000']![0]!.id]);
  });

  test('is explained once, which doesn’t turn it on', async () => {
    startIn(120);
    const { appointments } = application.gateway.state;
    appointments['400005']!.extension!.push({ url: 'showRxAnimation', valueBoolean: true });
    await open('MyAppointmentsDetails', { id: '400005' });
    await advanceClock(4000);
    await press('OK, got it');
    // Closing the explanation stores false together with an address. The switch thus stays off,
    // and the explanation doesn't come back when the visit is opened again.
    expect(getStoredValues()).toEqual([false, expect.any(String)]);
    navigationRef.goBack();
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(await findDeliverySwitch()).not.toBeChecked();
    expect(screen.queryByText(/^Switch this on to/)).toBeNull();
  });

  test('can be turned on right after the explanation, even if the previous request is slow', async () => {
    startIn(120);
    const { appointments } = application.gateway.state;
    appointments['400005']!.extension!.push({ url: 'showRxAnimation', valueBoolean: true });
    await open('MyAppointmentsDetails', { id: '400005' });
    await advanceClock(4000);
    const originalFetch = globalThis.fetch;
    // Delays just the first request by 3 seconds. The replacement puts the original fetch back
    // before it waits, so the request from the switch isn't held up and could overtake this one.
    // If it did, the older false would be stored last.
    globalThis.fetch = async (...request) => {
      globalThis.fetch = originalFetch;
      await new Promise(resolve => setTimeout(resolve, 3000));
      return originalFetch(...request);
    };
    await press('OK, got it');
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(5000);
    expect(getStoredValues()).toEqual([true, expect.any(String)]);
    expect(await findDeliverySwitch()).toBeChecked();
  });

  test('needs another address if the selected one was deleted, or can be turned off', async () => {
    startIn(120);
    const { appointments } = application.gateway.state;
    // The id 'gone' isn't in the address list, which is how a deleted address looks to the page.
    // The page asks for another one, but turning the delivery off must work without it.
    const gone = toExtensions({ rxPreOrderEnabled: true, rxDeliveryAddressId: 'gone' });
    appointments['400005'] = withExtensions(appointments['400005']!, gone);
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(screen.getByText('Please choose an address')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Choose an address' })).toBeEnabled();
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    expect(getStoredValues()[0]).toBe(false);
    // The medicines are ordered without another question, so the patient has to know that they cost something.
    expect(
      screen.getByText(
        /^Switch this on, and what the doctor prescribes comes to \w.+\. You pay for it when it arrives\.$/,
      ),
    ).toBeOnTheScreen();
  });

  test('can’t be turned on for an address in another country', async () => {
    const [home] = application.gateway.state.addresses['9715010000000']!;
    Object.assign(home!, { latLong: '24.69,46.68', selected: true });
    startIn(120);
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(screen.getByText('We don’t deliver to this address yet')).toBeOnTheScreen();
    // While the address is out of reach, pressing the switch stores nothing at the gateway, not
    // even false.
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    expect(getStoredValues()[0]).toBeUndefined();
    // Selecting an address that can be reached also turns the delivery on, without another press
    // on the switch.
    await press(/^Parents/, 'radio');
    await press('Use this address');
    expect(getStoredValues()[0]).toBe(true);
  });

  test('uses the first address as soon as the patient has added it on the map', async () => {
    application.gateway.state.addresses['9715010000000'] = [];
    startIn(120);
    await open('MyAppointmentsDetails', { id: '400005' });
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    // With an empty list the switch leads to the map. The test doesn't operate that screen; it
    // passes the route's params on to saveAddress and leaveMap, so the visit is updated as part of
    // leaving.
    const { name, params } = navigationRef.getCurrentRoute()!;
    expect(name).toBe('EpharmLocationSelection');
    const journey = params as LocationSelectionParams;
    const place = { formattedAddress: 'Al Quoz, Dubai', latLong: '25.14,55.23', addressType: 'Home' };
    const home = { ...place, userId: '9715010000000', selected: true };
    const saved = await settleWithClock(saveAddress(home, journey));
    // The new address is known even if the list can't be read.
    application.gateway.simulatedFailures.push({
      path: '/addresses',
      mode: 'fail',
      status: 500,
      times: 9,
      ms: 0,
    });
    // leaveMap gets the saved address itself, so turning the delivery on doesn't depend on the
    // list, whose requests fail from here on.
    await act(() => leaveMap(saved, journey));
    await advanceClock(1000);
    expect(getStoredValues()).toEqual([true, saved.id]);
    expect(await findDeliverySwitch()).toBeChecked();
    expect(screen.getByText(/comes to Al Quoz.*\. You pay for it when it arrives\.$/)).toBeOnTheScreen();
    await press('Change address');
    expect(navigationRef.getCurrentRoute()?.name).toBe('EpharmChangeAddress');
  });

  test('can’t be turned on shortly before the visit', async () => {
    // startIn isn't called, so the visit keeps the time from the test data, at which the waiting
    // room can already be entered.
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(screen.getByText(/^You can’t pre-order medicines/)).toBeOnTheScreen();
    expect(screen.queryByRole('switch')).toBeNull();
  });

  test('keeps its address once the pharmacy has received it, also if the page was opened earlier', async () => {
    const MINUTE_MS = 60_000;
    startIn(32);
    await open('MyAppointmentsDetails', { id: '400005' });
    await fireEvent.press(await findDeliverySwitch());
    await advanceClock(1000);
    const storedValues = getStoredValues();
    // Three minutes take the visit from 32 to 29 minutes before its start, past the point at which
    // the address is fixed. Just the date moves and no timer runs, so the page still shows the old
    // button, and pressing it has to check the time again.
    jest.setSystemTime(Date.now() + 3 * MINUTE_MS);
    await press('Change address');
    expect(navigationRef.getCurrentRoute()?.name).toBe('MyAppointmentsDetails');
    expect(screen.queryByRole('button', { name: 'Change address' })).toBeNull();

    await act(async () => navigationRef.goBack());
    startIn(32);
    await open('MyAppointmentsDetails', { id: '400005' });
    await press('Change address');
    await press(/^Parents/, 'radio');
    // Now the limit passes while the address screen is open and another address is already marked.
    // 'Use this address' must then return to the visit without storing it.
    jest.setSystemTime(Date.now() + 3 * MINUTE_MS);
    await press('Use this address');
    expect(navigationRef.getCurrentRoute()?.name).toBe('MyAppointmentsDetails');
    expect(getStoredValues()).toEqual(storedValues);
    expect(screen.getByText('We’ll bring your medicines after the consultation')).toBeOnTheScreen();
  });

  test('needs no separate order after the visit', async () => {
    const { appointments } = application.gateway.state;
    const extension = [
      ...appointments['400005']!.extension!,
      { url: 'rxPreOrderEnabled', valueBoolean: true },
      { url: 'rxDeliveryAddressId', valueString: '9715010000000-2' },
    ];
    appointments['400005'] = { ...appointments['400005']!, extension };
    // startIn copies the visit with its extensions, so the delivery set above is kept while the
    // start moves to half an hour ago.
    startIn(-30);
    await sendRequest(getAppConfig);
    await open('MyAppointmentsDetails', { id: '400005' });
    expect(screen.getByText('Your medicines are on their way')).toBeOnTheScreen();
    expect(
      screen.getByText(/^They arrive on 16 Jan by 6:00 PM. You pay AED \d[\d.]+ then.$/),
    ).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'My orders' })).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Order medicines' })).toBeNull();
    await act(async () => navigationRef.goBack());
    await open('PrescriptionDetails', { encounterId: 'E400005' });
    expect(screen.getByText('Your medicines are on their way')).toBeOnTheScreen();
  });
});

/*
 * Runs the prescription screens against a simulated gateway, from adding pages to the
 * confirmation. For each test the application starts anew, the device's pickers, files and
 * permissions are replaced, and the real screens are rendered next to empty ones. The helpers
 * bring a test to the upload or the order page, and the tests then press buttons, move the clock
 * and make chosen requests fail, arrive late or lose their response. They check both what the user
 * sees and what the gateway has stored.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { withExtension } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { deviceEvents } from '@/platform/events';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { pickers } from '@/platform/pickers';
import { isLoaderVisible } from '@/server/network/loader';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { hasFocusedError, press } from '../../../../../testing/userActions';
import { prescriptionJourney } from '../logic/prescriptionJourney';
import { prescriptionScreens } from '../routes';

// Jest has no native module for the network state, so the package's own mock takes its place.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

// The views that draw a document render nothing here. The pager around them still works, so the
// tests can check its counter and its buttons.
jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));

const KHALID = '501000007';
const Empty = () => null;
/**
 * Targets of navigation from the prescription pages. They render nothing, because the tests only
 * need the name and the parameters of the route that was reached.
 */
const otherScreens = ['TabBar', 'LoginSSO', 'MyOrderDetails', 'VelmoHealthProfile', 'AddNewInsurance'].map(
  name => ({ name, component: Empty }) as ScreenEntry,
);

let application: Awaited<ReturnType<typeof startApplication>>;
// Registered once, since it belongs to the module and not to the application that `beforeEach`
// starts. The first test depends on it to return to the order page after the sign-in.
beforeAll(() => addJourney(prescriptionJourney));
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  jest.spyOn(fileContent, 'forForm').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  jest.spyOn(fileContent, 'readBase64').mockResolvedValue('cGljdHVyZQ==');
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await renderScreens([...otherScreens, ...prescriptionScreens]);
});

const route = () => navigationRef.getCurrentRoute();
/**
 * Counts pages by their delete buttons. A page that still waits for its upload isn't included:
 * after one success and one failure the result is 1.
 */
const countPages = () => screen.queryAllByRole('button', { name: /^Delete/ }).length;

async function openUpload(isFromUploadHomecare = false) {
  // The referrer is checked later in the reported upload events, so the two texts must stay the
  // same.
  navigationRef.navigate('UploadRx', { isFromUploadHomecare, referrerPage: 'my cart' });
  await advanceClock(1000);
}

/** Adds pages to the section that has this button. */
async function addPages(names: string[], section: string | RegExp = 'Add prescription') {
  const photos = names.map(fileName => ({
    uri: `file:///${fileName}`,
    base64: 'QUJD',
    mimeType: 'image/png',
    fileName,
    size: 3,
    width: 1,
    height: 1,
  }));
  // The picker returns these photos until the next call of `addPages` replaces them.
  jest.spyOn(pickers, 'choosePictures').mockResolvedValue(photos);
  await press(section);
  await press('Choose a photo');
  // Gives the uploads time to finish. A test that expects a failure relies on this too.
  await advanceClock(1000);
}

/** Uploads a page, and continues to the page on which the order is sent. */
async function openOrderPage(isFromUploadHomecare = false, mobileNumber = KHALID) {
  // Signs in before the page opens, so the order page shows the address and the payer, which a
  // guest doesn't see.
  await signIn(mobileNumber);
  await openUpload(isFromUploadHomecare);
  await addPages(['one.png']);
  await press('Continue');
}

/** Returns a function that reads the body of the last request to a path. */
function watchRequests() {
  // Spying without another implementation lets the requests through and only records them. It has
  // to start before the request that a test wants to read.
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  return (path: string) => {
    // Compares the end of the address, and takes the last match if there are several. If there is
    // none, destructuring `undefined` throws and the test fails.
    const [, request] = fetchSpy.mock.calls.findLast(([address]) => String(address).endsWith(path))!;
    return JSON.parse(String(request!.body));
  };
}

/** Selects a relative as the patient. */
async function selectLatifa() {
  await press('Change, For');
  await fireEvent.press(await screen.findByText(/Latifa/));
}

// Two pages are added and one is deleted, so one must be left after the sign-in. The sign-in page
// is an empty screen here, which is why the test signs in by itself.
test("a guest's pages are kept during the sign-in, and reach the pharmacy once", async () => {
  await openUpload();
  await addPages(['one.png', 'two.png']);
  expect(countPages()).toBe(2);
  await press('Delete Document 2');
  expect(countPages()).toBe(1);
  await press('Continue');
  await press('Log in to send it');
  expect(route()?.name).toBe('LoginSSO');

  await signIn(KHALID);
  await advanceClock(2000);
  expect(route()?.name).toBe('PrescriptionErx');
  // No payer is chosen yet, so the first attempt must end in an error and stay on the page.
  await press('Send');
  expect(screen.getByText('Please choose who pays')).toBeOnTheScreen();
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { orderId: expect.any(String) } });
  const [sent] = Object.values(application.gateway.state.paperPrescriptions);
  // `toMatchObject` requires arrays of the same length, so this also proves that the deleted page
  // isn't part of the order.
  expect(sent).toMatchObject({ isSent: true, files: [{ type: 'Prescription' }] });
  // Opens the upload again to show that sending has emptied the draft. Otherwise the same page
  // could go out twice.
  await openUpload();
  expect(countPages()).toBe(0);
});

test('a page that was added offline can be uploaded later, and uploaded pages are kept', async () => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['one.png']);
  // The first page is uploaded before the connection ends, so the count stays at 1 when the second
  // one fails.
  application.setOnline(false);
  await addPages(['two.png']);
  expect(countPages()).toBe(1);
  const reports = recordedEvents('appAnalytics').filter(({ args }) => /upload/.test(String(args[0])));
  // One event per attempt: first the upload of one.png, then the failed one with its error. Both
  // carry the referrer that the page was opened with.
  expect(reports.slice(-2).map(({ args }) => args[1])).toMatchObject([
    { document_type: 'Prescription', referrer_page: 'my cart' },
    { document_type: 'Prescription', referrer_page: 'my cart', error: expect.any(String) },
  ]);
  application.setOnline(true);
  await press('Continue');
  expect(screen.getByText('1 page isn’t uploaded yet, and won’t be sent.')).toBeOnTheScreen();
  await press('Stay');
  // Uploads the waiting page. The count rises from 1 to 2, and the button has to disappear since
  // nothing is waiting anymore.
  await press(/^1 isn’t uploaded yet/);
  expect(countPages()).toBe(2);
  expect(screen.queryByRole('button', { name: /uploaded yet/ })).toBeNull();
  // Going back opens the question about discarding. Staying must leave both pages in place, even
  // after the clock has moved on.
  navigationRef.goBack();
  await advanceClock(500);
  await press('Stay');
  await advanceClock(1000);
  expect(countPages()).toBe(2);
  navigationRef.goBack();
  await advanceClock(500);
  await press('Leave');
  expect(route()?.name).not.toBe('UploadRx');
});

test('pages of two sections that are uploaded again at the same time belong to one prescription', async () => {
  await signIn(KHALID);
  await openUpload();
  application.setOnline(false);
  await addPages(['one.png']);
  await addPages(['claim.png'], /Claim form/);
  application.setOnline(true);
  // Delays both uploads by two seconds, so that the second one starts before the first has an
  // answer. At that moment neither can know a prescription created by the other.
  application.gateway.simulatedFailures.push({
    path: '/v1/documents',
    mode: 'late',
    status: 0,
    times: 2,
    ms: 2000,
  });
  const retryButtons = screen.getAllByRole('button', { name: /^1 isn’t uploaded yet/ });
  expect(retryButtons).toHaveLength(2);
  // Presses both buttons without moving the clock in between; otherwise the uploads could run one
  // after the other and the test would prove nothing.
  for (const button of retryButtons) await fireEvent.press(button);
  // Longer than both delays together, which are 4000 ms if the requests wait for each other.
  await advanceClock(6000);
  expect(countPages()).toBe(2);
  // One prescription with two files. The empty object accepts any file, so only the type of the
  // first one is checked.
  expect(Object.values(application.gateway.state.paperPrescriptions)).toMatchObject([
    { files: [{ type: 'Prescription' }, {}] },
  ]);
});

test.each([
  ['to return to the home page', () => navigationRef.navigate('LoginSSO')],
  ['after opening another page', () => {}],
])('a user can leave the upload %s without a question, and the pages are kept', async (_, openNextScreen) => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['one.png']);
  openNextScreen();
  // `navigate` creates an action of the type 'NAVIGATE' even when it returns to a page that is
  // already open. The upload page lets this type pass without a question and keeps the draft.
  navigationRef.navigate('TabBar', undefined, { pop: true });
  await advanceClock(1000);
  expect(route()?.name).toBe('TabBar');
  await openUpload();
  expect(countPages()).toBe(1);
});

test("pages that the server couldn't store can be uploaded again", async () => {
  await signIn(KHALID);
  await openUpload();
  // Fails a single request, so one of the two pages is stored and the other has to wait for
  // another attempt.
  application.gateway.simulatedFailures.push({
    path: '/v1/documents',
    mode: 'fail',
    status: 503,
    times: 1,
    ms: 0,
  });
  await addPages(['one.png', 'two.png']);
  expect(countPages()).toBe(1);
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Only 1 document is uploaded. The others aren’t uploaded yet. Please try again.');
  // The failure is used up by now, so the retry succeeds and the count goes from 1 to 2.
  await press(/^1 isn’t uploaded yet/);
  expect(countPages()).toBe(2);
});

test("a photo that is too large can't be uploaded again", async () => {
  await signIn(KHALID);
  await openUpload();
  // Answers one upload with the status 413, content too large. The same file would be refused
  // again, so the app must not offer a retry for it, unlike after a 503.
  loseResponses('POST', '/v1/documents', 1, 413);
  await addPages(['large.png', 'two.png']);
  expect(countPages()).toBe(1);
  expect(screen.queryByRole('button', { name: /uploaded yet/ })).toBeNull();
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Only 1 document is uploaded. This file is too large. Please choose a smaller one.');
});

test("pages are kept while the user looks at another family member's data", async () => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['one.png']);
  // Changes the patient for the whole app, not the one selected for the prescription. The draft
  // must not be emptied by that.
  switchPatient(application.gateway.state.patients['9715010000073']!);
  await advanceClock(500);
  expect(countPages()).toBe(1);
});

test('a page whose response was lost is added once', async () => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['one.png']);
  // The gateway stores the file, but the app doesn't get the answer. The counts below would be 3
  // instead of 2 if the page were simply added a second time.
  loseResponses('POST', '/v1/documents');
  await addPages(['two.png']);
  expect(countPages()).toBe(2);
  const [prescription] = Object.values(application.gateway.state.paperPrescriptions);
  expect(prescription!.files).toHaveLength(2);
});

test('an order whose response was lost is confirmed, with a link to the order', async () => {
  await openOrderPage();
  await press('Self-pay', 'radio');
  // The order is placed although its response is lost. The app must find out about it and still
  // show the order id, without placing a second order.
  loseResponses('POST', '/submit');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { orderId: expect.any(String) } });
  expect(application.gateway.state.placedOrders).toHaveLength(1);
});

test("an order that is confirmed after the user has left its page can't be sent again", async () => {
  await openOrderPage();
  await press('Self-pay', 'radio');
  // Delays the answer by three seconds, so that the user can leave while the order is on its way.
  application.gateway.simulatedFailures.push({
    path: '/submit',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 3000,
  });
  await press('Send');
  navigationRef.navigate('TabBar', undefined, { pop: true });
  // One second more than the delay, so the answer has arrived. The confirmation must not open over
  // the page that the user has gone to since.
  await advanceClock(4000);
  expect(route()?.name).toBe('TabBar');
  await openUpload();
  // The draft has to be emptied even though its page was closed before the answer came.
  expect(countPages()).toBe(0);
});

test("the patient can't be changed while the app checks the delivery address", async () => {
  // Set up before the order page opens, so that its address check is still running when the user
  // presses the button. It applies to nine requests, so a repeated check is slow as well.
  application.gateway.simulatedFailures.push({
    path: 'zones/lookup',
    mode: 'late',
    status: 0,
    times: 9,
    ms: 3000,
  });
  await openOrderPage();
  await press('Self-pay', 'radio');
  await press('Send');
  // The loader covers the page while the submission waits for the address, which keeps the patient
  // from being changed in the meantime.
  expect(isLoaderVisible()).toBe(true);
  await advanceClock(5000);
  expect(route()?.name).toBe('RxSuccessful');
  expect(isLoaderVisible()).toBe(false);
});

test('care at home receives the documents with a ticket', async () => {
  await openOrderPage(true);
  await press('Insurance', 'radio');
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
  expect(application.gateway.state.supportTickets.at(-1)).toMatchObject({ subject: 'HomecareUploadRX' });
});

// The ends of the paths select the request to read: an order for the pharmacy, an order for care
// at home, or the bundle that goes with it. The relative's id has to be in each, not the id of the
// signed-in user.
test.each([
  [
    'the pharmacy',
    false,
    '/submit',
    { orderHeads: [{ customerId: '9715010000073', customerName: 'Latifa Al Marri' }] },
  ],
  ['care at home', true, 'orders', { userId: '9715010000073' }],
  [
    'the file that it belongs to',
    true,
    'bundles',
    { entry: [{ resource: { subject: { reference: '9715010000073' } } }] },
  ],
])(
  "an order for a relative reaches %s with the relative's id",
  async (_, isFromUploadHomecare, path, expected) => {
    // Has to come before the order page, because only requests made from now on are recorded.
    const getBody = watchRequests();
    const onProfileSwitch = jest.fn();
    await openOrderPage(isFromUploadHomecare);
    // Listens only during the selection, so that a switch at the sign-in or after sending can't
    // satisfy the check.
    const unsubscribe = deviceEvents.on('profileSwitch', onProfileSwitch);
    await selectLatifa();
    unsubscribe();
    expect(onProfileSwitch).toHaveBeenCalledWith({
      resource: expect.objectContaining({ id: '9715010000073' }),
    });
    await press('Self-pay', 'radio');
    await press('Send');
    expect(route()).toMatchObject({ name: 'RxSuccessful', params: { patientName: 'Latifa Al Marri' } });
    expect(getBody(path)).toMatchObject(expected);
  },
);

test.each([
  ['care at home', true, 'prescription-service/v1/orders'],
  ['the pharmacy', false, '/submit'],
])(
  'a user who sends a request to %s again is warned that the first one may have arrived',
  async (_, isCare, path) => {
    await openOrderPage(isCare);
    await press('Self-pay', 'radio');
    // The request arrives but its response is lost, and reading the status fails once as well. So
    // the app can't tell whether the order was placed, and has to warn the user.
    loseResponses('POST', path);
    // The status of the prescription can't be read.
    application.gateway.simulatedFailures.push({
      path: '/details',
      mode: 'fail',
      status: 404,
      times: 1,
      ms: 0,
    });
    await press('Send');
    expect(screen.getByText(/we may have your request already/)).toBeVisible();
    // The button's label changes together with the warning. This attempt succeeds, after which the
    // draft must be empty for both kinds.
    await press('Send again');
    expect(route()?.name).toBe('RxSuccessful');
    await openUpload(isCare);
    expect(countPages()).toBe(0);
  },
);

test('if the first attempt has arrived after all, the confirmation shows its patient, and not the one selected since', async () => {
  await openOrderPage();
  await press('Self-pay', 'radio');
  loseResponses('POST', '/submit');
  // The status can't be read for the first two times. That covers the first attempt and the first
  // 'Send again', so only the next press can learn what has arrived.
  application.gateway.simulatedFailures.push({
    path: '/details',
    mode: 'fail',
    status: 503,
    times: 2,
    ms: 0,
  });
  await press('Send');
  await selectLatifa();
  await press('Insurance', 'radio');
  // Nothing else is sent while it is unknown which attempt has arrived.
  await press('Send again');
  await advanceClock(1000);
  expect(route()?.name).toBe('PrescriptionErx');
  await press('Send again');
  // Latifa and the insurance were selected after the first attempt, yet the order that arrived was
  // for Khalid and paid by himself. The confirmation has to describe that one.
  expect(route()).toMatchObject({
    name: 'RxSuccessful',
    params: {
      patientName: expect.stringMatching(/^Khalid/),
      paymentType: 'Self Pay',
      orderId: expect.any(String),
    },
  });
  expect(screen.getByText(/first try has arrived/)).toBeVisible();
  // Three presses must still result in one order.
  expect(application.gateway.state.placedOrders).toHaveLength(1);
});

test('the patient of an empty prescription is reset when the user leaves its page', async () => {
  const isForLatifa = () => screen.queryByText(/^Latifa/) !== null;
  await signIn(KHALID);
  await openUpload();
  await selectLatifa();
  await advanceClock(500);
  expect(isForLatifa()).toBe(true);
  // The draft has a patient but no pages, number or comments. Leaving therefore asks nothing, and
  // the clean-up of the upload page resets the patient.
  navigationRef.goBack();
  await advanceClock(500);
  await openUpload();
  expect(isForLatifa()).toBe(false);
  await selectLatifa();
  await advanceClock(500);
  // The same selection with a page added counts as content, so the patient has to be kept this
  // time.
  await addPages(['one.png']);
  navigationRef.navigate('TabBar', undefined, { pop: true });
  await advanceClock(500);
  await openUpload();
  expect(isForLatifa()).toBe(true);
});

test("a prescription isn't sent without a payer, nor to an address outside the delivery area", async () => {
  const addresses = application.gateway.state.addresses['9715010000070']!;
  const farm = { ...addresses[0]!, id: 'farm', buildingName: 'Farm 3', latLong: '23.1,53.9' };
  // Changes the list that the gateway holds, so the farm is one of the user's addresses before the
  // app loads them.
  addresses.push(farm);
  await openOrderPage();
  await press('Send');
  expect(screen.getByText('Please choose who pays')).toBeVisible();
  // The message alone isn't enough: the page must also move to the field that stopped the
  // submission.
  expect(hasFocusedError()).toBe(true);
  await press('Self-pay', 'radio');
  // Selects the farm through the store instead of the address list. The clock then has to move on,
  // because the delivery area is checked before the error appears.
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(farm));
  await advanceClock(1000);
  expect(screen.getByText('We don’t deliver to this address yet')).toBeVisible();
  await press('Send');
  expect(hasFocusedError()).toBe(true);
  expect(route()?.name).toBe('PrescriptionErx');
  // Back to the first address, which is within the area. The payer chosen before is still set, so
  // the order can be sent at once.
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(addresses[0]!));
  await advanceClock(1000);
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
});

// The number is how many more requests for addresses fail once the user presses the button. With 0
// they can be read again, and then the place itself decides; with 9 they stay unread and nothing
// may be sent.
test.each([
  ['that can be read later', 0, 'RxSuccessful'],
  ['outside the delivery area', 0, 'PrescriptionErx'],
  ["that still can't be read", 9, 'PrescriptionErx'],
])(
  'addresses that couldn’t be read are read again when the user sends the order: an address %s',
  async (_, times, page) => {
    const { state, simulatedFailures } = application.gateway;
    if (!times && page === 'PrescriptionErx')
      state.addresses['9715010000070'] = [{ ...state.addresses['9715010000070']![0]!, latLong: '23.1,53.9' }];
    await signIn(KHALID);
    await openUpload();
    await addPages(['one.png']);
    // Kept in a variable because the gateway's list holds this same object. Setting `times` on it
    // later changes the failure that is already in effect.
    const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
    simulatedFailures.push(trouble);
    await press('Continue');
    expect(screen.getByText('We couldn’t load your addresses.')).toBeVisible();
    // Addresses that couldn't be read aren't the same as having none, so the page must offer a
    // retry and not a new address.
    expect(screen.queryByText('Add address')).toBeNull();
    await press('Self-pay', 'radio');
    trouble.times = times;
    await press('Send');
    await advanceClock(1000);
    expect(route()?.name).toBe(page);
    expect(application.gateway.state.placedOrders).toHaveLength(page === 'RxSuccessful' ? 1 : 0);
  },
);

test("pages from a month ago aren't sent with new ones", async () => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['june.png']);
  navigationRef.navigate('TabBar', undefined, { pop: true });
  // The days add up. After 29 days the page is still there; two days later its age is 31 days and
  // it is gone.
  for (const [days, count] of [
    [29, 1],
    [2, 0],
  ] as const) {
    // Changes the date without running the timers for the days in between.
    jest.setSystemTime(Date.now() + days * 24 * 60 * 60_000);
    await openUpload();
    expect(countPages()).toBe(count);
    navigationRef.navigate('TabBar', undefined, { pop: true });
    await advanceClock(500);
  }
});

test('the confirmation tells a father and a son with the same name apart, and the pharmacy receives the plain name', async () => {
  const getBody = watchRequests();
  // Gives the son his father's name before the sign-in, so the app loads the changed record.
  application.gateway.state.patients['9715010000072']!.name = [{ text: 'Khalid Al Marri' }];
  await openOrderPage();
  await press('Change, For');
  await fireEvent.press(await screen.findByText('Son'));
  await press('Self-pay', 'radio');
  await press('Send');
  // The addition is only for the user. The order must carry the plain name, which the next check
  // reads from the request.
  expect(route()).toMatchObject({ params: { patientName: 'Khalid Al Marri (Son)' } });
  expect(getBody('/submit').orderHeads[0].customerName).toBe('Khalid Al Marri');
});

test('a page can be deleted again after a lost response', async () => {
  await signIn(KHALID);
  await openUpload(true);
  await addPages(['request.png']);
  // The first deletion gets no answer, so the page stays visible and the count remains 1. The
  // second one must remove it, even if the gateway has already done so.
  loseResponses('DELETE', 'appointmentId=NA');
  await press(/^Delete/);
  await advanceClock(1000);
  expect(countPages()).toBe(1);
  await press(/^Delete/);
  expect(countPages()).toBe(0);
});

test("care at home waits for the patient's insurance cards, and a new card is added to the patient", async () => {
  await openOrderPage(true);
  // Added after the order page has opened, so that the delay isn't used up by the cards of the
  // first patient.
  application.gateway.simulatedFailures.push({
    path: 'Coverage',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 9000,
  });
  await selectLatifa();
  await press('Insurance', 'radio');
  await press('Send');
  await advanceClock(1000);
  // One second isn't enough for the cards to arrive. The order must wait for them instead of going
  // out without insurance details.
  expect(route()?.name).toBe('PrescriptionErx');
  await advanceClock(9000);
  await press('Add insurance');
  // The page for a new card must receive the relative as its profile; otherwise the card would be
  // added to another person.
  const latifa = { resource: { id: '9715010000073' } };
  expect(route()).toMatchObject({ name: 'AddNewInsurance', params: { selectedProfile: latifa } });
});

test.each([
  ['the main insurance', false, 1],
  ['the card of the programme, if the main card has expired', true, 2],
])('care at home for a member of the care programme is paid by %s', async (_, hasExpired, card) => {
  const getBody = watchRequests();
  const mainInsurance = application.gateway.state.insurances['9715010000100']![0]!;
  // Has to happen before the sign-in, so that the app reads the card as expired. The expected id
  // then ends in 2 instead of 1.
  if (hasExpired)
    mainInsurance.extension = withExtension(mainInsurance.extension, 'status', INSURANCE_STATUS.EXPIRED);
  await openOrderPage(true, '501000010');
  await press('Insurance', 'radio');
  await press('Send');
  expect(getBody('orders').insuranceId).toBe(`C9715010000100-${card}`);
});

test("a patient can pay for care at home by insurance even if the cards can't be read", async () => {
  await signIn(KHALID);
  await openUpload(true);
  await addPages(['request.png']);
  // Nine failures cover repeated requests too, so the cards stay unreadable while the user chooses
  // and sends.
  application.gateway.simulatedFailures.push({
    path: 'Coverage',
    mode: 'fail',
    status: 500,
    times: 9,
    ms: 0,
  });
  await press('Continue');
  await press('Insurance', 'radio');
  expect(screen.getByText(/we’ll ask you about your insurance/)).toBeVisible();
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { paymentType: 'Insurance' } });
});

test('care at home accepts the number of a prescription instead of its pages', async () => {
  await signIn(KHALID);
  await openUpload(true);
  // No page is added here, so the number alone has to enable the button. The spaces around it must
  // not reach the ticket.
  await fireEvent.changeText(screen.getByLabelText('E-prescription number'), ' 7123456 ');
  await press('Continue');
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
  expect(application.gateway.state.supportTickets.at(-1)).toMatchObject({ description: '7123456' });
});

test('each page is uploaded with its type, and after a deletion the previous page is shown', async () => {
  await signIn(KHALID);
  await openUpload();
  await addPages(['claim.png'], /Claim form/);
  await addPages(['blood.png'], /Test results/);
  // A claim form and test results aren't a prescription, so two uploaded pages still don't enable
  // the button.
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await addPages(['1.png', '2.png', '3.png']);
  // The default makes a missing prescription fail in the comparison below, with an empty list,
  // instead of throwing here.
  const [{ files } = { files: [] }] = Object.values(application.gateway.state.paperPrescriptions);
  expect(files.map(({ type }) => type)).toEqual([
    'claim_form',
    'diagnostic_report',
    'Prescription',
    'Prescription',
    'Prescription',
  ]);
  await press('Document 3');
  expect(screen.getByText('3 / 3')).toBeOnTheScreen();
  // Moves from 3 / 3 to 2 / 3. Deleting that page leaves two, and the pager must show the one
  // before it: 1 / 2.
  await press('Previous document');
  await press(/^Delete/);
  expect(screen.getByText('1 / 2')).toBeOnTheScreen();
});

test('a user who selects a relative with an incomplete profile completes the profile of this relative', async () => {
  const latifa = application.gateway.state.patients['9715010000073']!;
  // Set before the sign-in, so that the selection already marks this relative's profile as
  // incomplete.
  setExtension(latifa, 'status', USER_PROFILE_STATUS.INCOMPLETE_PROFILE);
  await openOrderPage();
  await press('Change, For');
  await press(/^Complete the profile to order.*Latifa/, 'radio');
  await press('Send');
  // The profile page returns here, even if it asks for a code first.
  const params = { userId: latifa.id, refreshWhenCompletedProfile: expect.any(Function) };
  expect(route()).toMatchObject({ name: 'VelmoHealthProfile', params });
});

import { fireEvent, screen } from '@testing-library/react-native';
import { setExtension } from '../../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { hasFocusedError, press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { withExtension } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { recordedEvents } from '@/platform/analytics/received';
import { deviceEvents } from '@/platform/events';
import { fileContent } from '@/platform/fileContent';
import { permissions } from '@/platform/permissions';
import { pickers } from '@/platform/pickers';
import { switchPatient } from '@/features/person/data/family';
import { isWaiting } from '@/server/network/waits';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { prescriptionJourney } from '../logic/prescriptionJourney';
import { prescriptionScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));

const KHALID = '501000007';
const Empty = () => null;
const elsewhere = ['TabBar', 'LoginSSO', 'MyOrderDetails', 'VelmoHealthProfile', 'AddNewInsurance'].map(
  name => ({ name, component: Empty }) as ScreenEntry,
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(() => addJourney(prescriptionJourney));
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  jest.spyOn(fileContent, 'toFormDataValue').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  jest.spyOn(fileContent, 'readBase64').mockResolvedValue('cGljdHVyZQ==');
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await renderScreens([...elsewhere, ...prescriptionScreens]);
});

const route = () => navigationRef.getCurrentRoute();
const pages = () => screen.queryAllByRole('button', { name: /^Delete/ }).length;

async function open(isFromUploadHomecare = false) {
  navigationRef.navigate('UploadRx', { isFromUploadHomecare, referrerPage: 'my cart' });
  await advanceClock(1000);
}

/** Pages for this section, named by its button. */
async function choose(names: string[], section: string | RegExp = 'Add prescription') {
  const photos = names.map(fileName => ({
    uri: `file:///${fileName}`,
    base64: 'QUJD',
    mimeType: 'image/png',
    fileName,
    size: 3,
    width: 1,
    height: 1,
  }));
  jest.spyOn(pickers, 'choosePictures').mockResolvedValue(photos);
  await press(section);
  await press('Choose a photo');
  await advanceClock(1000);
}

/** Uploads a page, and goes on to the questions about it. */
async function begin(isFromUploadHomecare = false, mobileNumber = KHALID) {
  await signIn(mobileNumber);
  await open(isFromUploadHomecare);
  await choose(['one.png']);
  await press('Continue');
}

/** Returns a function that reads the body of the last request to a path. */
function watchRequests() {
  const fetched = jest.spyOn(globalThis, 'fetch');
  return (path: string) => {
    const [, request] = fetched.mock.calls.findLast(([address]) => String(address).endsWith(path))!;
    return JSON.parse(String(request!.body));
  };
}

/** Chooses a relative for whom the prescription is. */
async function chooseLatifa() {
  await press('Change, For');
  await fireEvent.press(await screen.findByText(/Latifa/));
}

test('a guest’s pages are there after the sign-in, and go to the pharmacy once', async () => {
  await open();
  await choose(['one.png', 'two.png']);
  expect(pages()).toBe(2);
  await press('Delete Document 2');
  expect(pages()).toBe(1);
  await press('Continue');
  await press('Log in to send it');
  expect(route()?.name).toBe('LoginSSO');

  await signIn(KHALID);
  await advanceClock(2000);
  expect(route()?.name).toBe('PrescriptionErx');
  await press('Send');
  expect(screen.getByText('Please choose who pays')).toBeOnTheScreen();
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { orderId: expect.any(String) } });
  const [sent] = Object.values(application.gateway.state.paperPrescriptions);
  expect(sent).toMatchObject({ isSent: true, files: [{ type: 'Prescription' }] });
  await open();
  expect(pages()).toBe(0);
});

test('what was chosen without a network is said and sent again, and what is there stays', async () => {
  await signIn(KHALID);
  await open();
  await choose(['one.png']);
  application.setOnline(false);
  await choose(['two.png']);
  expect(pages()).toBe(1);
  const reports = recordedEvents('appAnalytics').filter(({ given }) => /upload/.test(String(given[0])));
  expect(reports.slice(-2).map(({ given }) => given[1])).toMatchObject([
    { document_type: 'Prescription', referrer_page: 'my cart' },
    { document_type: 'Prescription', referrer_page: 'my cart', error: expect.any(String) },
  ]);
  application.setOnline(true);
  await press('Continue');
  expect(screen.getByText('1 page isn’t uploaded yet, and won’t be sent.')).toBeOnTheScreen();
  await press('Stay');
  await press(/^1 isn’t uploaded yet/);
  expect(pages()).toBe(2);
  expect(screen.queryByRole('button', { name: /uploaded yet/ })).toBeNull();
  navigationRef.goBack();
  await advanceClock(500);
  await press('Stay');
  await advanceClock(1000);
  expect(pages()).toBe(2);
  navigationRef.goBack();
  await advanceClock(500);
  await press('Leave');
  expect(route()?.name).not.toBe('UploadRx');
});

test('pages of two sections that are sent again at once are one prescription', async () => {
  await signIn(KHALID);
  await open();
  application.setOnline(false);
  await choose(['one.png']);
  await choose(['claim.png'], /Claim form/);
  application.setOnline(true);
  application.gateway.troubles.push({ path: '/v1/documents', mode: 'late', status: 0, times: 2, ms: 2000 });
  const again = screen.getAllByRole('button', { name: /^1 isn’t uploaded yet/ });
  expect(again).toHaveLength(2);
  for (const button of again) await fireEvent.press(button);
  await advanceClock(6000);
  expect(pages()).toBe(2);
  expect(Object.values(application.gateway.state.paperPrescriptions)).toMatchObject([
    { files: [{ type: 'Prescription' }, {}] },
  ]);
});

test.each([
  ['from below', () => navigationRef.navigate('LoginSSO')],
  ['from what a link opens', () => {}],
])('a prescription keeps nobody %s, and its pages stay', async (_, goFurther) => {
  await signIn(KHALID);
  await open();
  await choose(['one.png']);
  goFurther();
  navigationRef.navigate('TabBar', undefined, { pop: true });
  await advanceClock(1000);
  expect(route()?.name).toBe('TabBar');
  await open();
  expect(pages()).toBe(1);
});

test('what a server out of order hasn’t taken needn’t be chosen anew', async () => {
  await signIn(KHALID);
  await open();
  application.gateway.troubles.push({ path: '/v1/documents', mode: 'fail', status: 503, times: 1, ms: 0 });
  await choose(['one.png', 'two.png']);
  expect(pages()).toBe(1);
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Only 1 document is uploaded. The others aren’t uploaded yet. Please try again.');
  await press(/^1 isn’t uploaded yet/);
  expect(pages()).toBe(2);
});

test('a photo that is too large isn’t offered again, since it will never be taken', async () => {
  await signIn(KHALID);
  await open();
  loseResponses('POST', '/v1/documents', 1, 413);
  await choose(['large.png', 'two.png']);
  expect(pages()).toBe(1);
  expect(screen.queryByRole('button', { name: /uploaded yet/ })).toBeNull();
  const { message } = store.getState().app.CommonUIReducer.dialogData;
  expect(message).toBe('Only 1 document is uploaded. This file is too large. Please choose a smaller one.');
});

test('pages wait while somebody looks at things of another person of the family', async () => {
  await signIn(KHALID);
  await open();
  await choose(['one.png']);
  switchPatient(application.gateway.state.patients['9715010000073']!);
  await advanceClock(500);
  expect(pages()).toBe(1);
});

test('a page whose answer got lost is there once', async () => {
  await signIn(KHALID);
  await open();
  await choose(['one.png']);
  loseResponses('POST', '/v1/documents');
  await choose(['two.png']);
  expect(pages()).toBe(2);
  const [known] = Object.values(application.gateway.state.paperPrescriptions);
  expect(known!.files).toHaveLength(2);
});

test('a prescription whose answer got lost is with the pharmacy, and leads to its order', async () => {
  await begin();
  await press('Self-pay', 'radio');
  loseResponses('POST', '/submit');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { orderId: expect.any(String) } });
  expect(application.gateway.state.placedOrders).toHaveLength(1);
});

test('a prescription whose answer comes when its page is left has gone, and isn’t offered again', async () => {
  await begin();
  await press('Self-pay', 'radio');
  application.gateway.troubles.push({ path: '/submit', mode: 'late', status: 0, times: 1, ms: 3000 });
  await press('Send');
  navigationRef.navigate('TabBar', undefined, { pop: true });
  await advanceClock(4000);
  expect(route()?.name).toBe('TabBar');
  await open();
  expect(pages()).toBe(0);
});

test('while it is asked whether the pharmacy delivers there, the patient can’t be changed', async () => {
  application.gateway.troubles.push({ path: 'zones/lookup', mode: 'late', status: 0, times: 9, ms: 3000 });
  await begin();
  await press('Self-pay', 'radio');
  await press('Send');
  expect(isWaiting()).toBe(true);
  await advanceClock(5000);
  expect(route()?.name).toBe('RxSuccessful');
  expect(isWaiting()).toBe(false);
});

test('care at home gets the documents with a ticket', async () => {
  await begin(true);
  await press('Insurance', 'radio');
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
  expect(application.gateway.state.supportTickets.at(-1)).toMatchObject({ subject: 'HomecareUploadRX' });
});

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
])('what a relative needs reaches %s under their name', async (_, isFromUploadHomecare, path, expected) => {
  const bodyOf = watchRequests();
  const told = jest.fn();
  await begin(isFromUploadHomecare);
  const stop = deviceEvents.on('profileSwitch', told);
  await chooseLatifa();
  stop();
  expect(told).toHaveBeenCalledWith({ resource: expect.objectContaining({ id: '9715010000073' }) });
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { patientName: 'Latifa Al Marri' } });
  expect(bodyOf(path)).toMatchObject(expected);
});

test.each([
  ['care at home', true, 'prescription-service/v1/orders'],
  ['the pharmacy', false, '/submit'],
])('%s says that a request may be there already before it is sent once more', async (_, isCare, path) => {
  await begin(isCare);
  await press('Self-pay', 'radio');
  loseResponses('POST', path);
  // Nobody can say how it stands.
  application.gateway.troubles.push({ path: '/details', mode: 'fail', status: 404, times: 1, ms: 0 });
  await press('Send');
  expect(screen.getByText(/we may have your request already/)).toBeVisible();
  await press('Send again');
  expect(route()?.name).toBe('RxSuccessful');
  await open(isCare);
  expect(pages()).toBe(0);
});

test('a prescription that had arrived after all says for whom that was, though another is chosen by now', async () => {
  await begin();
  await press('Self-pay', 'radio');
  loseResponses('POST', '/submit');
  application.gateway.troubles.push({ path: '/details', mode: 'fail', status: 503, times: 2, ms: 0 });
  await press('Send');
  await chooseLatifa();
  await press('Insurance', 'radio');
  // As long as nobody can say what has arrived, nothing else is sent.
  await press('Send again');
  await advanceClock(1000);
  expect(route()?.name).toBe('PrescriptionErx');
  await press('Send again');
  expect(route()).toMatchObject({
    name: 'RxSuccessful',
    params: {
      patientName: expect.stringMatching(/^Khalid/),
      paymentType: 'Self Pay',
      orderId: expect.any(String),
    },
  });
  expect(screen.getByText(/first try has arrived/)).toBeVisible();
  expect(application.gateway.state.placedOrders).toHaveLength(1);
});

test('the patient of a prescription that nobody has begun is forgotten with its page', async () => {
  const isForLatifa = () => screen.queryByText(/^Latifa/) !== null;
  await signIn(KHALID);
  await open();
  await chooseLatifa();
  await advanceClock(500);
  expect(isForLatifa()).toBe(true);
  navigationRef.goBack();
  await advanceClock(500);
  await open();
  expect(isForLatifa()).toBe(false);
  await chooseLatifa();
  await advanceClock(500);
  await choose(['one.png']);
  navigationRef.navigate('TabBar', undefined, { pop: true });
  await advanceClock(500);
  await open();
  expect(isForLatifa()).toBe(true);
});

test('a prescription isn’t sent without somebody to pay for it, nor where nothing is delivered', async () => {
  const saved = application.gateway.state.addresses['9715010000070']!;
  const farm = { ...saved[0]!, id: 'farm', buildingName: 'Farm 3', latLong: '23.1,53.9' };
  saved.push(farm);
  await begin();
  await press('Send');
  expect(screen.getByText('Please choose who pays')).toBeVisible();
  expect(hasFocusedError()).toBe(true);
  await press('Self-pay', 'radio');
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(farm));
  await advanceClock(1000);
  expect(screen.getByText('We don’t deliver to this address yet')).toBeVisible();
  await press('Send');
  expect(hasFocusedError()).toBe(true);
  expect(route()?.name).toBe('PrescriptionErx');
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(saved[0]!));
  await advanceClock(1000);
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
});

test.each([
  ['that can be read by then', 0, 'RxSuccessful'],
  ['that can be read by then, but nobody delivers there', 0, 'PrescriptionErx'],
  ['that can’t be read', 9, 'PrescriptionErx'],
])('a prescription goes on by itself to an address %s', async (_, times, page) => {
  const { state, troubles } = application.gateway;
  if (!times && page === 'PrescriptionErx')
    state.addresses['9715010000070'] = [{ ...state.addresses['9715010000070']![0]!, latLong: '23.1,53.9' }];
  await signIn(KHALID);
  await open();
  await choose(['one.png']);
  const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
  troubles.push(trouble);
  await press('Continue');
  expect(screen.getByText('We couldn’t load your addresses.')).toBeVisible();
  expect(screen.queryByText('Add address')).toBeNull();
  await press('Self-pay', 'radio');
  trouble.times = times;
  await press('Send');
  await advanceClock(1000);
  expect(route()?.name).toBe(page);
  expect(application.gateway.state.placedOrders).toHaveLength(page === 'RxSuccessful' ? 1 : 0);
});

test('pages that were photographed a month ago don’t go along with today’s', async () => {
  await signIn(KHALID);
  await open();
  await choose(['june.png']);
  navigationRef.navigate('TabBar', undefined, { pop: true });
  for (const [days, left] of [
    [29, 1],
    [2, 0],
  ] as const) {
    jest.setSystemTime(Date.now() + days * 24 * 60 * 60_000);
    await open();
    expect(pages()).toBe(left);
    navigationRef.navigate('TabBar', undefined, { pop: true });
    await advanceClock(500);
  }
});

test('the thanks tell father and son of one name apart, and the pharmacy gets the plain one', async () => {
  const bodyOf = watchRequests();
  application.gateway.state.patients['9715010000072']!.name = [{ text: 'Khalid Al Marri' }];
  await begin();
  await press('Change, For');
  await fireEvent.press(await screen.findByText('Son'));
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()).toMatchObject({ params: { patientName: 'Khalid Al Marri (Son)' } });
  expect(bodyOf('/submit').orderHeads[0].customerName).toBe('Khalid Al Marri');
});

test('a page is taken away even if the first answer to that got lost', async () => {
  await signIn(KHALID);
  await open(true);
  await choose(['request.png']);
  loseResponses('DELETE', 'appointmentId=NA');
  await press(/^Delete/);
  await advanceClock(1000);
  expect(pages()).toBe(1);
  await press(/^Delete/);
  expect(pages()).toBe(0);
});

test('care at home waits for the cards of whoever it is for, and a new one is theirs', async () => {
  await begin(true);
  application.gateway.troubles.push({ path: 'Coverage', mode: 'late', status: 0, times: 1, ms: 9000 });
  await chooseLatifa();
  await press('Insurance', 'radio');
  await press('Send');
  await advanceClock(1000);
  expect(route()?.name).toBe('PrescriptionErx');
  await advanceClock(9000);
  await press('Add insurance');
  const latifa = { resource: { id: '9715010000073' } };
  expect(route()).toMatchObject({ name: 'AddNewInsurance', params: { selectedProfile: latifa } });
});

test.each([
  ['their main insurance', false, 1],
  ['the programme if that card has expired', true, 2],
])('care at home for a member of the programme is paid by %s', async (_, hasExpired, card) => {
  const bodyOf = watchRequests();
  const own = application.gateway.state.insurances['9715010000100']![0]!;
  if (hasExpired) own.extension = withExtension(own.extension, 'status', INSURANCE_STATUS.EXPIRED);
  await begin(true, '501000010');
  await press('Insurance', 'radio');
  await press('Send');
  expect(bodyOf('orders').insuranceId).toBe(`C9715010000100-${card}`);
});

test('insurance pays for care at home even if no card can be read', async () => {
  await signIn(KHALID);
  await open(true);
  await choose(['request.png']);
  application.gateway.troubles.push({ path: 'Coverage', mode: 'fail', status: 500, times: 9, ms: 0 });
  await press('Continue');
  await press('Insurance', 'radio');
  expect(screen.getByText(/we’ll ask you about your insurance/)).toBeVisible();
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { paymentType: 'Insurance' } });
});

test('care at home takes the number of a prescription in place of its pages', async () => {
  await signIn(KHALID);
  await open(true);
  await fireEvent.changeText(screen.getByLabelText('E-prescription number'), ' 7123456 ');
  await press('Continue');
  await press('Self-pay', 'radio');
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
  expect(application.gateway.state.supportTickets.at(-1)).toMatchObject({ description: '7123456' });
});

test('the pharmacists know what each page is, and the one before follows when one is taken away', async () => {
  await signIn(KHALID);
  await open();
  await choose(['claim.png'], /Claim form/);
  await choose(['blood.png'], /Test results/);
  expect(screen.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await choose(['1.png', '2.png', '3.png']);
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
  await press('Previous document');
  await press(/^Delete/);
  expect(screen.getByText('1 / 2')).toBeOnTheScreen();
});

test('a relative of whom too little is known is asked about, not whoever is signed in', async () => {
  const latifa = application.gateway.state.patients['9715010000073']!;
  setExtension(latifa, 'status', USER_PROFILE_STATUS.INCOMPLETE_PROFILE);
  await begin();
  await press('Change, For');
  await press(/^Complete the profile to order.*Latifa/, 'radio');
  await press('Send');
  // The profile page leads back here, even if it asks for a code first.
  const params = { userId: latifa.id, refreshWhenCompletedProfile: expect.any(Function) };
  expect(route()).toMatchObject({ name: 'VelmoHealthProfile', params });
});

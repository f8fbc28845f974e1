/*
 * Runs the card screens in the real navigation and store against a simulated gateway, whose state
 * the tests read and change directly. The application is started once, and before each test the
 * gateway is reset, the screens are rendered anew and the patient signs in again. Most steps go
 * through what a user sees and presses, and the results are checked on the screen, in the store's
 * dialog message and in the gateway's records. The payment page is replaced by a double, so its
 * form is posted straight to the gateway.
 */
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { toExtension, toExtensions } from '@/base/helpers/fhir';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { memberScreens } from '@/features/person/family/routes';
import { profileScreens } from '@/features/person/profile/routes';
import type { PageViewProps } from '@/platform/payments/types';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { logoutProcess } from '@/server/session/logout';
import { setExtension } from '../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../testing/application';
import { changeResponses } from '../../../../testing/changeResponses';
import { changeSuccessStatus } from '../../../../testing/changeSuccessStatus';
import { advanceClock } from '../../../../testing/clock';
import { loseResponses } from '../../../../testing/paymentPage';
import { renderScreens } from '../../../../testing/renderScreens';
import { press, hasFocusedError } from '../../../../testing/userActions';
import { cardScreens } from '../routes';

// Only browsers can show the payment page. This test double keeps its props, and the tests submit its form.
let mockPage: PageViewProps | undefined;
// Jest moves this call above the imports, and its factory may refer to an outer variable just
// because the name begins with "mock". The assignment itself happens later, when the component is
// rendered.
jest.mock('@/platform/payments/PageView', () => ({
  PageView(props: PageViewProps) {
    mockPage = props;
    return null;
  },
}));

let application: Awaited<ReturnType<typeof startApplication>>;
const PATIENT = '9715010000070';
const Home = () => null;

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
/**
 * The message arrives after requests have been answered, so this keeps looking for up to 5
 * seconds.
 */
const expectToast = (text: string) => waitFor(() => expect(toast()).toBe(text), { timeout: 5000 });
const open = (name: 'MyInsurance' | 'MyPayments') => act(() => navigationRef.navigate(name));
const countRequests = (line: RegExp) => application.sent.filter(request => line.test(request)).length;
/**
 * Gives the gateway's own array where there is one, so that pushing to it adds a card on the
 * server's side. For a patient without an entry it is a new empty array, and a push to that would
 * be lost.
 */
const insurances = (patient = PATIENT) => application.gateway.state.insurances[patient] ?? [];
/**
 * Throws if a card lacks the defaultInsurance extension. Inside waitFor that counts as "not yet",
 * and the check is repeated.
 */
const getDefaultFlags = () =>
  insurances().map(({ extension }) => extension!.find(({ url }) => url === 'defaultInsurance')!.valueBoolean);
const getSavedCards = () => application.gateway.state.savedCards[PATIENT]!;

/**
 * Accepts the date that the picker opens with, since the tests need some expiry date but not a
 * particular one.
 */
async function chooseDate() {
  await press(/^Expiry date/);
  await press('Done');
  await advanceClock(1000);
}

beforeAll(async () => {
  application = await startApplication();
});
// The order matters: the old session ends before the gateway is reset, and the new sign-in then
// reads the fresh records. The dialog is closed because a message left from the test before could
// satisfy expectToast too early.
beforeEach(async () => {
  mockPage = undefined;
  application.setOnline(true);
  await logoutProcess();
  application.gateway.reset();
  store.dispatch(closeDialog());
  await renderScreens([
    { name: 'TabBar', component: Home },
    ...cardScreens,
    ...memberScreens,
    ...profileScreens,
  ]);
  await signIn('501000007');
  // Empties the array in place after the sign-in, so countRequests sees just what the test itself
  // causes.
  application.sent.length = 0;
});

test('an insurance card is added by its number, becomes the default, and is removed', async () => {
  await open('MyInsurance');
  await press('Add insurance');
  await press('Insurance card', 'radio');
  await press('Add insurance');
  // The empty form is submitted first: it has to name both missing entries and move the focus to
  // an error.
  expect(await screen.findByText('Please choose your insurance company')).toBeOnTheScreen();
  expect(screen.getByText('Please agree to the consent form first')).toBeOnTheScreen();
  expect(hasFocusedError()).toBe(true);

  await press(/^Insurance company/);
  await press('Wafa Medical', 'radio');
  await advanceClock(1000);
  // Typed with Arabic digits and expected at the gateway as 55-123, so the form has to convert
  // them.
  await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '٥٥-١٢٣');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  const submit = screen.getByRole('button', { name: 'Add insurance' });
  await fireEvent.press(submit);
  // The second press imitates an impatient user. The count below proves that it doesn't send a
  // second request.
  await fireEvent.press(submit);
  await press('See insurance cards');
  expect(countRequests(/^POST .*insurance/i)).toBe(1);
  expect(insurances().at(-1)).toMatchObject({
    subscriberId: { value: '55-123' },
    payor: [{ display: 'Wafa Medical' }],
  });

  await press('Use by default');
  await expectToast('This card is used from now on.');
  // The patient starts with two cards, so the new one is third, and it alone may carry the flag.
  expect(getDefaultFlags()).toEqual([false, false, true]);

  await screen.findByText('Insurance cards: 3');
  // The first press is on the button of the last card and opens the dialog. The dialog comes after
  // the list and its button matches the same pattern, so the last match is then the one that
  // confirms.
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await expectToast('Your insurance is removed');
  expect(insurances()).toHaveLength(2);
});

test('a patient learns why the insurance companies can’t be loaded, and can choose one as soon as they are', async () => {
  // Two failures are needed: one for the first loading of the companies, and one for the loading
  // that the press on the field starts.
  const failure = { path: 'Coverage/providers', mode: 'fail', status: 500, times: 2, ms: 0 } as const;
  application.gateway.simulatedFailures.push({ ...failure });
  await open('MyInsurance');
  await press('Add insurance');
  await press('Insurance card', 'radio');
  await advanceClock(1000);
  // A press loads them again.
  await press(/^Insurance company/);
  await screen.findByText('Out of order');
  // This answer succeeds but takes 2000 ms, which leaves time to see the progress bar. Moving the
  // clock by 3000 ms then gets past it.
  application.gateway.simulatedFailures.push({ ...failure, mode: 'late', times: 1, ms: 2000 });
  await press('Try again');
  await screen.findByRole('progressbar');
  await advanceClock(3000);
  await press('Wafa Medical', 'radio');
  expect(await screen.findByRole('button', { name: 'Insurance company, Wafa Medical' })).toBeOnTheScreen();
});

test('an insurance is added for the family member whose cards are shown', async () => {
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  // The first profile in the list with an id other than the patient's; whose it is doesn't matter,
  // as the name is read from it below.
  const member = userProfileList.find(({ resource }) => resource.id !== PATIENT)!;
  await open('MyInsurance');
  await screen.findByText('101-2245-8890');
  await press('Change');
  await press(new RegExp(member.resource.name![0]!.text!), 'radio');
  await advanceClock(1000);
  expect(await screen.findByText('No insurance card yet')).toBeOnTheScreen();
  expect(screen.getByText('Call us')).toBeOnTheScreen();
  // The patient's own card must be gone, or the member would appear to have it.
  expect(screen.queryByText('101-2245-8890')).toBeNull();

  await press('Add insurance');
  // Seven digits instead of 15. The form has to reject them itself, which is why no request about
  // an Emirates ID may have been sent.
  await fireEvent.changeText(await screen.findByLabelText('Emirates ID number'), '7841990');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  expect(await screen.findByText('Please enter all 15 digits of the Emirates ID')).toBeOnTheScreen();
  expect(countRequests(/emirates/)).toBe(0);
  await fireEvent.changeText(screen.getByLabelText('Emirates ID number'), '784199012345671');
  await press('Add insurance');
  await screen.findByText(/^Insurance added for \w/);
  expect(screen.queryByText('Your insurance is added')).toBeNull();
  // The 15 digits are stored in groups of 3, 4, 7 and 1, so 784199012345671 becomes
  // 784-1990-1234567-1. The array must match in length too, so the member has exactly this one
  // card.
  expect(insurances(member.resource.id)).toMatchObject([{ subscriberId: { value: '784-1990-1234567-1' } }]);
});

test('a patient with only a passport adds the insurance by its card, and has to confirm before leaving the form', async () => {
  const { patients } = application.gateway.state;
  const passport = toExtension('passport', [toExtension('id', { value: 'A1234567' })]);
  // Changes the record at the gateway, where the app doesn't notice it. Signing in again makes the
  // app read the patient with the passport.
  setExtension(patients[PATIENT]!, 'documentList', [passport]);
  await signIn('501000007');
  await act(() => navigationRef.navigate('AddNewInsurance'));
  await fireEvent.changeText(await screen.findByLabelText('Insurance card number'), '77');
  await press('Back');
  await screen.findByText('Leave without finishing?');
  await press('Stay');
  expect(screen.getByLabelText('Insurance card number').props.value).toBe('77');

  // Once the field is empty again there is nothing to lose, so Back leaves without the question.
  await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '');
  await press('Back');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
});

test('if a son has the same name as his father, the screen also shows the relationship', async () => {
  const { patients } = application.gateway.state;
  const son = Object.values(patients).find(({ name }) => name![0]!.text === 'Rashid Al Marri')!;
  // Gives the son his father's name at the gateway; the new sign-in then brings the equal names
  // into the profile list, too. The son is passed to the form as the selected profile.
  son.name = patients[PATIENT]!.name;
  await signIn('501000007');
  await act(() => navigationRef.navigate('AddNewInsurance', { selectedProfile: { resource: son } }));
  await screen.findByText('Khalid Al Marri (Son)');
  await fireEvent.changeText(screen.getByLabelText('Emirates ID number'), '784199012345671');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  expect(await screen.findByText('Insurance added for Khalid Al Marri (Son)')).toBeOnTheScreen();
});

test('when the user returns, cards that were added meanwhile are shown', async () => {
  const visit = {
    selectedProfile: store.getState().userReducer.loggedInUser.userProfileList[0]!,
    selectedConsultationType: { value: 'Online' },
    refreshInsuranceList: jest.fn(),
  };
  // Opens another screen on top and comes back. The card screen stays mounted underneath, so a new
  // card can appear only if returning triggers another read.
  const leaveAndReturn = () =>
    act(async () => {
      navigationRef.navigate('ProfileDetails');
      await advanceClock(500);
      navigationRef.goBack();
    });
  await act(() => navigationRef.navigate('AddInsuranceManually', { ...visit, onInsuranceSelect: jest.fn() }));
  await press(/Amana Health/, 'radio');
  // Added behind the app's back, as if on another device. The copy differs in its id and number,
  // and 909 is what the screen has to show.
  insurances().push({ ...insurances()[0]!, id: 'new', subscriberId: { value: '909' } });
  await leaveAndReturn();
  expect(await screen.findByText('909')).toBeOnTheScreen();
  // Reading the list again must not undo a choice that the patient has made but not yet confirmed.
  expect(screen.getByRole('radio', { name: /Amana Health/ })).toBeChecked();

  await open('MyPayments');
  await screen.findAllByRole('button', { name: /^Remove/ });
  // The same check for payment cards, with a copy that is recognised by its last four digits,
  // 7777.
  getSavedCards().push({ ...getSavedCards()[0]!, maskedCardNumber: '411111******7777' });
  await leaveAndReturn();
  expect(await screen.findByText(/7777/)).toBeOnTheScreen();
});

test('an insurance company with two networks is listed twice, and the selected network is sent', async () => {
  // Both entries have the same name, so the network is all that tells them apart on the screen.
  // Choosing Gold must send the id of the second entry, which shows that the choice isn't looked
  // up by name.
  const providers = [
    { insuranceId: 'daman', name: 'Gulf Care', network: 'Silver' },
    { insuranceId: 'bupa', name: 'Gulf Care', network: 'Gold' },
  ];
  const restore = changeResponses('providers', () => ({ data: providers }));
  await act(() => navigationRef.navigate('AddNewInsurance'));
  await press('Insurance card', 'radio');
  await press(/^Insurance company/);
  await press('Gulf Care (Gold)', 'radio');
  await advanceClock(1000);
  await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '77');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  await screen.findByText('Your insurance is added');
  expect(insurances().at(-1)!.payor).toMatchObject([{ reference: 'bupa' }]);
  restore();
});

test('outside pages can open the selection without cards, and the form without a patient', async () => {
  const onInsuranceSelect = jest.fn();
  // An empty list must lead to the notice without a confirm button, rather than to an empty
  // choice.
  await act(() =>
    navigationRef.navigate('SelectInsuranceProvider', { allUserInsurance: [], onInsuranceSelect }),
  );
  expect(await screen.findByText('No insurance yet')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Confirm' })).toBeNull();
  // Neither a profile nor a selection callback is given here. The form then falls back to the
  // signed-in patient.
  await act(() => navigationRef.navigate('AddInsuranceManually', { refreshInsuranceList: jest.fn() }));
  await press('Add Insurance Manually');
  expect(await screen.findByText('Khalid Al Marri')).toBeOnTheScreen();
});

test('a booking receives the card that was added or selected for it, and is shown again', async () => {
  const selectedProfile = store.getState().userReducer.loggedInUser.userProfileList[0]!;
  const refreshInsuranceList = jest.fn();
  // Has no onInsuranceSelect, so this part of the test concerns the card that is added;
  // refreshInsuranceList is what receives it.
  const visit = { selectedProfile, selectedConsultationType: { value: 'In-Person' }, refreshInsuranceList };
  await act(() => navigationRef.navigate('AddInsuranceManually', visit));
  await press('Update');
  // The patient's own Emirates ID is already filled in.
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
  expect(refreshInsuranceList).toHaveBeenCalledWith(expect.objectContaining({ id: insurances().at(-1)!.id }));

  // Read after the card was added, so that the choice below includes it.
  const allUserInsurance = insurances().map(resource => ({ resource }));
  const onInsuranceSelect = jest.fn();
  const choice = { allUserInsurance, selectedInsurance: allUserInsurance[0], onInsuranceSelect };
  const pages = [
    () => navigationRef.navigate('SelectInsuranceProvider', choice),
    () => navigationRef.navigate('AddInsuranceManually', { ...visit, onInsuranceSelect }),
  ];
  // Both screens must keep to the same contract: choosing reports nothing, and confirming reports
  // the card and returns to the booking.
  for (const openScreen of pages) {
    // Without this the second round would still hold the call of the first, and the check before
    // Confirm would fail.
    onInsuranceSelect.mockClear();
    await act(openScreen);
    await press(/Amana Health/, 'radio');
    expect(onInsuranceSelect).not.toHaveBeenCalled();
    await press('Confirm');
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
    const [[{ resource }]] = onInsuranceSelect.mock.calls;
    // The second card is expected although the first was passed as the earlier selection, so a
    // screen that ignored the press would fail.
    expect(resource.id).toBe(allUserInsurance[1]!.resource.id);
  }
});

test('if the default card is removed, another valid one replaces it, even if the answer is lost', async () => {
  const list = insurances();
  // A third card that is valid but has no default flag at first. Until it gets one,
  // getDefaultFlags throws and the last waitFor goes on trying.
  list.push({
    ...list[0]!,
    id: 'other',
    subscriberId: { value: '7' },
    extension: toExtensions({ status: 'valid', qmxInsuranceId: 'other' }),
  });
  await open('MyInsurance');
  const [defaultCard] = await screen.findAllByRole('button', { name: /^Remove/ }, { timeout: 5000 });
  loseResponses('DELETE', 'nsurance');
  await userEvent.press(defaultCard!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await waitFor(() => expect(insurances()).toHaveLength(2));
  // Of the two cards left, the added valid one is last. It has to become the default, not simply
  // the next card in the list.
  await waitFor(() => expect(getDefaultFlags()).toEqual([false, true]));
});

// A removal counts as successful with status 200 in the body or with no body at all. In the third
// case the HTTP status is 200 as well, and just the 409 inside the body tells of the failure.
test.each([
  [{ data: { status: 200 } }, 'Your insurance is removed'],
  [undefined, 'Your insurance is removed'],
  [{ data: { status: 409 } }, 'Something went wrong. Please try again.'],
])('the answer %j to the removal of an insurance means: %s', async (answer, text) => {
  await open('MyInsurance');
  await userEvent.press((await screen.findAllByRole('button', { name: /^Remove/ }))[0]!);
  const response = answer ? Response.json(answer) : new Response(null, { status: 204 });
  // Replaces the answer to the next request only, so it has to come after the cards are loaded and
  // the dialog is open, right before the confirming press.
  jest.spyOn(application.gateway, 'fetch').mockResolvedValueOnce(response);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await waitFor(() => expect(toast()).toBe(text));
});

test('an expired insurance is checked again', async () => {
  await open('MyInsurance');
  await press('Update');
  // The first press opens the popup and this one confirms it, which is what sends the card to be
  // checked.
  await press('Update insurance');
  await expectToast('We’re asking your insurance company. This can take a day.');
  expect(await screen.findByText('Being checked')).toBeOnTheScreen();
  expect(screen.queryByText('Expired')).toBeNull();
});

test('without a network nobody reads that there is no insurance', async () => {
  application.setOnline(false);
  await open('MyInsurance');
  const retryButton = await screen.findByRole('button', { name: 'Try again' }, { timeout: 5000 });
  // A failed read must not look like an empty list; the patient could believe that the insurance
  // is gone.
  expect(screen.queryByText('No insurance card yet')).toBeNull();
  application.setOnline(true);
  await userEvent.press(retryButton);
  expect(await screen.findByText('101-2245-8890')).toBeOnTheScreen();
});

test('outside pages no longer see the last card after its removal, although the answer then lacks the list', async () => {
  const storedCards = () => serviceDataReducerSelector(store.getState()).savedCards;
  await open('MyPayments');
  await waitFor(() => expect(storedCards()).toHaveLength(2));
  // Setting the list to undefined drops it from the JSON, which is how the answer looks when no
  // card is left. The app has to take the missing list as empty instead of keeping the old cards.
  const restore = changeResponses<{ body: object }>('savedCards=true', answer => ({
    ...answer,
    body: { ...answer.body, savedCards: undefined },
  }));
  await userEvent.press((await screen.findAllByRole('button', { name: /^Remove/ }))[0]!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await waitFor(() => expect(storedCards()).toEqual([]));
  restore();
});

/** Submits the form of the payment service's page, and follows its redirect. */
async function submitPaymentPage(card: string, choice = 'pay') {
  // The page appears after a request has been answered, hence the wait. Without an earlier page
  // this is undefined.
  await waitFor(() => expect(mockPage).toBeDefined(), { timeout: 5000 });
  const { address, onVisit } = mockPage!;
  // Forgets this page, so that the next call waits for a newly rendered one and doesn't post to an
  // old address.
  mockPage = undefined;
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const answer = await application.gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  // The app learns the outcome from the address that the page moves to, so the redirect's target
  // is reported as the visit would be.
  await act(() => onVisit(answer.headers.get('location')!));
}

// The flow is the same in both versions. They differ in the expected error message and in the
// service that the requests go to.
describe.each([
  ['first', false, 'The card wasn’t added. Please try again, or use another one.'],
  // The second version returns its own error message.
  ['second', true, 'The card was refused. Please try another one.'],
])('payment cards with the %s version of the card service', (_, usesSecondVersion, errorMessage) => {
  // Runs after the outer beforeEach, whose reset would otherwise wipe the flag. The flags are then
  // fetched again, because the app read them before this change.
  beforeEach(async () => {
    const value = { payment_service_v2: usesSecondVersion };
    application.gateway.state.flags.app_common = { enabled: true, value };
    await fetchFlagsFor(PATIENT, 'AE');
  });

  test('a refused card isn’t saved, and an accepted one can become the default and be removed', async () => {
    await open('MyPayments');
    await press('Add card');
    await submitPaymentPage('4111111111111112');
    await expectToast(errorMessage);
    await press('Add card');
    await submitPaymentPage('', 'cancel');
    // Neither the refused card nor the cancelled form may have changed the two cards that the
    // patient started with.
    expect(getSavedCards()).toHaveLength(2);

    // The payment page refuses a first card, and accepts a second one.
    const restoreStatus = changeResponses<{ _embedded?: { payment: object[] } }>(
      'v1/cards/order',
      answer => ({
        ...answer,
        _embedded: answer._embedded && { payment: [{ state: 'FAILED' }, ...answer._embedded.payment] },
      }),
    );
    // The order's answer now lists a failed payment ahead of the real one. Judging by the first
    // entry would report a refusal, so the success message shows that the later payment counts.
    await press('Add card');
    await submitPaymentPage('5111111111115555');
    await expectToast('Your card is saved');
    restoreStatus();
    expect(getSavedCards()).toHaveLength(3);
    await press('Use by default');
    await expectToast('You now pay with this card.');
    expect(getSavedCards().map(({ isDefault }) => isDefault)).toEqual([false, false, true]);

    await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ })[0]!);
    // Set after the dialog is open, so that it affects the removal: its answer has status 202
    // instead of 200, and that must count as success as well.
    const restore = changeSuccessStatus(202);
    await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
    await expectToast('Your card is removed.');
    restore();
    // The first card was removed, which leaves the second one and the card added above, whose
    // number ends in 5555.
    expect(getSavedCards().map(({ maskedCardNumber }) => maskedCardNumber.slice(-4))).toEqual([
      '4428',
      '5555',
    ]);
    // Proves that the flag really switched the service: requests to the second version appear if
    // it is on, and none if it is off.
    expect(countRequests(/v2.cards/) > 0).toBe(usesSecondVersion);
  });
});

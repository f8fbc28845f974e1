import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { toExtension, toExtensions } from '@/base/helpers/fhir';
import { setExtension } from '../../../../gateway/patientRecord';
import { changeResponses } from '../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { loseResponses } from '../../../../testing/paymentPage';
import { renderScreens } from '../../../../testing/renderScreens';
import { press, hasFocusedError } from '../../../../testing/userActions';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import type { PageViewProps } from '@/platform/payments/types';
import { logoutProcess } from '@/server/session/logout';
import { memberScreens } from '@/features/person/family/routes';
import { profileScreens } from '@/features/person/profile/routes';
import { cardScreens } from '../routes';

// Only a browser shows the payment page. Here it says where it stands, and the test fills it in.
let mockPage: PageViewProps | undefined;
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
const says = (text: string) => waitFor(() => expect(toast()).toBe(text), { timeout: 5000 });
const open = (name: 'MyInsurance' | 'MyPayments') => act(() => navigationRef.navigate(name));
const sent = (line: RegExp) => application.sent.filter(request => line.test(request)).length;
const insurances = (patient = PATIENT) => application.gateway.state.insurances[patient] ?? [];
const defaults = () =>
  insurances().map(({ extension }) => extension!.find(({ url }) => url === 'defaultInsurance')!.valueBoolean);
const keptCards = () => application.gateway.state.savedCards[PATIENT]!;

async function chooseDate() {
  await press(/^Expiry date/);
  await press('Done');
  await advanceClock(1000);
}

beforeAll(async () => {
  application = await startApplication();
});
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
  application.sent.length = 0;
});

test('an insurance card is added by its number, becomes the one in use, and is removed', async () => {
  await open('MyInsurance');
  await press('Add insurance');
  await press('Insurance card', 'radio');
  await press('Add insurance');
  expect(await screen.findByText('Please choose your insurance company')).toBeOnTheScreen();
  expect(screen.getByText('Please agree to the consent form first')).toBeOnTheScreen();
  expect(hasFocusedError()).toBe(true);

  await press(/^Insurance company/);
  await press('Wafa Medical', 'radio');
  await advanceClock(1000);
  await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '٥٥-١٢٣');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  const submit = screen.getByRole('button', { name: 'Add insurance' });
  await fireEvent.press(submit);
  await fireEvent.press(submit);
  await press('See insurance cards');
  expect(sent(/^POST .*insurance/i)).toBe(1);
  expect(insurances().at(-1)).toMatchObject({
    subscriberId: { value: '55-123' },
    payor: [{ display: 'Wafa Medical' }],
  });

  await press('Use by default');
  await says('This card is used from now on.');
  expect(defaults()).toEqual([false, false, true]);

  await screen.findByText('Insurance cards: 3');
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await says('Your insurance is removed');
  expect(insurances()).toHaveLength(2);
});

test('an insurance goes to the member of the family whose cards are shown', async () => {
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const member = userProfileList.find(({ resource }) => resource.id !== PATIENT)!;
  await open('MyInsurance');
  await screen.findByText('101-2245-8890');
  await press('Change');
  await press(new RegExp(member.resource.name![0]!.text!), 'radio');
  await advanceClock(1000);
  expect(await screen.findByText('No insurance card yet')).toBeOnTheScreen();
  expect(screen.getByText('Call us')).toBeOnTheScreen();
  expect(screen.queryByText('101-2245-8890')).toBeNull();

  await press('Add insurance');
  await fireEvent.changeText(await screen.findByLabelText('Emirates ID number'), '7841990');
  await chooseDate();
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  expect(await screen.findByText('Please enter all 15 digits of the Emirates ID')).toBeOnTheScreen();
  expect(sent(/emirates/)).toBe(0);
  await fireEvent.changeText(screen.getByLabelText('Emirates ID number'), '784199012345671');
  await press('Add insurance');
  await screen.findByText(/^Insurance added for \w/);
  expect(screen.queryByText('Your insurance is added')).toBeNull();
  expect(insurances(member.resource.id)).toMatchObject([{ subscriberId: { value: '784-1990-1234567-1' } }]);
});

test('somebody with a passport alone adds the insurance by its card, and doesn’t lose it by going back', async () => {
  const { patients } = application.gateway.state;
  const passport = toExtension('passport', [toExtension('id', { value: 'A1234567' })]);
  setExtension(patients[PATIENT]!, 'documentList', [passport]);
  await signIn('501000007');
  await act(() => navigationRef.navigate('AddNewInsurance'));
  await fireEvent.changeText(await screen.findByLabelText('Insurance card number'), '77');
  await press('Back');
  await screen.findByText('Leave without finishing?');
  await press('Stay');
  expect(screen.getByLabelText('Insurance card number').props.value).toBe('77');

  await fireEvent.changeText(screen.getByLabelText('Insurance card number'), '');
  await press('Back');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
});

test('a son with his father’s name is told apart where an insurance is added to him', async () => {
  const { patients } = application.gateway.state;
  const son = Object.values(patients).find(({ name }) => name![0]!.text === 'Rashid Al Marri')!;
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

test('cards that have come meanwhile stand there for whoever comes back', async () => {
  const visit = {
    selectedProfile: store.getState().userReducer.loggedInUser.userProfileList[0]!,
    selectedConsultationType: { value: 'Online' },
    refreshInsuranceList: jest.fn(),
  };
  const comeBack = () =>
    act(async () => {
      navigationRef.navigate('ProfileDetails');
      await advanceClock(500);
      navigationRef.goBack();
    });
  await act(() => navigationRef.navigate('AddInsuranceManually', { ...visit, onInsuranceSelect: jest.fn() }));
  await press(/Amana Health/, 'radio');
  insurances().push({ ...insurances()[0]!, id: 'new', subscriberId: { value: '909' } });
  await comeBack();
  expect(await screen.findByText('909')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: /Amana Health/ })).toBeChecked();

  await open('MyPayments');
  await screen.findAllByRole('button', { name: /^Remove/ });
  keptCards().push({ ...keptCards()[0]!, maskedCardNumber: '411111******7777' });
  await comeBack();
  expect(await screen.findByText(/7777/)).toBeOnTheScreen();
});

test('an insurer with two networks stands there with both, and the chosen one is sent', async () => {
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

test('a page outside opens the choice of a card without any, and the form without a patient', async () => {
  const onInsuranceSelect = jest.fn();
  await act(() =>
    navigationRef.navigate('SelectInsuranceProvider', { allUserInsurance: [], onInsuranceSelect }),
  );
  expect(await screen.findByText('No insurance yet')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Confirm' })).toBeNull();
  await act(() => navigationRef.navigate('AddInsuranceManually', { refreshInsuranceList: jest.fn() }));
  await press('Add Insurance Manually');
  expect(await screen.findByText('Khalid Al Marri')).toBeOnTheScreen();
});

test('a booking gets the card that is added or chosen for it, and is there again', async () => {
  const selectedProfile = store.getState().userReducer.loggedInUser.userProfileList[0]!;
  const refreshInsuranceList = jest.fn();
  const visit = { selectedProfile, selectedConsultationType: { value: 'In-Person' }, refreshInsuranceList };
  await act(() => navigationRef.navigate('AddInsuranceManually', visit));
  await press('Update');
  // The patient's own ID stands there already.
  await press('I agree to the consent form', 'checkbox');
  await press('Add insurance');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
  expect(refreshInsuranceList).toHaveBeenCalledWith(expect.objectContaining({ id: insurances().at(-1)!.id }));

  const allUserInsurance = insurances().map(resource => ({ resource }));
  const onInsuranceSelect = jest.fn();
  const choice = { allUserInsurance, selectedInsurance: allUserInsurance[0], onInsuranceSelect };
  const pages = [
    () => navigationRef.navigate('SelectInsuranceProvider', choice),
    () => navigationRef.navigate('AddInsuranceManually', { ...visit, onInsuranceSelect }),
  ];
  for (const openPage of pages) {
    onInsuranceSelect.mockClear();
    await act(openPage);
    await press(/Amana Health/, 'radio');
    expect(onInsuranceSelect).not.toHaveBeenCalled();
    await press('Confirm');
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'));
    const [[{ resource }]] = onInsuranceSelect.mock.calls;
    expect(resource.id).toBe(allUserInsurance[1]!.resource.id);
  }
});

test('when the main insurance is removed, another valid one takes its place, also if the answer is lost', async () => {
  const list = insurances();
  list.push({
    ...list[0]!,
    id: 'other',
    subscriberId: { value: '7' },
    extension: toExtensions({ status: 'valid', qmxInsuranceId: 'other' }),
  });
  await open('MyInsurance');
  const [main] = await screen.findAllByRole('button', { name: /^Remove/ }, { timeout: 5000 });
  loseResponses('DELETE', 'nsurance');
  await userEvent.press(main!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await waitFor(() => expect(insurances()).toHaveLength(2));
  await waitFor(() => expect(defaults()).toEqual([false, true]));
});

test('an expired insurance is looked up anew', async () => {
  await open('MyInsurance');
  await press('Update');
  await press('Update insurance');
  await says('We’re asking your insurance company. This can take a day.');
  expect(await screen.findByText('Being checked')).toBeOnTheScreen();
  expect(screen.queryByText('Expired')).toBeNull();
});

test('without a network nobody is told that they have no insurance', async () => {
  application.setOnline(false);
  await open('MyInsurance');
  const again = await screen.findByRole('button', { name: 'Try again' }, { timeout: 5000 });
  expect(screen.queryByText('No insurance card yet')).toBeNull();
  application.setOnline(true);
  await userEvent.press(again);
  expect(await screen.findByText('101-2245-8890')).toBeOnTheScreen();
});

test('pages outside no longer see the last card once it is removed, though the answer has no list then', async () => {
  const storedCards = () => serviceDataReducerSelector(store.getState()).savedCards;
  await open('MyPayments');
  await waitFor(() => expect(storedCards()).toHaveLength(2));
  const restore = changeResponses<{ body: object }>('savedCards=true', answer => ({
    ...answer,
    body: { ...answer.body, savedCards: undefined },
  }));
  await userEvent.press((await screen.findAllByRole('button', { name: /^Remove/ }))[0]!);
  await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
  await waitFor(() => expect(storedCards()).toEqual([]));
  restore();
});

/** Fills in the page of the payment service, and goes where it leads. */
async function fillIn(card: string, choice = 'pay') {
  await waitFor(() => expect(mockPage).toBeDefined(), { timeout: 5000 });
  const { address, onVisit } = mockPage!;
  mockPage = undefined;
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const answer = await application.gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  await act(() => onVisit(answer.headers.get('location')!));
}

describe.each([
  ['first', false, 'The card wasn’t added. Please try again, or use another one.'],
  // This one says itself why.
  ['second', true, 'The card was refused. Please try another one.'],
])('payment cards of the %s card service', (_, isSecond, refusal) => {
  beforeEach(async () => {
    const value = { payment_service_v2: isSecond };
    application.gateway.state.flags.app_common = { enabled: true, value };
    await fetchFlagsFor(PATIENT, 'AE');
  });

  test('one is added unless it is refused, pays by default, and is removed', async () => {
    await open('MyPayments');
    await press('Add card');
    await fillIn('4111111111111112');
    await says(refusal);
    await press('Add card');
    await fillIn('', 'cancel');
    expect(keptCards()).toHaveLength(2);

    await press('Add card');
    await fillIn('5111111111115555');
    await says('Your card is saved');
    expect(keptCards()).toHaveLength(3);
    await press('Use by default');
    await says('You now pay with this card.');
    expect(keptCards().map(({ isDefault }) => isDefault)).toEqual([false, false, true]);

    await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ })[0]!);
    await userEvent.press(screen.getAllByRole('button', { name: /^Remove/ }).at(-1)!);
    await says('Your card is removed.');
    expect(keptCards().map(({ maskedCardNumber }) => maskedCardNumber.slice(-4))).toEqual(['4428', '5555']);
    expect(sent(/v2.cards/) > 0).toBe(isSecond);
  });
});

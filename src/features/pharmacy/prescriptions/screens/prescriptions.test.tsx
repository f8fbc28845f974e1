import { screen, userEvent } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { pass } from '../../../../../testing/clock';
import { drawScreens } from '../../../../../testing/screens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { fileContent } from '@/platform/fileContent';
import { pickers } from '@/platform/pickers';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { prescriptionJourney } from '../logic/prescriptionJourney';
import { prescriptionScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const KHALID = '501000007';
const Empty = () => null;
const elsewhere = ['TabBar', 'LoginSSO', 'MyOrderDetails', 'VelmoHealthProfile'].map(
  name => ({ name, component: Empty }) as ScreenEntry,
);

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(() => addJourney(prescriptionJourney));
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
  jest.spyOn(fileContent, 'forForm').mockImplementation(async ({ type }) => new Blob(['picture'], { type }));
  jest.spyOn(fileContent, 'readBase64').mockResolvedValue('cGljdHVyZQ==');
  await drawScreens([...elsewhere, ...prescriptionScreens]);
});

const press = async (name: string | RegExp, role = 'button') => {
  const found = screen.getAllByRole(role as 'button', { name });
  await userEvent.setup({ advanceTimers: jest.advanceTimersByTime }).press(found.at(-1)!);
  await pass(1000);
};
const route = () => navigationRef.getCurrentRoute();
const pages = () => screen.queryAllByRole('button', { name: /^Delete/ }).length;

async function open(isFromUploadHomecare = false) {
  navigationRef.navigate('UploadRx', { isFromUploadHomecare });
  await pass(1000);
}

async function choose(...names: string[]) {
  jest
    .spyOn(pickers, 'chooseDocuments')
    .mockResolvedValue(
      names.map(name => ({ uri: `file:///${name}`, name, size: 10, mimeType: 'application/pdf' })) as never,
    );
  const [add] = screen.getAllByRole('button', { name: /^Add (prescription|document)/ });
  await userEvent.setup({ advanceTimers: jest.advanceTimersByTime }).press(add!);
  await pass(1000);
  await press(/file/i);
  await pass(1000);
}

test('a guest’s pages are there after the sign-in, and go to the pharmacy once', async () => {
  await open();
  await choose('one.pdf', 'two.pdf');
  expect(pages()).toBe(2);
  await press('Delete two.pdf');
  expect(pages()).toBe(1);
  await press('Continue');
  await press('Log in to send it');
  expect(route()?.name).toBe('LoginSSO');

  await signIn(KHALID);
  await pass(2000);
  expect(route()?.name).toBe('PrescriptionErx');
  await press('Send');
  expect(screen.getByText('Please say who pays')).toBeOnTheScreen();
  await press('I pay myself', 'radio');
  await press('Send');
  expect(route()).toMatchObject({ name: 'RxSuccessful', params: { orderId: expect.any(String) } });
  const [sent] = Object.values(application.gateway.state.paperPrescriptions);
  expect(sent).toMatchObject({ isSent: true, files: [{ name: 'one.pdf' }] });
  await open();
  expect(pages()).toBe(0);
});

test('what was chosen without a network is said, and what is there stays', async () => {
  await signIn(KHALID);
  await open();
  await choose('one.pdf');
  application.setOnline(false);
  await choose('two.pdf');
  expect(pages()).toBe(1);
  application.setOnline(true);
  navigationRef.goBack();
  await pass(500);
  await press('Stay');
  expect(pages()).toBe(1);
  navigationRef.goBack();
  await pass(500);
  await press('Leave');
  expect(route()?.name).not.toBe('UploadRx');
});

test('care at home gets the documents with a ticket', async () => {
  await signIn(KHALID);
  await open(true);
  await choose('request.pdf');
  await press('Continue');
  await press('My insurance', 'radio');
  await press('Send');
  expect(route()?.name).toBe('RxSuccessful');
  expect(application.gateway.state.supportTickets.at(-1)).toMatchObject({ subject: 'HomecareUploadRX' });
});

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
import { changeResponses } from '../../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { turnWheel, hasFocusedError, press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { waitingRoomRecords } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import { permissions } from '@/platform/permissions';
import { pickers } from '@/platform/pickers';
import { viewerScreens } from '@/features/documents/routes';
import { documentCountSelector } from '../data/documents';
import { documentScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));

const Home = () => null;
const home = { name: 'TabBar' as const, component: Home };
const callBegins = jest.fn();
function Call() {
  useEffect(callBegins, []);
  return null;
}
const call = { name: 'Webview' as const, component: Call };

let application: Awaited<ReturnType<typeof startApplication>>;
const stored = () => Object.values(application.gateway.state.documents);

const photo = (fileName: string, size = 3) => ({
  uri: `file:///${fileName}`,
  base64: 'QUJD',
  mimeType: 'image/png',
  fileName,
  size,
  width: 1,
  height: 1,
});
async function choose(...photos: ReturnType<typeof photo>[]) {
  jest.spyOn(pickers, 'choosePictures').mockResolvedValue(photos);
  await press('Choose a photo');
}

/** At the documents of Khalid's next appointment. */
beforeEach(async () => {
  application = await startApplication();
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await renderScreens([home, call, ...documentScreens, ...viewerScreens]);
  await signIn('501000007');
  const appoitmentDetail = application.gateway.state.appointments['400002']!;
  navigationRef.navigate('DocumentsList', { appoitmentDetail });
  await advanceClock(1000);
});

test('of several photos those that are too large or get lost are told, and the others get a title', async () => {
  await press('Add new');
  await press('Upload from this phone');
  application.gateway.simulatedFailures.push({ path: 'document-service', mode: 'fail', status: 500, times: 1, ms: 0 });
  await choose(photo('a.png'), photo('b.png'), photo('c.png', 6_000_000));
  expect(application.store.getState().app.CommonUIReducer.dialogData.message).toMatch(
    /^Only 1 document is uploaded\. Files can be up to 5 MB\. The others/,
  );
  expect(stored()).toHaveLength(1);

  await press('Save');
  expect(screen.getByText('Please enter a title')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  await press(/^Document type/);
  await press('Done');
  await press('Save');
  await waitFor(() => expect(screen.getByText('Lab report · 1 document')).toBeOnTheScreen());
  expect(stored()[0]).toMatchObject({
    appointmentId: '400002',
    group: { title: 'Knee', type: 'Lab report' },
  });
});

test('two documents that were named together count as one, though the page also reads each by itself', async () => {
  const common = { appointmentId: '400002', kind: 'png', title: 'a.png', date: '2026-01-10T08:00:00Z' };
  const group = { id: 'G1', title: 'Knee', type: 'Lab report', date: common.date };
  const { documents } = application.gateway.state;
  for (const id of ['1', '2']) documents[id] = { ...common, id, key: id, type: 'Lab report', group } as never;
  await act(() => deviceEvents.emit('OpenedAgain'));
  await screen.findByText('Lab report · 2 documents');
  await advanceClock(1000);
  expect(documentCountSelector()(application.store.getState())).toBe(1);
});

test('a prescription is kept with its date, and not without', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choose(photo('a.png'));
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  await press(/^Document type/);
  await turnWheel('Lab report', 1);
  await press('Done');
  await press('Save');
  expect(screen.getByText('Please choose the date of the prescription')).toBeOnTheScreen();
  expect(stored()[0]!.group).toBeUndefined();
  await press(/^Date of the prescription/);
  await press('Done');
  await press('Save');
  await screen.findByText('Prescription · 1 document');
  // Whoever reads it, wherever they are, sees the day that was chosen.
  const { date } = stored()[0]!.group as { date: string };
  const days = [undefined, 'America/New_York', 'Asia/Dubai'].map(timeZone =>
    new Date(date).toLocaleDateString('en', { timeZone }),
  );
  expect(days).toEqual(Array(3).fill(new Date().toLocaleDateString('en')));
});

test('what was uploaded and never named can still be put before the doctor', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choose(photo('a.png'));
  // The application is closed before there is a title.
  await screen.unmount();
  await renderScreens([home, ...documentScreens, ...viewerScreens]);
  const appoitmentDetail = application.gateway.state.appointments['400002']!;
  navigationRef.navigate('DocumentsList', { appoitmentDetail });
  await advanceClock(1000);
  await press('Edit');
  await press('Edit a.png');
  await press(/^Document type/);
  await press('Done');
  await press('Save');
  expect(stored()[0]).toMatchObject({ group: { title: 'a.png', type: 'Lab report' } });
});

test('whoever leaves without saving is asked, and gets out though a deletion fails', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choose(photo('a.png'), photo('b.png'));
  navigationRef.goBack();
  await advanceClock(500);
  expect(screen.getByText('Leave without saving?')).toBeOnTheScreen();
  // One of two deletions fails: what is left can still be deleted among the documents.
  application.gateway.simulatedFailures.push({ path: 'document-service', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Delete');
  expect(stored()).toHaveLength(1);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
});

test('whoever doesn’t wait for a slow deletion isn’t led any further by it', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choose(photo('a.png'));
  application.gateway.simulatedFailures.push({
    path: 'document-service',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 9000,
  });
  navigationRef.goBack();
  await advanceClock(500);
  await press('Delete');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentUploadView');
  navigationRef.goBack();
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
  await advanceClock(9000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
});

test('whoever adds to the documents and leaves without saving is asked as well; what is missing is led to', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choose(photo('a.png'));
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  hasFocusedError();
  await press('Save');
  expect(hasFocusedError()).toBe(true);
  await press(/^Document type/);
  await press('Done');
  await press('Save');
  await press('Edit');
  await press('Add a document');
  await choose(photo('b.png'));
  expect(stored()).toHaveLength(2);
  await press('Save');
  expect(hasFocusedError()).toBe(true);
  await act(async () => navigationRef.goBack());
  await advanceClock(500);
  expect(screen.getByText('Leave without saving?')).toBeOnTheScreen();
  await press('Delete');
  expect(stored()).toHaveLength(1);
  expect(navigationRef.getCurrentRoute()?.name).toBe('UploadDocuments');
});

test('records of earlier visits are added once, and pages from elsewhere know which are left', async () => {
  const left = () => waitingRoomRecords()(application.store.getState()).length;
  const before = left();
  expect(before).toBeGreaterThan(0);
  await press('Add new');
  await press('Choose from my records');
  await press('Blood test', 'checkbox');
  await press('Continue');
  expect(await screen.findByText('Medical record · 1 document')).toBeOnTheScreen();
  expect(left()).toBe(before - 1);
  await press('Add new');
  await press('Choose from my records');
  expect(screen.queryByRole('checkbox', { name: 'Blood test' })).toBeNull();
  expect(screen.getByRole('checkbox', { name: 'Chest X-ray' })).toBeOnTheScreen();
  // One that has come while somebody was away is there when they are back.
  changeResponses('/records', (answer: object) =>
    JSON.parse(JSON.stringify(answer).replaceAll('Chest X-ray', 'Knee X-ray')),
  );
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  expect(screen.getByRole('checkbox', { name: 'Knee X-ray' })).toBeOnTheScreen();

  // They are nobody else's.
  application.gateway.simulatedFailures.push({ path: 'ecord', mode: 'fail', status: 500, times: 9, ms: 0 });
  const appoitmentDetail = application.gateway.state.appointments['400001']!;
  await act(async () => navigationRef.navigate('MyRecordSelection', { appoitmentDetail }));
  await advanceClock(1000);
  expect(left()).toBe(0);
});

describe('somebody goes into the waiting room before the answer is there', () => {
  const open = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
  const message = () => application.store.getState().app.CommonUIReducer.dialogData.message;
  const enterCall = () => act(async () => openRoute('Webview', { uri: 'https://call.example/' }));
  const answerLate = (path: string) =>
    application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms: 5000 });

  async function beginToAdd(list: string) {
    if (list === 'DocumentsList') {
      await press('Add new');
      return press('Upload from this phone');
    }
    const appoitmentDetail = application.gateway.state.appointments['400002']!;
    await act(async () => openRoute('UploadDocuments', { appoitmentDetail }));
    await press('Add a document');
  }

  async function save(list: string, params: object) {
    await beginToAdd(list);
    await choose(photo('a.png'));
    await act(async () => navigationRef.setParams(params as never));
    await fireEvent.changeText(screen.getByLabelText(/^(Title|File name)$/), 'Knee');
    await press(/^Document type/);
    await press('Done');
    answerLate('submissions');
    await press('Save');
  }

  test.each(['DocumentsList', 'UploadDocuments'])(
    'from %s: the call stays in front, and they hear that the photo needs a title',
    async list => {
      await beginToAdd(list);
      answerLate('v1/documents');
      await choose(photo('a.png'));
      await enterCall();
      const before = open();
      await advanceClock(5000);
      expect(stored()).toHaveLength(1);
      expect(open()).toEqual(before);
      // The first message may say that some photos are missing, so it is read first.
      expect(message()).toBe('1 document is uploaded');
      await act(async () => application.store.dispatch(closeDialog()));
      await advanceClock(1000);
      expect(message()).toMatch(/^Uploaded, but your doctor can’t see it yet/);
    },
  );

  test.each([
    ['DocumentsList', {}],
    ['DocumentsList', { fromWaitingRoom: true }],
    ['UploadDocuments', {}],
    ['UploadDocuments', { fromList: false }],
  ])('from %s, %j: only the page that is saved closes, beneath the call', async (list, params) => {
    callBegins.mockClear();
    await save(list, params);
    const before = open();
    await enterCall();
    await advanceClock(5000);
    expect(stored()[0]!.group).toMatchObject({ title: 'Knee' });
    expect(open()).toEqual([...before.slice(0, -1), 'Webview']);
    expect(callBegins).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Leave without saving?')).toBeNull();
  });

  test('a page that was closed meanwhile closes no other one', async () => {
    await save('DocumentsList', {});
    await enterCall();
    await act(async () => resetToHome());
    await enterCall();
    await advanceClock(5000);
    expect(open()).toEqual(['TabBar', 'Webview']);
  });
});

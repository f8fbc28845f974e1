/*
 * Runs the document screens against a simulated server and checks what patients see, what is
 * stored and which screen is in front. Each test starts signed in on the document list of
 * appointment 400002, with a new application. Tests act by pressing labels, add entries to
 * `simulatedFailures` to make requests fail or answer late, and move the clock forward to let
 * answers arrive. The last group covers uploads and saves that finish after the patient has
 * entered a call.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useEffect } from 'react';
import { resetToHome } from '@/base/navigation/home';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import { closeDialog } from '@/base/store/slices/commonUI';
import { waitingRoomRecords } from '@/base/store/slices/userPreferences';
import { viewerScreens } from '@/features/documents/routes';
import { deviceEvents } from '@/platform/events';
import { permissions } from '@/platform/permissions';
import { pickers } from '@/platform/pickers';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { turnWheel, hasFocusedError, press } from '../../../../../testing/userActions';
import { documentCountSelector } from '../data/documents';
import { documentScreens } from '../routes';

// The real module needs native code that doesn't exist under Jest, so the mock that ships with the
// library takes its place.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
// The viewer's native views draw nothing here, while `showsPdf` keeps PDF support switched on.
jest.mock('@/platform/documentViews', () => ({
  PdfView: () => null,
  PageView: () => null,
  showsPdf: true,
}));

const Home = () => null;
const home = { name: 'TabBar' as const, component: Home };
/**
 * The effect in `Call` runs once per mount, so the number of calls shows whether the call screen
 * was opened again or stayed as it was.
 */
const onCallOpened = jest.fn();
function Call() {
  useEffect(onCallOpened, []);
  return null;
}
const call = { name: 'Webview' as const, component: Call };

let application: Awaited<ReturnType<typeof startApplication>>;
/**
 * Reads the server's state anew on each call, so a test can compare it before and after a step.
 */
const getStoredDocuments = () => Object.values(application.gateway.state.documents);

/**
 * The size is a separate value and needn't match the content, so a test can exceed the limit
 * without a large file.
 */
const photo = (fileName: string, size = 3) => ({
  uri: `file:///${fileName}`,
  base64: 'QUJD',
  mimeType: 'image/png',
  fileName,
  size,
  width: 1,
  height: 1,
});
/**
 * The picker has to be replaced before the press, because the press is what opens it.
 */
async function choosePhotos(...photos: ReturnType<typeof photo>[]) {
  jest.spyOn(pickers, 'choosePictures').mockResolvedValue(photos);
  await press('Choose a photo');
}

/** Each test begins on the documents of Khalid's next appointment. */
beforeEach(async () => {
  application = await startApplication();
  // Without this answer, the steps that ask for a permission would depend on the device.
  jest.spyOn(permissions, 'request').mockResolvedValue(['granted']);
  await renderScreens([home, call, ...documentScreens, ...viewerScreens]);
  await signIn('501000007');
  const appoitmentDetail = application.gateway.state.appointments['400002']!;
  navigationRef.navigate('DocumentsList', { appoitmentDetail });
  // Gives the first requests time to answer, so the tests begin on a loaded list.
  await advanceClock(1000);
});

test('a patient who uploads several photos learns which ones have failed, and gives the others a title', async () => {
  await press('Add new');
  await press('Upload from this phone');
  // With `times: 1`, only the first matching request fails and later ones work normally.
  application.gateway.simulatedFailures.push({
    path: 'document-service',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  // Of three photos, one of the two small ones meets the simulated failure and the third, with
  // 6,000,000 bytes, is over the 5 MB limit. That leaves the one document which the message and
  // the stored state must show.
  await choosePhotos(photo('a.png'), photo('b.png'), photo('c.png', 6_000_000));
  expect(application.store.getState().app.CommonUIReducer.dialogData.message).toMatch(
    /^Only 1 document is uploaded\. Files can be up to 5 MB\. The others/,
  );
  expect(getStoredDocuments()).toHaveLength(1);

  // The first attempt has no title and must be refused with a message. The title and type are
  // filled in afterwards.
  await press('Save');
  expect(screen.getByText('Please enter a title')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  await press(/^Document type/);
  // The wheel isn't turned, so this accepts the entry it starts on, which is "Lab report".
  await press('Done');
  await press('Save');
  await waitFor(() => expect(screen.getByText('Lab report · 1 document')).toBeOnTheScreen());
  expect(getStoredDocuments()[0]).toMatchObject({
    appointmentId: '400002',
    group: { title: 'Knee', type: 'Lab report' },
  });
});

test('two documents that were named together count as one, although the screen also reads them separately', async () => {
  const common = { appointmentId: '400002', kind: 'png', title: 'a.png', date: '2026-01-10T08:00:00Z' };
  const group = { id: 'G1', title: 'Knee', type: 'Lab report', date: common.date };
  const { documents } = application.gateway.state;
  // The documents are written straight into the server's state, so the screen doesn't know of them
  // until it fetches again.
  for (const id of ['1', '2']) documents[id] = { ...common, id, key: id, type: 'Lab report', group } as never;
  // Stands for the patient returning to the app, which makes the screen refetch.
  await act(() => deviceEvents.emit('OpenedAgain'));
  await screen.findByText('Lab report · 2 documents');
  // The separate request for single files may end after the groups appear. Waiting for it shows
  // that its two files don't turn the count of 1 into 2.
  await advanceClock(1000);
  expect(documentCountSelector()(application.store.getState())).toBe(1);
});

test('a patient can save a prescription only with its date', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choosePhotos(photo('a.png'));
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  await press(/^Document type/);
  // One step on from "Lab report" is "Prescription", the type that also needs a date.
  await turnWheel('Lab report', 1);
  await press('Done');
  await press('Save');
  expect(screen.getByText('Please choose the date of the prescription')).toBeOnTheScreen();
  // The photo was stored as soon as it was chosen. The missing group shows that the refused save
  // sent no title or type.
  expect(getStoredDocuments()[0]!.group).toBeUndefined();
  await press(/^Date of the prescription/);
  // Accepts the date that the picker offers, which the last check expects to be today.
  await press('Done');
  await press('Save');
  await screen.findByText('Prescription · 1 document');
  // Readers in all time zones see the selected day.
  const { date } = getStoredDocuments()[0]!.group as { date: string };
  // `undefined` stands for the time zone of the device. Midnight in Dubai, for example, is 20:00
  // UTC on the day before and still that earlier day in New York, so a stored start of day would
  // fail here.
  const days = [undefined, 'America/New_York', 'Asia/Dubai'].map(timeZone =>
    new Date(date).toLocaleDateString('en', { timeZone }),
  );
  expect(days).toEqual(Array(3).fill(new Date().toLocaleDateString('en')));
});

test('a patient can still show the doctor a document that was uploaded but never named', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choosePhotos(photo('a.png'));
  // The app is closed before the patient has entered a title.
  await screen.unmount();
  // The screens are new, but the application with its store and server state is the same, so the
  // uploaded photo is still there.
  await renderScreens([home, ...documentScreens, ...viewerScreens]);
  const appoitmentDetail = application.gateway.state.appointments['400002']!;
  navigationRef.navigate('DocumentsList', { appoitmentDetail });
  await advanceClock(1000);
  // There is no group yet, so this link appears only because the screen also reads single files.
  await press('Edit');
  await press('Edit a.png');
  await press(/^Document type/);
  await press('Done');
  await press('Save');
  // The title field wasn't touched, so the file name serves as the title.
  expect(getStoredDocuments()[0]).toMatchObject({ group: { title: 'a.png', type: 'Lab report' } });
});

test('a patient who leaves without saving is asked first, and can leave even if a deletion fails', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choosePhotos(photo('a.png'), photo('b.png'));
  // The screen holds back this step and asks first, so the route changes only after an answer.
  navigationRef.goBack();
  await advanceClock(500);
  expect(screen.getByText('Leave without saving?')).toBeOnTheScreen();
  // One of two deletions fails. The patient can still delete the remaining file in the list of documents.
  application.gateway.simulatedFailures.push({
    path: 'document-service',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  // Two deletions are sent and one of them fails, so one document stays stored. The patient must
  // reach the list all the same.
  await press('Delete');
  expect(getStoredDocuments()).toHaveLength(1);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
});

test('a patient who doesn’t wait for a slow deletion isn’t moved to another screen when it ends', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choosePhotos(photo('a.png'));
  // The next matching request, here the deletion, is answered only after 9 seconds.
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
  // A second step back while the deletion is still running must work without another question.
  navigationRef.goBack();
  await advanceClock(500);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
  // By now 10.5 seconds have passed since the press, so the late answer has arrived. If it also
  // went back, the list would no longer be in front.
  await advanceClock(9000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('DocumentsList');
});

test('a patient who adds to existing documents is also asked before leaving; saving scrolls to missing values', async () => {
  await press('Add new');
  await press('Upload from this phone');
  await choosePhotos(photo('a.png'));
  await fireEvent.changeText(screen.getByLabelText('Title'), 'Knee');
  hasFocusedError();
  await press('Save');
  // The title is filled in but the type isn't, so saving must move to the type.
  expect(hasFocusedError()).toBe(true);
  await press(/^Document type/);
  await press('Done');
  await press('Save');
  await press('Edit');
  await press('Add a document');
  await choosePhotos(photo('b.png'));
  expect(getStoredDocuments()).toHaveLength(2);
  await press('Save');
  expect(hasFocusedError()).toBe(true);
  await act(async () => navigationRef.goBack());
  await advanceClock(500);
  expect(screen.getByText('Leave without saving?')).toBeOnTheScreen();
  await press('Delete');
  // Only the new photo is deleted. The first one was saved earlier and must remain.
  expect(getStoredDocuments()).toHaveLength(1);
  // The way back leads to the list from which the photo was added, not to the first list.
  expect(navigationRef.getCurrentRoute()?.name).toBe('UploadDocuments');
});

test('while one patient’s records load, nobody can attach those of another patient', async () => {
  const { simulatedFailures, state } = application.gateway;
  // Without records of the first patient in the store, the empty list at the end would prove
  // nothing.
  expect(waitingRoomRecords()(application.store.getState())).not.toEqual([]);
  // Delays the requests that follow by 5 seconds, so the second patient's records can't arrive
  // during the test.
  simulatedFailures.push({ path: '/', mode: 'late', status: 0, times: 99, ms: 5000 });
  const visit = state.appointments['400002']!;
  // Changes the patient's reference and keeps the other participants, which gives the same visit
  // to a different patient.
  const participant = visit.participant.map(entry =>
    entry.actor?.type === 'Patient'
      ? { ...entry, actor: { ...entry.actor, reference: '9715010000071' } }
      : entry,
  );
  await act(() =>
    navigationRef.navigate('DocumentsList', { appoitmentDetail: { ...visit, id: '2', participant } }),
  );
  // Only 1 of the 5 seconds has passed. An empty list now means that the earlier records were
  // removed when loading began, not when the answer came.
  await advanceClock(1000);
  expect(waitingRoomRecords()(application.store.getState())).toEqual([]);
});

test('a patient can add each earlier record once, and pages outside this repository know which ones are left', async () => {
  const countRemaining = () => waitingRoomRecords()(application.store.getState()).length;
  const before = countRemaining();
  // If there were no records at the start, the later comparison with `before - 1` would make no
  // sense.
  expect(before).toBeGreaterThan(0);
  await press('Add new');
  await press('Choose from my records');
  await press('Blood test', 'checkbox');
  await press('Continue');
  expect(await screen.findByText('Medical record · 1 document')).toBeOnTheScreen();
  expect(countRemaining()).toBe(before - 1);
  await press('Add new');
  await press('Choose from my records');
  expect(screen.queryByRole('checkbox', { name: 'Blood test' })).toBeNull();
  expect(screen.getByRole('checkbox', { name: 'Chest X-ray' })).toBeOnTheScreen();
  // A new record appears when the patient returns to the app.
  changeResponses('/records', (answer: object) =>
    JSON.parse(JSON.stringify(answer).replaceAll('Chest X-ray', 'Knee X-ray')),
  );
  await act(async () => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  expect(screen.getByRole('checkbox', { name: 'Knee X-ray' })).toBeOnTheScreen();

  // The records aren't available for another visit.
  application.gateway.simulatedFailures.push({ path: 'ecord', mode: 'fail', status: 500, times: 9, ms: 0 });
  // The path is a fragment without its first letter, so it fits both "record" and "Record".
  const appoitmentDetail = application.gateway.state.appointments['400001']!;
  await act(async () => navigationRef.navigate('MyRecordSelection', { appoitmentDetail }));
  await advanceClock(1000);
  // The failed request must leave an empty list, not the records left over from the other
  // appointment.
  expect(countRemaining()).toBe(0);
});

describe('a patient enters the waiting room before the server has answered', () => {
  // Lists the open screens from the bottom of the stack to the top, so a test sees changes below
  // the call too.
  const getRouteNames = () => navigationRef.getRootState()!.routes.map(({ name }) => name);
  const message = () => application.store.getState().app.CommonUIReducer.dialogData.message;
  const enterCall = () => act(async () => openRoute('Webview', { uri: 'https://call.example/' }));
  // Delays one matching request by 5 seconds, the same time by which the tests later move the
  // clock.
  const answerLate = (path: string) =>
    application.gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms: 5000 });

  // The document list is already open when a test begins, while the other list has to be opened
  // first.
  async function startUpload(list: string) {
    if (list === 'DocumentsList') {
      await press('Add new');
      return press('Upload from this phone');
    }
    const appoitmentDetail = application.gateway.state.appointments['400002']!;
    await act(async () => openRoute('UploadDocuments', { appoitmentDetail }));
    await press('Add a document');
  }

  // Leaves the save unanswered on return, so the test can decide what happens in the meantime.
  async function save(list: string, params: object) {
    await startUpload(list);
    await choosePhotos(photo('a.png'));
    // The naming screen is in front after the choice of photos, so the parameters are merged into
    // its route. `fromList: false`, for example, replaces the `true` it was opened with.
    await act(async () => navigationRef.setParams(params as never));
    await fireEvent.changeText(screen.getByLabelText(/^(Title|File name)$/), 'Knee');
    await press(/^Document type/);
    await press('Done');
    // Set only after the upload, so the delay applies to the save.
    answerLate('submissions');
    await press('Save');
  }

  test.each(['DocumentsList', 'UploadDocuments'])(
    'from %s: the call stays in front, and a message says that the photo needs a title',
    async list => {
      await startUpload(list);
      // Has to come before the choice of photos, because choosing them starts the upload.
      answerLate('v1/documents');
      await choosePhotos(photo('a.png'));
      await enterCall();
      // Taken with the call already open, so an equal list afterwards means that no screen was
      // added or removed by the late upload.
      const before = getRouteNames();
      await advanceClock(5000);
      expect(getStoredDocuments()).toHaveLength(1);
      expect(getRouteNames()).toEqual(before);
      // The first message may say that some photos are missing, so it is read first.
      expect(message()).toBe('1 document is uploaded');
      // The second message appears only once the first has been closed.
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
  ])('from %s, %j: only the saved screen closes, below the call', async (list, params) => {
    // The mock is shared by the tests of this file, so calls counted earlier must be cleared
    // before checking for exactly one.
    onCallOpened.mockClear();
    await save(list, params);
    const before = getRouteNames();
    await enterCall();
    await advanceClock(5000);
    expect(getStoredDocuments()[0]!.group).toMatchObject({ title: 'Knee' });
    // The last entry of `before` is the naming screen. For example, TabBar, DocumentsList,
    // DocumentUploadView must become TabBar, DocumentsList, Webview.
    expect(getRouteNames()).toEqual([...before.slice(0, -1), 'Webview']);
    // A second mount would mean that closing the screen below had restarted the call.
    expect(onCallOpened).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Leave without saving?')).toBeNull();
  });

  test('a screen that was closed meanwhile doesn’t close another one', async () => {
    await save('DocumentsList', {});
    await enterCall();
    // Removes the naming screen and the first call while the save is still waiting. The late
    // answer then finds its screen gone and must leave the new call alone.
    await act(async () => resetToHome());
    await enterCall();
    await advanceClock(5000);
    expect(getRouteNames()).toEqual(['TabBar', 'Webview']);
  });
});

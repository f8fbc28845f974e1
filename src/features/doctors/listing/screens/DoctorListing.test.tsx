import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { switchPatient } from '@/features/person/data/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { findNextSlot } from '../../../../../gateway/doctors/slots';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { renderScreens } from '../../../../../testing/renderScreens';
import { currentParams } from '../../../../../testing/routes';
import { press } from '../../../../../testing/userActions';
import type { DoctorListingParams } from '../logic/doctorQuery';
import { listingRoutes } from '../routes';

let application: Awaited<ReturnType<typeof startApplication>>;
const createScreen = (name: string) => () => <Text>{name}</Text>;
const soon = { timeout: 4000 };

async function open(params: DoctorListingParams, mobile?: string) {
  await renderScreens([
    { name: 'TabBar', component: createScreen('Home') },
    ...listingRoutes,
    { name: 'DoctorBookAppointment' as 'TabBar', component: createScreen('Booking') },
  ]);
  if (mobile) await signIn(mobile);
  await act(() => navigationRef.navigate('DoctorListing', { profileId: undefined, ...params }));
}

beforeAll(async () => {
  application = await startApplication();
});
beforeEach(async () => {
  await logoutProcess();
  application.gateway.reset();
  await ensureGuestToken({ renew: true });
});

test('a guest sees the doctors of a speciality, filters them, and opens a doctor at a free time', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true });
  await screen.findByText('Dr. Samir Toukan', {}, soon);
  expect(screen.getByText('2 doctors')).toBeOnTheScreen();
  expect(screen.queryByRole('switch')).toBeNull();

  await userEvent.press(screen.getByRole('checkbox', { name: 'Video consultation' }));
  await waitFor(() => expect(screen.queryByText('Dr. Elena Petrova')).toBeNull(), soon);
  await userEvent.press(await screen.findByRole('button', { name: /^Video/ }, soon));
  const { name, params } = navigationRef.getCurrentRoute()!;
  expect(name).toBe('DoctorBookAppointment');
  expect(params).toMatchObject({
    id: '1012',
    selectedConsultation: { value: 'Online' },
    slotDetails: { qmxID: '101' },
  });
});

test('after “Clear”, a guest selects another filter immediately, and the earlier ones don’t come back', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true });
  await press('Filter');
  await press(/^Female/, 'checkbox');
  await screen.findByRole('button', { name: 'Show 1 result' }, soon);
  application.gateway.simulatedFailures.push({
    path: 'speciality',
    mode: 'late',
    status: 0,
    times: 9,
    ms: 2000,
  });
  await press('Clear');
  expect(screen.queryAllByRole('checkbox', { checked: true })).toEqual([]);
  await press(/^Russian/, 'checkbox');
  await screen.findByRole('button', { name: 'Show 1 result' }, soon);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
});

test('the list of specialities also finds words that aren’t names', async () => {
  await open({});
  await act(() => navigationRef.navigate('AllSpeciality'));
  const typeText = async (text: string) =>
    fireEvent.changeText(await screen.findByLabelText('Search for a speciality', {}, soon), text);
  const getVisible = () => ['Dermatology', 'Dentistry'].filter(name => screen.queryByText(name));
  await screen.findByText('Dermatology', {}, soon);
  await typeText('dermatology');
  expect(getVisible()).toEqual(['Dermatology']);
  await typeText('teeth');
  await waitFor(() => expect(getVisible()).toEqual(['Dentistry']), soon);
  await typeText('xyzxyz');
  expect(await screen.findByText('No results found', {}, soon)).toBeOnTheScreen();

  application.gateway.simulatedFailures.push({
    path: 'suggestions',
    mode: 'fail',
    status: 503,
    times: 1,
    ms: 0,
  });
  await typeText('skin');
  expect(await screen.findByText('We couldn’t load this', {}, soon)).toBeOnTheScreen();
  await userEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await waitFor(() => expect(getVisible()).toEqual(['Dermatology']), soon);
});

test('the doctors are visible if the answer also has an empty list for those of a text search', async () => {
  const undo = changeResponses<object>('/api/speciality', answer => ({
    ...answer,
    doctors: { data: [], totalItems: 0 },
  }));
  await open({ title: 'Cardiology', isFromSpeciality: true });
  await screen.findByText('Dr. Samir Toukan', {}, soon);
  expect(screen.getByText('2 doctors')).toBeOnTheScreen();
  undo();
});

test('the list continues after a page that is shorter because a doctor’s record is empty', async () => {
  let page = 0;
  const undo = changeResponses<{ data: object[] }>('/api/speciality', ({ data, ...answer }) => {
    page++;
    const ids = Array.from({ length: 9 }, (_, index) => `${page}-${index}`);
    const doctorsOfPage = ids.map(id => ({ ...data[0], id, name: `Dr. ${id}` }));
    return { ...answer, data: [null, ...doctorsOfPage], totalItems: 20 };
  });
  await open({ title: 'Cardiology', isFromSpeciality: true });
  expect(await screen.findByText('Dr. 2-0', {}, soon)).toBeOnTheScreen();
  undo();
});

test.each([
  ['DoctorListing', 'Doctors', 'General Medicine'],
  ['NewDoctorListing', 'New doctors', 'velmo_doctor_listing'],
] as const)(
  'a list of all specialities isn’t named after the speciality of its first doctor: %s',
  async (list, title, previousScreen) => {
    await open({});
    await act(() => navigationRef.navigate(list, { profileId: undefined }));
    await userEvent.press((await screen.findAllByRole('button', { name: /^In person/ }, soon))[0]!);
    expect(currentParams<'DoctorBookAppointment'>().previousScreen).toBe(previousScreen);
    await act(() => navigationRef.goBack());
    expect(await screen.findByRole('header', { name: title }, soon)).toBeOnTheScreen();
  },
);

test('a doctor is booked for the family member who was selected under “Family”', async () => {
  await open({}, '501000007');
  const [holder, wife] = application.store.getState().userReducer.loggedInUser.userProfileList;
  switchPatient(wife!.resource);
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('DoctorListing', { title: 'Cardiology', profileId: undefined }));
  const pressVideo = async () => userEvent.press(await screen.findByRole('button', { name: /^Video/ }, soon));
  const getPatientId = () => currentParams<'DoctorBookAppointment'>().profileId;
  await pressVideo();
  expect(getPatientId()).toBe(wife!.resource.id);

  // A list that was opened for a certain patient books for this patient.
  await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
  const profileId = holder!.resource.id;
  await act(() => navigationRef.navigate('DoctorListing', { title: 'Cardiology', profileId }));
  await pressVideo();
  expect(getPatientId()).toBe(profileId);
});

test('a patient who returns from a booking sees only the times that are still free', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true });
  const soonest = { name: /^Video.*Today, .* at 12:20 PM/ };
  await userEvent.press(await screen.findByRole('button', soonest, soon));
  const samir = doctors.find(({ name }) => name.en.includes('Samir'))!;
  const { state } = application.gateway;
  state.takenSlots.push(findNextSlot(state, Date.now(), samir, 'online')!.id);
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(screen.queryByRole('button', soonest)).toBeNull(), soon);
  expect(screen.getByRole('button', { name: /^Video.*Today, .* at 12:40 PM/ })).toBeOnTheScreen();
});

test('a patient adds a doctor to the favourites, and sees this on the next list', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true }, '501000000');
  const favouriteSwitch = { name: /Samir Toukan/ };
  const expectFavourite = () =>
    waitFor(() => expect(screen.getByRole('switch', favouriteSwitch)).toBeChecked(), soon);
  await userEvent.press(await screen.findByRole('switch', favouriteSwitch, soon));
  await expectFavourite();
  await act(() => navigationRef.setParams({ title: 'Internal Medicine' } as never));
  await screen.findByText('Dr. Karim Mansour', {}, soon);
  await act(() => navigationRef.setParams({ title: 'Cardiology' } as never));
  await expectFavourite();
  expect(Object.values(application.gateway.state.favouriteDoctors)).toEqual([['1012']]);
});

test('a favourite that was removed on another screen stays removed when the patient adds another one', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true }, '501000000');
  const heart = (name: RegExp) => screen.getByRole('switch', { name });
  const [samir, elena] = [/Samir Toukan/, /Elena Petrova/];
  await userEvent.press(await screen.findByRole('switch', { name: samir }, soon));
  await waitFor(() => expect(heart(samir)).toBeChecked(), soon);

  await act(() => navigationRef.navigate('DoctorBookAppointment' as 'TabBar'));
  application.gateway.state.favouriteDoctors = {};
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(heart(samir)).not.toBeChecked(), soon);
  // The list of favourites can't be read again immediately.
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (...args) =>
    String(args[0]).includes('isMyDoctor') ? Response.json({}, { status: 503 }) : originalFetch(...args);
  await userEvent.press(heart(elena));
  await waitFor(() => expect(heart(elena)).toBeChecked(), soon);
  expect(heart(samir)).not.toBeChecked();
  globalThis.fetch = originalFetch;
});

test('a patient who opens the specialities for a video visit sees only doctors who offer video visits', async () => {
  await open({});
  await act(() => navigationRef.navigate('Specialities', { mode: 'video' }));
  await userEvent.press(await screen.findByText('Cardiology', {}, soon));
  await screen.findByText('Dr. Samir Toukan', {}, soon);
  expect(screen.getByRole('checkbox', { name: 'Video consultation' })).toBeChecked();
  expect(screen.queryByText('Dr. Elena Petrova')).toBeNull();
  // Presses the doctor, and not one of the times.
  await userEvent.press(screen.getByRole('button', { name: /^Dr\. Samir Toukan/ }));
  expect(currentParams<'DoctorBookAppointment'>().selectedConsultation).toMatchObject({ value: 'Online' });
});

test('in Saudi Arabia the video filter is visible only if the list was opened with it', async () => {
  const market = jest.replaceProperty(processValues, 'countryCode', 'SA');
  await open({ title: 'Cardiology', mode: 'video' });
  const video = () => screen.queryByRole('checkbox', { name: 'Video consultation' });
  const elena = () => screen.queryByText('Dr. Elena Petrova');
  await screen.findByText('Dr. Samir Toukan', {}, soon);
  expect(elena()).toBeNull();
  await userEvent.press(video()!);
  await waitFor(() => expect(elena()).toBeOnTheScreen(), soon);
  expect(video()).not.toBeChecked();
  expect(screen.queryByRole('button', { name: 'Filter' })).toBeNull();
  await act(() => navigationRef.setParams({ mode: undefined } as never));
  expect(video()).toBeNull();
  market.restore();
});

test('a list that can’t be read says so, and can be read again', async () => {
  application.setOnline(false);
  await open({ title: 'Cardiology', isFromSpeciality: true });
  const retryButton = await screen.findByRole('button', { name: 'Try again' }, soon);
  application.setOnline(true);
  await userEvent.press(retryButton);
  expect(await screen.findByText('Dr. Samir Toukan', {}, soon)).toBeOnTheScreen();
});

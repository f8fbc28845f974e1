import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { findNextSlot } from '../../../../../gateway/doctors/slots';
import { doctors } from '../../../../../gateway/seed/doctors/doctors';
import { signIn, startApplication } from '../../../../../testing/application';
import { currentParams } from '../../../../../testing/routes';
import { renderScreens } from '../../../../../testing/renderScreens';
import { navigationRef } from '@/base/navigation/ref';
import { processValues } from '@/base/store/singletons/processValues';
import { switchPatient } from '@/features/person/data/family';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import type { DoctorListingParams } from '../logic/doctorQuery';
import { listingRoutes } from '../routes';

let application: Awaited<ReturnType<typeof startApplication>>;
const place = (name: string) => () => <Text>{name}</Text>;
const soon = { timeout: 4000 };

async function open(params: DoctorListingParams, mobile?: string) {
  await renderScreens([
    { name: 'TabBar', component: place('Home') },
    ...listingRoutes,
    { name: 'DoctorBookAppointment' as 'TabBar', component: place('Booking') },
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

test('a guest sees the doctors of a speciality, narrows them, and opens one at a free time', async () => {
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

test.each([
  ['DoctorListing', 'Doctors', 'General Medicine'],
  ['NewDoctorListing', 'New doctors', 'velmo_doctor_listing'],
] as const)(
  'a list of all specialities isn’t named after its first doctor: %s',
  async (list, title, previousScreen) => {
    await open({});
    await act(() => navigationRef.navigate(list, { profileId: undefined }));
    await userEvent.press((await screen.findAllByRole('button', { name: /^In person/ }, soon))[0]!);
    expect(currentParams<'DoctorBookAppointment'>().previousScreen).toBe(previousScreen);
    await act(() => navigationRef.goBack());
    expect(await screen.findByRole('header', { name: title }, soon)).toBeOnTheScreen();
  },
);

test('a doctor opens for whom somebody has chosen under “Family”', async () => {
  await open({}, '501000007');
  const [holder, wife] = application.store.getState().userReducer.loggedInUser.userProfileList;
  switchPatient(wife!.resource);
  await act(() => navigationRef.goBack());
  await act(() => navigationRef.navigate('DoctorListing', { title: 'Cardiology', profileId: undefined }));
  const touch = async () => userEvent.press(await screen.findByRole('button', { name: /^Video/ }, soon));
  const whose = () => currentParams<'DoctorBookAppointment'>().profileId;
  await touch();
  expect(whose()).toBe(wife!.resource.id);

  // A list that was opened for somebody is about them.
  await act(() => navigationRef.navigate('TabBar', undefined, { pop: true }));
  const profileId = holder!.resource.id;
  await act(() => navigationRef.navigate('DoctorListing', { title: 'Cardiology', profileId }));
  await touch();
  expect(whose()).toBe(profileId);
});

test('who comes back from a booking sees the times that are still free', async () => {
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

test('a patient keeps a doctor among their own, and finds the mark on the next list', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true }, '501000000');
  const mark = { name: /Samir Toukan/ };
  const isMarked = () => waitFor(() => expect(screen.getByRole('switch', mark)).toBeChecked(), soon);
  await userEvent.press(await screen.findByRole('switch', mark, soon));
  await isMarked();
  await act(() => navigationRef.setParams({ title: 'Internal Medicine' } as never));
  await screen.findByText('Dr. Karim Mansour', {}, soon);
  await act(() => navigationRef.setParams({ title: 'Cardiology' } as never));
  await isMarked();
  expect(Object.values(application.gateway.state.favouriteDoctors)).toEqual([['1012']]);
});

test('a heart that was emptied on another page stays empty when the next one is filled', async () => {
  await open({ title: 'Cardiology', isFromSpeciality: true }, '501000000');
  const heart = (name: RegExp) => screen.getByRole('switch', { name });
  const [samir, elena] = [/Samir Toukan/, /Elena Petrova/];
  await userEvent.press(await screen.findByRole('switch', { name: samir }, soon));
  await waitFor(() => expect(heart(samir)).toBeChecked(), soon);

  await act(() => navigationRef.navigate('DoctorBookAppointment' as 'TabBar'));
  application.gateway.state.favouriteDoctors = {};
  await act(() => navigationRef.goBack());
  await waitFor(() => expect(heart(samir)).not.toBeChecked(), soon);
  // The list of one's own isn't there again at once.
  const real = globalThis.fetch;
  globalThis.fetch = async (...asked) =>
    String(asked[0]).includes('isMyDoctor') ? Response.json({}, { status: 503 }) : real(...asked);
  await userEvent.press(heart(elena));
  await waitFor(() => expect(heart(elena)).toBeChecked(), soon);
  expect(heart(samir)).not.toBeChecked();
  globalThis.fetch = real;
});

test('who wants a video visit finds the doctors of a speciality narrowed to those', async () => {
  await open({});
  await act(() => navigationRef.navigate('Specialities', { mode: 'video' }));
  await userEvent.press(await screen.findByText('Cardiology', {}, soon));
  await screen.findByText('Dr. Samir Toukan', {}, soon);
  expect(screen.getByRole('checkbox', { name: 'Video consultation' })).toBeChecked();
  expect(screen.queryByText('Dr. Elena Petrova')).toBeNull();
  // The doctor, and not one of the times.
  await userEvent.press(screen.getByRole('button', { name: /^Dr\. Samir Toukan/ }));
  expect(currentParams<'DoctorBookAppointment'>().selectedConsultation).toMatchObject({ value: 'Online' });
});

test('in Saudi Arabia a list shows that it is narrowed to video, and only then', async () => {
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

test('a list without an answer says so, and tries again', async () => {
  application.setOnline(false);
  await open({ title: 'Cardiology', isFromSpeciality: true });
  const again = await screen.findByRole('button', { name: 'Try again' }, soon);
  application.setOnline(true);
  await userEvent.press(again);
  expect(await screen.findByText('Dr. Samir Toukan', {}, soon)).toBeOnTheScreen();
});

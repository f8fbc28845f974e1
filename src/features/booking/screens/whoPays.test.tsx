import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { Appointment } from 'fhir/r4';
import { changeResponses } from '../../../../testing/changeResponses';
import { signIn, startApplication } from '../../../../testing/application';
import { advanceClock } from '../../../../testing/clock';
import { labelPattern, press } from '../../../../testing/userActions';
import { currentParams } from '../../../../testing/routes';
import { renderScreens } from '../../../../testing/renderScreens';
import { getExtension, toExtensions } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { closeDialog } from '@/base/store/slices/commonUI';
import { connectivity } from '@/platform/connectivity';
import { ensureGuestToken } from '@/server/session/guestToken';
import { logoutProcess } from '@/server/session/logout';
import { instantScreens } from '../instant/routes';
import { quickBookingScreens } from '../quick/routes';
import { bookingScreens } from '../routes';

/** His insurance pays AED 120 of 150 for this doctor at this clinic. */
const KHALID = '501000007';
const SARA = { id: '1001', hospital: 'H101' };

let application: Awaited<ReturnType<typeof startApplication>>;
const Nothing = () => null;
const inFront = () => navigationRef.getCurrentRoute()!.name;
const toast = () => store.getState().app.CommonUIReducer.dialogData.message;
const patience = { timeout: 5000 };

/** An earlier visit, whose follow-up is booked. */
const earlier = {
  resourceType: 'Appointment',
  id: '1',
  status: 'fulfilled',
  start: '2026-12-22T05:00:00Z',
  participant: [
    { status: 'accepted', actor: { reference: `971${KHALID}0`, type: 'Patient' } },
    { status: 'accepted', actor: { reference: SARA.id, type: 'Practitioner' } },
    { status: 'accepted', actor: { reference: SARA.hospital, type: 'Location' } },
  ],
  extension: toExtensions({ appointmentMode: 'In-Person' }),
} as Appointment;

async function chooseTime() {
  const times = await screen.findAllByRole('radio', { name: /^\d+:\d\d (AM|PM)/ }, patience);
  await userEvent.press(times[1]!);
}

interface Way {
  checkout: string;
  /** Leads to the button that asks for the price. */
  open: () => Promise<void>;
  button: string;
}

const ways: Record<string, Way> = {
  'a chosen time': {
    checkout: 'RegularBookingCheckout',
    button: 'Continue',
    async open() {
      await act(() => navigationRef.navigate('DoctorBookAppointment', { id: SARA.id, profileId: undefined }));
      await chooseTime();
    },
  },
  'a follow-up': {
    checkout: 'RegularBookingCheckout',
    button: 'Confirm appointment',
    async open() {
      await act(() =>
        navigationRef.navigate('RescheduleAndFollowUp', { appoinmentData: earlier, isFollowup: true }),
      );
      await chooseTime();
    },
  },
  'the soonest time': {
    checkout: 'QuickBookingCheckoutNewFlow',
    button: 'Book',
    async open() {
      const wanted = { specialityName: 'General Medicine', appointmentMode: 'In-Person' };
      await act(() => navigationRef.navigate('QuickBookingDoctorList', { ...wanted, profileId: undefined }));
      await screen.findAllByRole('button', { name: /^Book, / }, patience);
    },
  },
  'a doctor at once': {
    checkout: 'DodCheckout',
    button: 'Continue',
    async open() {
      // All others are busy.
      application.gateway.state.takenSlots.includes = (slot: string) => !slot.startsWith(`${SARA.id}-`);
      await act(() => navigationRef.navigate('InformationView', { profileId: undefined }));
      await screen.findByRole('button', { name: 'Continue' }, patience);
    },
  },
};

const fails = (path: string, times = 99) =>
  application.gateway.troubles.push({ path, mode: 'fail', status: 500, times, ms: 0 });
/** Who pays, and how much, as soon as the checkout is open. */
async function priced(checkout: string) {
  await waitFor(() => expect(inFront()).toBe(checkout), patience);
  const { appointmentData, payerType } = currentParams<'RegularBookingCheckout'>();
  return [payerType, getExtension(appointmentData.extension, 'paymentAmount')];
}
const hisShare = ['Insurance', '30.00'];

beforeAll(async () => {
  jest.setSystemTime(new Date('2026-12-24T07:55:00Z'));
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  application = await startApplication();
});

describe.each(Object.entries(ways))('%s', (_, { checkout, open, button }) => {
  const ask = async () => {
    await userEvent.press((await screen.findAllByRole('button', { name: labelPattern(button) }, patience))[0]!);
    await advanceClock(1000);
  };

  beforeEach(async () => {
    await logoutProcess();
    application.gateway.reset();
    application.gateway.state.appointments = { [earlier.id!]: earlier };
    store.dispatch(closeDialog());
    await ensureGuestToken({ renew: true });
    await renderScreens([
      { name: 'TabBar', component: Nothing },
      ...bookingScreens,
      ...quickBookingScreens,
      ...instantScreens,
      { name: checkout, component: Nothing },
    ] as ScreenEntry[]);
    await signIn(KHALID);
  });

  test('without the insurance cards no checkout opens, until they come or the patient wants to pay', async () => {
    fails('/Coverage');
    await open();
    await ask();
    await screen.findByText('We couldn’t load your insurance cards', {}, patience);
    await press('Try again');
    await screen.findByText('We couldn’t load your insurance cards', {}, patience);
    expect(inFront()).not.toBe(checkout);
    application.gateway.troubles.length = 0;
    await press('Try again');
    expect(await priced(checkout)).toEqual(hisShare);

    fails('/Coverage');
    await act(() => navigationRef.goBack());
    await advanceClock(1000);
    await ask();
    if (inFront() !== checkout) await press('Book without insurance');
    expect(inFront()).toBe(checkout);
  });

  test('whoever is known to have a card gets its price, though nobody knows where it pays', async () => {
    fails('/facility-mapping');
    await open();
    await ask();
    expect(await priced(checkout)).toEqual(hisShare);
  });

  test('an answer without a price opens nothing, and the same button asks again', async () => {
    const restore = changeResponses('/Appointment$', () => ({}));
    await open();
    await ask();
    expect([inFront() === checkout, toast()]).toEqual([false, 'Something went wrong. Please try again.']);
    restore();
    await ask();
    expect(await priced(checkout)).toEqual(hisShare);
  });
});

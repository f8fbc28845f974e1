/*
 * Lists the cases in which an outside page opens a screen for booking, paying or preparing an
 * appointment. The helpers at the top get real data from the gateway: a free doctor, the
 * parameters of a checkout, or an appointment that is booked and therefore also in the store. The
 * cases then cut this data down or nest it differently, as outside pages do, and check that the
 * screen fills the gaps from the store or the server. Callbacks among the parameters are all the
 * one mock `callback`, whose full list of calls is compared.
 */
import CookieManager from '@preeternal/react-native-cookie-manager';
import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/store';
import { createAppointment } from '@/features/appointments/data/appointments';
import { pauseBooking } from '@/features/booking/shared/pausedBooking';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { settings } from '@/platform/settings';
import { sendRequest } from '@/server/network/sendRequest';
import { accessTokenOf } from '@/server/network/tokenSelectors';
import { getCheckoutParams } from '../booking';
import { press, type } from '../userActions';
import type { Gateway, OutsideRouteCase } from './routeCase';

const KHALID = '501000007';
/** The son of the patient who is signed in by default. */
const SAIF = '9715010000001';
/**
 * The refusal of a booking as it is passed in `errorObj`. Two cases show it; one of them removes
 * the support number.
 */
const refusal = {
  title: 'Two records',
  message: 'The clinic knows this doctor twice.',
  supportNumber: '800',
};

/** Passed as a callback among the parameters, to check its calls. */
const callback = jest.fn();
/**
 * Compares the complete list of calls, with their arguments and order. `waitForCalls([3])` means
 * one call with 3, and `waitForCalls([])` means one call without arguments, not zero calls. As the
 * mock is shared by the cases, this holds only if its calls are cleared between them.
 */
const waitForCalls = (...calls: unknown[][]) => waitFor(() => expect(callback.mock.calls).toEqual(calls));

const getRouteName = () => navigationRef.getCurrentRoute()!.name;
/**
 * The casts satisfy the types of `navigate`, which can't match a route name that is only known at
 * run time. `act` lets React finish the resulting updates before the test goes on.
 */
const openScreen = (name: RouteName, params?: object) =>
  act(() => navigationRef.navigate(name as 'TabBar', params as never));
/**
 * Allows ten seconds instead of the library's shorter default, because several requests can lie
 * between a press and the next screen.
 */
const waitForScreen = (name: string) => waitFor(() => expect(getRouteName()).toBe(name), { timeout: 10_000 });
const findText = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 10_000 });

/**
 * Returns the whole response. Some screens expect it in this form, while the expired-slot case
 * takes only its `data`.
 */
const getFreeDoctor = () =>
  sendRequest(getInstantGpDoctor, { params: { lat: '25.2', lon: '55.3', kycVerified: true } });
/**
 * Returns the gateway's own object and not a copy, so a change to it would change the server's
 * state.
 */
const getAppointment = ({ state }: Gateway, id = '400002') => state.appointments[id]!;

/** Books an appointment, whose answer is then in the store. */
async function bookAppointment(gateway: Gateway) {
  // The checkout parameters describe an appointment that has a price but isn't booked yet.
  const { appointmentData } = await getCheckoutParams(gateway);
  // Replaces the extension that belongs to the price request with the two that describe a booking:
  // how the patient pays, and which kind of appointment it is. The others, such as those already
  // in the data, are kept.
  const extension = [
    ...appointmentData.extension!.filter(({ url }) => url !== 'getPreBookingAppointmentCharges'),
    { url: 'paymentChoice', valueString: 'payviannewcards' },
    { url: 'appointmentCategory', valueString: 'regularBooking' },
  ];
  return sendRequest(createAppointment, { params: { ...appointmentData, extension } });
}

/** The parameters of a time from the list of the next free doctors. Only the priced appointment contains the time. */
async function getQuickBookingParams(gateway: Gateway) {
  const params = await getCheckoutParams(gateway, { mode: 'offline' });
  const { doctorHisId, facilityRegistrationNumber } = params.selectedSlotResource.selectedResource;
  const { id, fullName } = params.doctorDetails;
  // The narrowed objects come after `...params`, so they replace the full ones; the other way
  // round the full details would return. `appointmentData` passes through unchanged, and the
  // screen has to find the time there.
  return {
    ...params,
    doctorDetails: { id, fullName },
    selectedSlotResource: { selectedResource: { doctorHisId, facilityRegistrationNumber } },
  };
}

export const visits: readonly OutsideRouteCase[] = [
  {
    route: 'Webview',
    getParams() {
      // The spy has to be in place before the screen opens, or the first cookies would be set
      // without being recorded.
      jest.spyOn(CookieManager, 'set');
      // Stands for a token that has become outdated on the outside page. The case checks that it
      // is never handed to the web page.
      const cookies = [{ name: 'kcToken', value: 'old' }];
      return { uri: `${settings.websiteAE}waiting-room`, title: 'Waiting room', cookies };
    },
    expectedTexts: 'Waiting room',
    async continueTest() {
      // The cookie holds the access token of this app's own store, encoded as base64.
      const ownToken = btoa(accessTokenOf(store.getState()));
      await waitFor(() => {
        // The cookie is the second argument of each call, so the first one is skipped while the
        // values are collected.
        const values = jest.mocked(CookieManager.set).mock.calls.map(([, { value }]) => value);
        expect(values).toContain(ownToken);
        expect(values).not.toContain('old');
      });
      // The cookies must also disappear from the route, where the old token would otherwise stay
      // available.
      expect(navigationRef.getCurrentRoute()!.params).not.toHaveProperty('cookies');
    },
  },
  {
    route: 'CDMInstantGPCheckout',
    patientPhone: '501000010',
    // The parameters ask for step 2, but the screen is expected to begin with "Step 1 of 2". The
    // patient reaches the second step only by pressing "Continue".
    getParams: async () => ({
      consultationStep: 2,
      chargeApiResponse: {},
      doctorInformationData: await getFreeDoctor(),
      instantGP: true,
    }),
    expectedTexts: ['Step 1 of 2', /^Dr/],
    async continueTest() {
      await press('Continue');
      await findText('Step 2 of 2');
    },
  },
  {
    route: 'ExpiredSlotIntermediateScreen',
    patientPhone: KHALID,
    async getParams(gateway) {
      const { selectedProfile } = await getCheckoutParams(gateway);
      // Unlike the case above, this screen takes the doctor without the response around it, hence
      // only `data`.
      const { data: selectedDoctor } = await getFreeDoctor();
      const appointmentData = getAppointment(gateway);
      return { isInstantGP: true, selectedDoctor, selectedProfile, appointmentData, orderRef: '1' };
    },
    expectedTexts: ['This doctor is no longer free', /^Dr/],
  },
  {
    route: 'ExpiredSlotIntermediateScreen',
    description: 'of a quick booking',
    patientPhone: KHALID,
    async getParams(gateway) {
      const { selectedProfile, selectedData, ...params } = await getQuickBookingParams(gateway);
      const { doctorDetails, selectedSlotResource } = params;
      // Books a separate appointment and passes its answer in place of the priced one. The time on
      // the screen can thus come only from the booked appointment, as the reduced slot contains
      // none.
      const appointmentData = await bookAppointment(gateway);
      const checkoutParams = { doctorDetails, selectedSlotResource, selectedProfile, selectedData };
      return {
        ...checkoutParams,
        isInstantGP: false,
        appointmentData,
        paymentType: 'payviannewcards',
        orderRef: '1',
      };
    },
    expectedTexts: ['This time has just been taken', /^\d+:\d\d [AP]M/],
    // The outside page has taken the money, so this device has no payment in its store.
    async continueTest({ state }) {
      await press('Ask for a refund');
      await findText(/on its way back/);
      // JavaScript lists keys that are whole numbers in ascending order, so the last value is the
      // appointment with the highest number. With rising ids this is the one that was just booked.
      expect(Object.values(state.appointments).at(-1)!.status).toBe('cancelled');
    },
  },
  {
    route: 'DodCheckout',
    patientPhone: KHALID,
    getParams: async () => ({ doctorInformationData: await getFreeDoctor(), instantGP: true }),
    expectedTexts: /^Dr/,
    async continueTest() {
      await press('Continue');
      await waitForScreen('DodCheckout');
      await findText('Book appointment');
    },
  },
  {
    route: 'Checkout',
    async getParams(gateway) {
      await bookAppointment(gateway);
      // The object is empty on purpose of this case: the screen has to take the appointment from
      // the store, where the booking above has left it.
      return { appointmentData: {} };
    },
    expectedTexts: 'Pay now',
  },
  {
    route: 'TabBar',
    description: 'the confirmation without an appointment',
    async getParams(gateway) {
      await bookAppointment(gateway);
      // The outer `screen` selects the tab and the inner one the screen within it. With `initial:
      // false`, the tab's first screen stays below the confirmation, so there is something to go
      // back to.
      return { screen: 'Home', params: { screen: 'BookingConfirmationScreen', initial: false } };
    },
    expectedTexts: /^Dr/,
  },
  {
    route: 'TabBar',
    description: 'the confirmation after a failed payment',
    async getParams(gateway) {
      // The payment is marked as complete and as failed at once. The expected text shows that the
      // failure has to win.
      const flags = { isNormalBookingFlow: true, isPaymentComplete: true, isPaymentFailed: true };
      const params = { ...flags, appointmentData: await bookAppointment(gateway) };
      // Some checkouts pass their parameters one level deeper.
      const confirmation = { screen: 'BookingConfirmationScreen', params };
      // `confirmation` is spread and then its `params` are replaced by `confirmation` itself. The
      // screen therefore receives `{ screen, params }`, and the flags and the appointment are one
      // level below, in its own `params.params`.
      return { screen: 'Home', params: { ...confirmation, params: confirmation, initial: false } };
    },
    expectedTexts: /^The payment didn’t go through/,
  },
  {
    route: 'QuickBookingCheckoutNewFlow',
    getParams: getQuickBookingParams,
    expectedTexts: ['4:20 PM', 'Pellio Hospital Downtown'],
    async continueTest({ state }) {
      // Counted before the booking, so the check needs only one appointment more and doesn't
      // depend on how many the gateway starts with.
      const previousCount = Object.keys(state.appointments).length;
      await press(/at the hospital/, 'radio');
      await press('Book appointment');
      await waitFor(() => expect(Object.keys(state.appointments)).toHaveLength(previousCount + 1));
    },
  },
  {
    route: 'QuickBookingDoctorList',
    // The speciality arrives encoded for a URL: 'General%20Medicine' has to appear as "General
    // Medicine".
    getParams: () => ({
      request: {
        patientId: SAIF,
        specialityName: 'General%20Medicine',
        appointmentMode: 'Video Consultation',
      },
    }),
    // The patient is a child.
    expectedTexts: ['General Medicine', /^General medicine is for patients aged 13 and over/, 'Video'],
  },
  {
    route: 'VelmoHealthProfile',
    getParams() {
      const { loggedInUser } = store.getState().userReducer;
      // Makes the son the person for whom the patient books, before the screen opens. Only the id
      // changes; the other fields of `bookingForUser` are kept.
      const bookingForUser = { ...loggedInUser.bookingForUser, id: SAIF };
      changeLoggedInUser(loggedInUser.userId, { bookingForUser } as never);
      return { isFromBookAppointment: true, refreshWhenCompletedProfile: callback, referrer_page: 'list' };
    },
    expectedTexts: '02/09/2016',
    async continueTest() {
      await press('Continue');
      // The profile is the second argument of the callback. Until the first call, the optional
      // access gives undefined, the match fails and `waitFor` tries again.
      await waitFor(() => expect(callback.mock.calls[0]?.[1]).toMatchObject({ id: SAIF }), {
        timeout: 10_000,
      });
      // The store is read again, because the object from `getParams` shows the state before the
      // profile was saved. The list must hold exactly the patient and then the son, so a profile
      // that was added twice would fail here.
      const { loggedInUser } = store.getState().userReducer;
      expect(loggedInUser.userProfileList.map(({ resource }) => resource.id)).toEqual([
        loggedInUser.userId,
        SAIF,
      ]);
    },
  },
  {
    route: 'DoctorBookAppointment',
    description: 'with the time that a guest has chosen, and the reason why it was refused',
    async getParams(gateway) {
      const { selectedData, doctorDetails } = await getCheckoutParams(gateway, { mode: 'offline' });
      const slotData = { ...selectedData, consultationType: 'in-person' };
      // The paused booking must exist before the screen opens, because the route itself passes
      // only the doctor's id and `cachingFlow`. The chosen time, the doctor and the refusal all
      // come from here.
      pauseBooking({
        doctorId: '1001',
        doctorDetails,
        slotData,
        cachedSlotArray: [slotData],
        errorObj: refusal,
      });
      return { id: '1001', cachingFlow: true };
    },
    expectedTexts: [refusal.title, refusal.message],
    async continueTest() {
      await press('Back');
      // Once the refusal is closed, the guest's time is still selected. "In person" comes from the
      // `consultationType` that was set on the slot above.
      await findText('4:20 PM · In person');
    },
  },
  {
    route: 'DoctorBookAppointment',
    description: 'after the profile was completed',
    async getParams() {
      // Builds the stack that a patient leaves behind when completing a profile: the list, then
      // the two profile screens, with the doctor opened on top.
      await openScreen('DoctorListing', { title: 'Doctors' });
      await openScreen('CompleteProfile');
      await openScreen('ProfileStatus');
      return {
        id: '1001',
        isFromCompleteProfile: true,
        errorObj: { ...refusal, supportNumber: undefined },
      };
    },
    // There is a phone number to call, although the refusal contains none.
    expectedTexts: [refusal.title, 'Call us'],
    async continueTest() {
      // The first press leaves the refusal and the second leaves the doctor. The list has to
      // appear next, so the finished profile screens are skipped.
      await press('Back');
      await press('Back');
      await waitForScreen('DoctorListing');
    },
  },
  {
    route: 'DoctorDetailsScreen',
    getParams: () => ({ id: '1001', isFromQuickBook: true, callback: callback, bookingIndex: 3 }),
    expectedTexts: 'Book appointment',
    async continueTest() {
      await press('Book appointment');
      // The index is given back to the outside list, which then continues the booking; this is why
      // the route stays the same below.
      await waitForCalls([3]);
      expect(getRouteName()).toBe('DoctorDetailsScreen');
    },
  },
  {
    route: 'DoctorDetailsScreen',
    description: 'from a list that shows favourite doctors',
    getParams: () => ({ id: '1001', callDoctorListApi: callback }),
    expectedTexts: 'Book appointment',
    async continueTest() {
      // The switch is changed before going back, so the outside list has a reason to load its
      // favourites again. It is told the name of the screen that asks for this.
      await press(/is one of my doctors/, 'switch');
      await press('Back');
      await waitForCalls(['Doctor details']);
    },
  },
  {
    route: 'RegularBookingCheckout',
    // The parameters of a normal checkout with the callback added. Going back must call it once,
    // without arguments.
    getParams: async gateway => ({ ...(await getCheckoutParams(gateway)), refreshScreen: callback }),
    expectedTexts: 'Book appointment',
    async continueTest() {
      await press('Back');
      await waitForCalls([]);
    },
  },
  {
    route: 'OrderSuccess',
    getParams: () => ({
      page: 'Appointment',
      // The two wrappers label their calls, so the single mock shows which function ran and in
      // which order: first 'read', then 'show'.
      callAppointmentDetailsAPI: () => callback('read'),
      setValuOfFromPostConsultation: () => callback('show'),
    }),
    expectedTexts: 'Back to appointments',
    async continueTest() {
      await press('Back to appointments');
      await waitForCalls(['read'], ['show']);
      expect(getRouteName()).toBe('home');
    },
  },
  {
    route: 'DocumentUploadView',
    patientPhone: KHALID,
    getParams(gateway) {
      const appoitmentDetail = getAppointment(gateway);
      const { id: appointmentId = '' } = appoitmentDetail;
      const file = { key: 'd', kind: 'png', title: 'a.png', type: '', date: '', data: '' };
      // Puts the document on the server as well, under the same id 'd' as in the parameters.
      // Saving needs a record there that it can change.
      gateway.state.documents.d = { id: 'd', appointmentId, ...file };
      // The parameters describe the document as a FHIR resource, whereas the gateway stores flat
      // fields. Both take the title from `file`.
      const content = [{ attachment: { title: file.title } }];
      const documents = [{ resourceType: 'DocumentReference', id: 'd', content }];
      return { appoitmentDetail, documents, setRefreshData: callback };
    },
    expectedTexts: 'Save',
    async continueTest() {
      await type('Title', 'Knee');
      await press(/^Document type/);
      await press('Done');
      await press('Save');
      // The outside page is told to refresh only after the new title and type are saved. Then the
      // screen closes, and home is the current route.
      await waitForCalls([true]);
      await waitForScreen('home');
    },
  },
  {
    route: 'MyRecordSelection',
    patientPhone: KHALID,
    getParams: gateway => ({ appoitmentDetail: getAppointment(gateway), setRefreshData: callback }),
    expectedTexts: 'Blood test',
    async continueTest() {
      await press('Blood test', 'checkbox');
      await press('Continue');
      // Attaching an existing record ends in the same way as the upload above: one call with
      // `true`, then home.
      await waitForCalls([true]);
      await waitForScreen('home');
    },
  },
];

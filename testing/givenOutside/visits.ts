import CookieManager from '@preeternal/react-native-cookie-manager';
import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { createAppointment } from '@/features/appointments/data/appointments';
import { leaveBooking } from '@/features/booking/shared/leftBooking';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { settings } from '@/platform/settings';
import { accessTokenOf } from '@/server/network/tokenSelectors';
import { sendRequest } from '@/server/network/wrapper';
import { chosenTime } from '../booking';
import { press, type } from '../person';
import type { Gateway, GivenOutside } from './case';

const KHALID = '501000007';
/** The son of the patient who opens a page if nobody else is named. */
const SAIF = '9715010000001';
const refused = {
  title: 'Two records',
  message: 'The clinic knows this doctor twice.',
  supportNumber: '800',
};

/** A function among the parameters, and what a case expects of it. */
const answer = jest.fn();
const isCalled = (...calls: unknown[][]) => waitFor(() => expect(answer.mock.calls).toEqual(calls));

const inFront = () => navigationRef.getCurrentRoute()!.name;
const open = (name: RouteName, params?: object) =>
  act(() => navigationRef.navigate(name as 'TabBar', params as never));
const isOpen = (name: string) => waitFor(() => expect(inFront()).toBe(name), { timeout: 10_000 });
const sees = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 10_000 });

const freeNow = () =>
  sendRequest(getInstantGpDoctor, { params: { lat: '25.2', lon: '55.3', kycVerified: true } });
const visitOf = ({ state }: Gateway, id = '400002') => state.appointments[id]!;

/** Books a visit, and leaves its answer where the last one stands. */
async function booked(gateway: Gateway) {
  const { appointmentData } = await chosenTime(gateway);
  const extension = [
    ...appointmentData.extension!.filter(({ url }) => url !== 'getPreBookingAppointmentCharges'),
    { url: 'paymentChoice', valueString: 'payviannewcards' },
    { url: 'appointmentCategory', valueString: 'regularBooking' },
  ];
  return sendRequest(createAppointment, { params: { ...appointmentData, extension } });
}

/** A time in the list of the soonest doctors: it stands in the priced appointment alone. */
async function quicklyChosen(gateway: Gateway) {
  const params = await chosenTime(gateway, { mode: 'offline' });
  const { doctorHisId, facilityRegistrationNumber } = params.selectedSlotResource.selectedResource;
  const { id, fullName } = params.doctorDetails;
  return {
    ...params,
    doctorDetails: { id, fullName },
    selectedSlotResource: { selectedResource: { doctorHisId, facilityRegistrationNumber } },
  };
}

export const visits: readonly GivenOutside[] = [
  {
    route: 'Webview',
    given() {
      jest.spyOn(CookieManager, 'set');
      const cookies = [{ name: 'kcToken', value: 'old' }];
      return { uri: `${settings.websiteAE}waiting-room`, title: 'Waiting room', cookies };
    },
    seen: 'Waiting room',
    async next() {
      const ours = btoa(accessTokenOf(store.getState()));
      await waitFor(() => {
        const values = jest.mocked(CookieManager.set).mock.calls.map(([, { value }]) => value);
        expect(values).toContain(ours);
        expect(values).not.toContain('old');
      });
      expect(navigationRef.getCurrentRoute()!.params).not.toHaveProperty('cookies');
    },
  },
  {
    route: 'CDMInstantGPCheckout',
    by: '501000010',
    given: async () => ({
      consultationStep: 2,
      chargeApiResponse: {},
      doctorInformationData: await freeNow(),
      instantGP: true,
    }),
    seen: ['Step 1 of 2', /^Dr/],
    async next() {
      await press('Continue');
      await sees('Step 2 of 2');
    },
  },
  {
    route: 'ExpiredSlotIntermediateScreen',
    by: KHALID,
    async given(gateway) {
      const { selectedProfile } = await chosenTime(gateway);
      const { data: selectedDoctor } = await freeNow();
      const appointmentData = visitOf(gateway);
      return { isInstantGP: true, selectedDoctor, selectedProfile, appointmentData, orderRef: '1' };
    },
    seen: ['This doctor is no longer free', /^Dr/],
  },
  {
    route: 'ExpiredSlotIntermediateScreen',
    about: 'of a quick booking',
    by: KHALID,
    async given(gateway) {
      const { selectedProfile, selectedData, ...params } = await quicklyChosen(gateway);
      const { doctorDetails, selectedSlotResource } = params;
      const appointmentData = await booked(gateway);
      const shown = { doctorDetails, selectedSlotResource, selectedProfile, selectedData };
      return { ...shown, isInstantGP: false, appointmentData, paymentType: 'payviannewcards', orderRef: '1' };
    },
    seen: ['This time has just been taken', /^\d+:\d\d [AP]M/],
    // That page has taken the money, so this device remembers no payment.
    async next({ state }) {
      await press('Ask for a refund');
      await sees(/on its way back/);
      expect(Object.values(state.appointments).at(-1)!.status).toBe('cancelled');
    },
  },
  {
    route: 'DodCheckout',
    by: KHALID,
    given: async () => ({ doctorInformationData: await freeNow(), instantGP: true }),
    seen: /^Dr/,
    async next() {
      await press('Continue');
      await isOpen('DodCheckout');
      await sees('Book appointment');
    },
  },
  {
    route: 'Checkout',
    async given(gateway) {
      await booked(gateway);
      return { appointmentData: {} };
    },
    seen: 'Pay now',
  },
  {
    route: 'TabBar',
    about: 'the confirmation without a visit',
    async given(gateway) {
      await booked(gateway);
      return { screen: 'Home', params: { screen: 'BookingConfirmationScreen', initial: false } };
    },
    seen: /^Dr/,
  },
  {
    route: 'TabBar',
    about: 'the confirmation after a failed payment',
    async given(gateway) {
      const flags = { isNormalBookingFlow: true, isPaymentComplete: true, isPaymentFailed: true };
      const params = { ...flags, appointmentData: await booked(gateway) };
      // Some checkouts pass their parameters one level deeper.
      const confirmation = { screen: 'BookingConfirmationScreen', params };
      return { screen: 'Home', params: { ...confirmation, params: confirmation, initial: false } };
    },
    seen: /^The payment didn’t go through/,
  },
  {
    route: 'QuickBookingCheckoutNewFlow',
    given: quicklyChosen,
    seen: ['4:20 PM', 'Pellio Hospital Downtown'],
    async next({ state }) {
      const before = Object.keys(state.appointments).length;
      await press(/at the hospital/, 'radio');
      await press('Book appointment');
      await waitFor(() => expect(Object.keys(state.appointments)).toHaveLength(before + 1));
    },
  },
  {
    route: 'QuickBookingDoctorList',
    given: () => ({
      request: {
        patientId: SAIF,
        specialityName: 'General%20Medicine',
        appointmentMode: 'Video Consultation',
      },
    }),
    // The patient is a child.
    seen: ['General Medicine', /^General medicine is for patients aged 13 and over/, 'Video'],
  },
  {
    route: 'VelmoHealthProfile',
    given() {
      const { loggedInUser } = store.getState().userReducer;
      const bookingForUser = { ...loggedInUser.bookingForUser, id: SAIF };
      changeLoggedInUser(loggedInUser.userId, { bookingForUser } as never);
      return { isFromBookAppointment: true, refreshWhenCompletedProfile: answer, referrer_page: 'list' };
    },
    seen: '02/09/2016',
    async next() {
      await press('Continue');
      await waitFor(() => expect(answer.mock.calls[0]?.[1]).toMatchObject({ id: SAIF }), { timeout: 10_000 });
      const { loggedInUser } = store.getState().userReducer;
      expect(loggedInUser.userProfileList.map(({ resource }) => resource.id)).toEqual([
        loggedInUser.userId,
        SAIF,
      ]);
    },
  },
  {
    route: 'DoctorBookAppointment',
    about: 'with the choice of a guest, and why it was refused',
    async given(gateway) {
      const { selectedData, doctorDetails } = await chosenTime(gateway, { mode: 'offline' });
      const slotData = { ...selectedData, consultationType: 'in-person' };
      leaveBooking({
        doctorId: '1001',
        doctorDetails,
        slotData,
        cachedSlotArray: [slotData],
        errorObj: refused,
      });
      return { id: '1001', cachingFlow: true };
    },
    seen: [refused.title, refused.message],
    async next() {
      await press('Back');
      await sees('4:20 PM · In person');
    },
  },
  {
    route: 'DoctorBookAppointment',
    about: 'after the profile was completed',
    async given() {
      await open('DoctorListing', { title: 'Doctors' });
      await open('CompleteProfile');
      await open('ProfileStatus');
      return {
        id: '1001',
        isFromCompleteProfile: true,
        errorObj: { ...refused, supportNumber: undefined },
      };
    },
    // There is somebody to call, though the refusal names nobody.
    seen: [refused.title, 'Call us'],
    async next() {
      await press('Back');
      await press('Back');
      await isOpen('DoctorListing');
    },
  },
  {
    route: 'DoctorDetailsScreen',
    given: () => ({ id: '1001', isFromQuickBook: true, callback: answer, bookingIndex: 3 }),
    seen: 'Book appointment',
    async next() {
      await press('Book appointment');
      await isCalled([3]);
      expect(inFront()).toBe('DoctorDetailsScreen');
    },
  },
  {
    route: 'DoctorDetailsScreen',
    about: 'from a list that shows marks',
    given: () => ({ id: '1001', callDoctorListApi: answer }),
    seen: 'Book appointment',
    async next() {
      await press(/is one of my doctors/, 'switch');
      await press('Back');
      await isCalled(['Doctor details']);
    },
  },
  {
    route: 'RegularBookingCheckout',
    given: async gateway => ({ ...(await chosenTime(gateway)), refreshScreen: answer }),
    seen: 'Book appointment',
    async next() {
      await press('Back');
      await isCalled([]);
    },
  },
  {
    route: 'OrderSuccess',
    given: () => ({
      page: 'Appointment',
      callAppointmentDetailsAPI: () => answer('read'),
      setValuOfFromPostConsultation: () => answer('show'),
    }),
    seen: 'Back to appointments',
    async next() {
      await press('Back to appointments');
      await isCalled(['read'], ['show']);
      expect(inFront()).toBe('home');
    },
  },
  {
    route: 'DocumentUploadView',
    by: KHALID,
    given(gateway) {
      const appoitmentDetail = visitOf(gateway);
      const { id: appointmentId = '' } = appoitmentDetail;
      const file = { key: 'd', kind: 'png', title: 'a.png', type: '', date: '', data: '' };
      gateway.state.documents.d = { id: 'd', appointmentId, ...file };
      const content = [{ attachment: { title: file.title } }];
      const documents = [{ resourceType: 'DocumentReference', id: 'd', content }];
      return { appoitmentDetail, documents, setRefreshData: answer };
    },
    seen: 'Save',
    async next() {
      await type('Title', 'Knee');
      await press(/^Document type/);
      await press('Done');
      await press('Save');
      await isCalled([true]);
      await isOpen('home');
    },
  },
  {
    route: 'MyRecordSelection',
    by: KHALID,
    given: gateway => ({ appoitmentDetail: visitOf(gateway), setRefreshData: answer }),
    seen: 'Blood test',
    async next() {
      await press('Blood test', 'checkbox');
      await press('Continue');
      await isCalled([true]);
      await isOpen('home');
    },
  },
];

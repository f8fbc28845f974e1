import { waitFor } from '@testing-library/react-native';
import { toExtensions } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { quickBookAppointment } from '@/features/doctors/data/search';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { setExtension } from '../../../../gateway/patientRecord';
import { signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { quickBookingScreens } from '../quick/routes';
import { bookingJourney, quickBookingJourney } from './pausedBooking';

const KHALID = '501000007';
const EmptyScreen = () => null;
const pages = ['TabBar', 'RegularBookingCheckout', 'QuickBookingCheckoutNewFlow'];
const navData = { appointmentData: { extension: toExtensions({ isIdExpired: true }) } };
const doctorListRequest = { specialityName: 'General%20Medicine', appointmentMode: 'Video Consultation' };
const priced = { idExpired: true, previousScreen: 'zeko homepage' };

/** A doctor from that list with a free time, in the form in which outside pages store a choice. */
async function getStoredChoice() {
  const query = {
    specialization: 'General%20Medicine',
    appointmentMode: 'online',
    pageSize: 5,
    page: 0,
  } as const;
  const params = { ...query, lat: '25.2', lon: '55.3', kycVerified: undefined };
  const { data = [] } = await sendRequest(quickBookAppointment, { params });
  const doctorDetailResponse = data.find(({ facilityDetails }) => facilityDetails?.[0]?.onlineSlot)!;
  const { id: facQmxId, onlineSlot: selectedResource } = doctorDetailResponse.facilityDetails![0]!;
  return {
    selectedDoctorDetails: { facQmxId, doctorAppointmentMode: 'Online', doctorDetailResponse },
    slotData: { slotData: { selectedResource } },
  };
}

test.each([
  ['QUICK_BOOK', undefined, 'QuickBookingCheckoutNewFlow', { selectedConsultationType: { value: 'Online' } }],
  ['QUICK_BOOK', 'QUICK_BOOK', 'QuickBooking', undefined],
  ['QUICK_BOOK', 'QUICK_BOOK_LISTING', 'QuickBookingDoctorList', { specialityName: 'General Medicine' }],
  ['QUICK_BOOK', 'QUICK_BOOK_CHECKOUT', 'QuickBookingCheckoutNewFlow', priced],
  ['QUICK_BOOK', 'QUICK_BOOK_CHECKOUT', 'QuickBooking', undefined, 'underReview'],
  ['REGULAR_BOOKING', 'DOCTOR_BOOK_CHECKOUT', 'RegularBookingCheckout', priced],
])('a booking that an outside page has stored continues after the sign-in: %s, %s: %s', async (...row) => {
  const [cachedAppointmentJourney, navigationScreen, name, params, status] = row;
  const { gateway, store } = await startApplication();
  [bookingJourney, quickBookingJourney].forEach(addJourney);
  if (status) setExtension(gateway.state.patients[`971${KHALID}0`]!, 'status', 'under review');
  await ensureGuestToken();
  await renderScreens([
    ...pages.map(page => ({ name: page, component: EmptyScreen }) as ScreenEntry),
    ...quickBookingScreens,
  ]);
  store.dispatch(
    sessionCreators.setAppointmentSlotDetails({
      ...(await getStoredChoice()),
      cachedAppointmentJourney,
      navigationScreen,
      doctorId: '1001',
      doctorListRequest,
      navData,
    }),
  );
  await signIn(KHALID);
  const opened = { name, ...(params && { params }) };
  await waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject(opened), { timeout: 10_000 });
});

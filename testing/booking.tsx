/*
 * Helps tests book an appointment against the local gateway. One part builds the navigator entries
 * a test mounts, with a plain home screen at the bottom of the tab. Another reads the gateway's
 * own state, so a test can check bookings and money apart from what the screens show. The last
 * prepares what the checkout opens with: it picks the slot directly from the gateway's state but
 * asks for the charges through the app's own request code. The store must therefore already hold a
 * signed-in user with at least one profile.
 */
import type { Patient } from 'fhir/r4';
import { Text } from 'react-native';
import { createTabBar } from '@/app/container/root/TabBar';
import { getExtension } from '@/base/helpers/fhir';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { HomeImages } from '@/base/pictures/homeImages';
import { store } from '@/base/store/store';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import type { CheckoutParams } from '@/features/booking/checkout/logic/params';
import { checkoutScreens, confirmationScreens } from '@/features/booking/checkout/routes';
import { programmeCheckout } from '@/features/booking/programme/routes';
import { toCards } from '@/features/booking/shared/insurance';
import { toMode } from '@/features/booking/shared/modes';
import { buildPreBooking } from '@/features/booking/shared/preBooking';
import { toSlotItem } from '@/features/booking/shared/slotItems';
import type { Coverage } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { findNextSlot, type Mode } from '../gateway/doctors/slots';
import type { createGateway } from '../gateway/gateway';
import { doctors } from '../gateway/seed/doctors/doctors';

type Gateway = ReturnType<typeof createGateway>;

const Home = () => <Text>Home</Text>;

/** The tab navigator with these screens in the home tab, whose first screen only says "Home". */
export const tabsWithHomeScreens = (screens: readonly ScreenEntry[]): ScreenEntry => ({
  name: 'TabBar',
  component: createTabBar([
    {
      name: 'Home',
      title: 'Home.tab',
      icon: HomeImages.TAB,
      screens: [{ name: 'home', component: Home }, ...screens],
    },
  ]),
});

/** The screens from the checkout to the confirmation, which is in the home tab. */
export const bookingScreens: readonly ScreenEntry[] = [
  tabsWithHomeScreens(confirmationScreens),
  ...checkoutScreens,
  ...programmeCheckout,
];

/** The number of appointments at the gateway, and the amounts charged and refunded. */
export function getBookingTotals({ state }: Gateway) {
  // A cancelled appointment stays in the state and is only left out here. Charges and refunds
  // aren't netted or filtered, so a booking that was paid, cancelled and refunded counts as 0
  // bookings but still shows in both lists.
  const activeAppointments = Object.values(state.appointments).filter(({ status }) => status !== 'cancelled');
  return {
    bookings: activeAppointments.length,
    charged: state.books.charges.map(({ amount }) => amount),
    refunded: state.books.refunds.map(({ amount }) => amount),
  };
}

/**
 * Without options, the search is for an online slot with the first doctor, paid by the patient.
 */
interface SlotOptions {
  mode?: Mode;
  /** The doctor's index in the seed. */
  doctor?: number;
  payerType?: 'Insurance' | 'Self-Pay';
  /** Takes the first free time after this number of days. */
  inDays?: number;
}

/** The parameters of the checkout after the signed-in patient has chosen a time. */
export async function getCheckoutParams(
  { state }: Gateway,
  { mode = 'online', doctor: index = 0, payerType = 'Self-Pay', inDays = 0 }: SlotOptions = {},
): Promise<CheckoutParams> {
  // The search starts an hour from now plus whole days of 24 hours: `inDays: 2` looks from 49
  // hours ahead. If no slot is found, the destructuring below throws.
  const slot = findNextSlot(state, Date.now() + 3_600_000 + inDays * 86_400_000, doctors[index]!, mode)!;
  const { doctor, clinic } = slot;
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  // The patient is the first profile in the list, whichever profile is active.
  const resource = userProfileList[0]!.resource as Patient;
  const selectedProfile = { resource };
  const selectedResource = {
    slotId: slot.id,
    startTime: slot.start,
    endTime: slot.end,
    statusText: 'Available',
    facilityRegistrationNumber: clinic.facilityId,
    doctorHisId: `D${doctor.id}`,
  };
  // Any mode other than 'online' is booked as in-person.
  const consultation = toMode(mode === 'online' ? 'Online' : 'In-Person');
  const selectedSlotResource = toSlotItem(selectedResource, consultation, false);
  // A patient without insurance gets an empty list, which later gives an undefined `insuranceId`
  // and a null `defaultInsurance`.
  const cards = (state.insurances[resource.id!] ?? []) as Coverage[];
  const allInsurance = toCards(cards.map(card => ({ resource: card })));
  const facility = {
    qmxId: clinic.id,
    facilityId: clinic.facilityId,
    hisId: clinic.hisId,
    hisSystem: 'PELLIO-HIS',
    doctorHisId: `D${doctor.id}`,
    facilityName: clinic.name.en,
    facilityType: clinic.kind,
  };
  const doctorDetails = {
    id: doctor.id,
    title: 'Dr',
    fullName: doctor.name.en,
    primarySpeciality: doctor.speciality.en,
    facilityList: [facility],
  };
  // `insuranceCovered` follows the requested payer alone, while `insuranceId` is the first card's
  // even for 'Self-Pay'.
  const preBooking = buildPreBooking({
    doctor: doctorDetails,
    clinic: facility,
    patient: resource,
    slot: selectedResource,
    mode: consultation.value,
    payerType,
    insuranceCovered: payerType === 'Insurance',
    insuranceId: allInsurance[0]?.resource.id,
  });
  const appointmentData = await sendRequest(getPreBookCharges, { params: preBooking });
  // The payer type and the insurance flag are read from the answer's extension, not from the
  // `payerType` option, so the checkout sees what the gateway decided.
  return {
    appointmentData,
    selectedSlotResource,
    selectedData: {
      date: selectedSlotResource.date,
      time: selectedSlotResource.time,
      consultationType: consultation.value,
      facilityId: clinic.facilityId,
      slotData: selectedSlotResource,
    },
    selectedProfile,
    doctorDetails,
    selectedConsultationType: consultation,
    selectedClinic: facility,
    allInsurance,
    defaultInsurance: allInsurance[0] ?? null,
    payerType: getExtension(appointmentData.extension, 'payerType'),
    isDefaultInsuranceConvered: getExtension(appointmentData.extension, 'payerType') === 'Insurance',
  };
}

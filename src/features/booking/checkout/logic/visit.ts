import type { Appointment } from 'fhir/r4';
import { getParticipant, getDoctorName, getFacilityType } from '@/base/helpers/appointmentRecord';
import { isSameId } from '@/base/helpers/ids';
import { doctorName } from '@/features/doctors/shared/doctorName';
import type { Clinic } from '@/features/doctors/shared/useClinicContact';
import type { SlotItem } from '../../shared/choice';
import type { BookingParams, CheckoutParams } from './params';

/** The chosen doctor, as the previous screen has passed it. */
export function chosenDoctor({ doctorDetails, speciality, appointmentData }: CheckoutParams) {
  const { id, fullName, profileImageMobile, primarySpeciality } = doctorDetails;
  return {
    id,
    // The appointment contains the name together with the title.
    name: fullName ? doctorName(doctorDetails) : getDoctorName(appointmentData!),
    speciality: speciality || primarySpeciality,
    picture: profileImageMobile?.profileImageData?.profileImageAttributes?.url,
  };
}

/** The doctor's clinic to which the chosen time belongs. */
export const chosenFacility = ({ doctorDetails, selectedSlotResource }: BookingParams) =>
  doctorDetails.facilityList?.find(({ facilityId }) =>
    isSameId(facilityId, selectedSlotResource.selectedResource.facilityRegistrationNumber),
  );

/** Lists of doctors don't contain the type of a clinic, but the answer with the price does. */
export const facilityTypeOf = (clinicType?: string, charges?: Appointment) =>
  clinicType || (charges && getFacilityType(charges)) || undefined;

/** The clinic of the visit. */
export function clinicOf(params: CheckoutParams): Clinic {
  const facility = chosenFacility(params);
  return {
    id: facility?.qmxId,
    name:
      params.displaySelectedClinic?.facilityName ||
      getParticipant(params.appointmentData, 'Location')?.display ||
      facility?.facilityName,
    phone: facility?.contact,
    coordinates: facility?.facilityLat && `${facility.facilityLat},${facility.facilityLong}`,
  };
}

/** The data of a booking for the screens after the checkout. */
export const toBookingParams = (
  slot: SlotItem,
  { selectedData, selectedProfile, doctorDetails, nameInitials }: CheckoutParams,
  rxDeliveryAddressId?: string,
): BookingParams => ({
  selectedSlotResource: slot,
  selectedData: { ...selectedData, date: slot.date, time: slot.time, slotData: slot },
  selectedProfile,
  doctorDetails,
  nameInitials,
  rxDeliveryAddressId,
});

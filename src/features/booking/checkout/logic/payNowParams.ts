import type { Appointment, Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension } from '@/base/helpers/fhir';
import { convertToGST } from '@/base/helpers/marketTime';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { findClinic } from '@/features/doctors/shared/findClinic';
import type { Coverage } from '@/features/payment/data/insurance';
import { slotTimeOf } from '../../shared/consultationDates';
import { toMode } from '../../shared/modes';
import type { CheckoutParams } from './params';

/** The parameters of the checkout for an appointment that is booked but not paid. */
export function payNowParams(
  appointment: Appointment,
  doctorDetails: CmsDoctorAttributes,
  patient: Patient,
  storedCard?: Coverage,
): CheckoutParams {
  const locationId = getParticipant(appointment, 'Location')?.reference;
  const clinic = findClinic(doctorDetails, locationId);
  const mode = toMode(getExtension(appointment.extension, 'appointmentMode'));
  const time = {
    time: slotTimeOf(appointment.start),
    date: convertToGST({ timeString: appointment.start }),
    consultationType: mode.value,
  };
  const slotData = {
    ...time,
    isBooked: false,
    insuranceCovered: false,
    selectedResource: {
      slotId: appointment.slot?.[0]?.reference ?? '',
      startTime: appointment.start!,
      endTime: appointment.end!,
      statusText: 'Available',
      facilityRegistrationNumber: clinic?.facilityId ?? '',
      doctorHisId: clinic?.doctorHisId ?? '',
    },
  };
  // The insurance agreed to pay its part when the appointment was booked.
  const isInsured = getExtension(appointment.extension, 'payerType') === PAYER_TYPE.INSURANCE.key;
  const card: Coverage = {
    resourceType: 'Coverage',
    id: getExtension(appointment.extension, 'insuranceId'),
    status: 'active',
    beneficiary: { reference: patient.id },
    payor: [],
    extension: [toExtension('isInsuranceCovered', true)],
  };
  return {
    appointmentData: appointment,
    selectedSlotResource: slotData,
    selectedData: { ...time, facilityId: clinic?.qmxId ?? '', slotData, profileId: patient.id },
    selectedProfile: { resource: patient },
    doctorDetails,
    selectedConsultationType: mode,
    payerType: getExtension(appointment.extension, 'payerType'),
    ...(isInsured && {
      defaultInsurance: {
        resource: storedCard
          ? { ...card, ...storedCard, extension: [...card.extension!, ...(storedCard.extension ?? [])] }
          : card,
      },
      isDefaultInsuranceConvered: true,
    }),
  };
}

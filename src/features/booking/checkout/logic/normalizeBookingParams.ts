import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import type { SlotResource } from '@/features/doctors/data/types';
import type { SlotItem } from '../../shared/choice';
import type { BookingParams, CheckoutParams } from './params';

type OutsideParams = BookingParams &
  Pick<CheckoutParams, 'appointmentData'> &
  Partial<Pick<CheckoutParams, 'selectedConsultationType' | 'selectedClinic'>>;

/**
 * Pages outside this repository pass the doctor without clinics, and the time only in the priced appointment. This adds
 * both to the fields in which our own screens pass them.
 */
export function normalizeBookingParams<Params extends OutsideParams>(params: Params): Params {
  const { appointmentData: priced, doctorDetails, selectedData, selectedConsultationType: mode } = params;
  const slot: Partial<SlotItem> = params.selectedSlotResource ?? {};
  const resource: Partial<SlotResource> = slot.selectedResource ?? {};
  const isComplete = !!resource.startTime && !!doctorDetails?.facilityList?.length;
  if (isComplete || !priced?.start) return params;
  const { system: hisSystem = '', value: slotId } = getExtension(priced.extension, 'hisSystem') ?? {};
  const location = getParticipant(priced, 'Location');
  const { facilityRegistrationNumber = '', doctorHisId = '' } = resource;
  const clinic = {
    qmxId: params.selectedClinic?.facilityId ?? '',
    facilityId: facilityRegistrationNumber,
    doctorHisId,
    facilityName: location?.display ?? '',
    hisId: location?.reference ?? '',
    hisSystem,
  };
  return {
    ...params,
    doctorDetails: {
      ...doctorDetails,
      facilityList: doctorDetails?.facilityList?.length ? doctorDetails.facilityList : [clinic],
    },
    selectedSlotResource: {
      date: selectedData?.date,
      time: selectedData?.time,
      ...slot,
      consultationType:
        (typeof mode === 'string' ? mode : mode?.value) ?? getExtension(priced.extension, 'appointmentMode'),
      selectedResource: {
        startTime: priced.start,
        endTime: priced.end,
        slotId,
        ...resource,
        facilityRegistrationNumber,
        doctorHisId,
      },
    } as SlotItem,
  };
}

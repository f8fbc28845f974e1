import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import type { SlotResource } from '@/features/doctors/data/types';
import type { SlotItem } from '../../shared/choice';
import type { BookingParams, CheckoutParams } from './params';

type Booked = BookingParams &
  Pick<CheckoutParams, 'appointmentData'> &
  Partial<Pick<CheckoutParams, 'selectedConsultationType' | 'selectedClinic'>>;

/**
 * Pages outside this repository name the doctor alone, without clinics, and the time in the priced appointment alone. This
 * puts both where our own pages have them.
 */
export function withPricedTime<Given extends Booked>(given: Given): Given {
  const { appointmentData: priced, doctorDetails, selectedData, selectedConsultationType: mode } = given;
  const slot: Partial<SlotItem> = given.selectedSlotResource ?? {};
  const resource: Partial<SlotResource> = slot.selectedResource ?? {};
  const isWhole = !!resource.startTime && !!doctorDetails?.facilityList?.length;
  if (isWhole || !priced?.start) return given;
  const { system: hisSystem = '', value: slotId } = getExtension(priced.extension, 'hisSystem') ?? {};
  const place = getParticipant(priced, 'Location');
  const { facilityRegistrationNumber = '', doctorHisId = '' } = resource;
  const clinic = {
    qmxId: given.selectedClinic?.facilityId ?? '',
    facilityId: facilityRegistrationNumber,
    doctorHisId,
    facilityName: place?.display ?? '',
    hisId: place?.reference ?? '',
    hisSystem,
  };
  return {
    ...given,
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

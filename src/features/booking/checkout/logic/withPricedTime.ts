import { actorOf } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import type { SlotResource } from '@/features/doctors/data/types';
import type { SlotItem } from '../../shared/choice';
import { modeOf } from '../../shared/modes';
import type { CheckoutParams } from './params';

/**
 * Pages outside this repository name the doctor alone, without clinics, and the time in the priced appointment alone. This
 * puts both where our own pages have them.
 */
export function withPricedTime(given: CheckoutParams): CheckoutParams {
  const { appointmentData: priced, doctorDetails, selectedData } = given;
  const slot: Partial<SlotItem> = given.selectedSlotResource ?? {};
  const resource: Partial<SlotResource> = slot.selectedResource ?? {};
  const isWhole = !!resource.startTime && !!doctorDetails?.facilityList;
  if (isWhole || !priced?.start) return given;
  const { system: hisSystem = '', value: slotId } = getExtension(priced.extension, 'hisSystem') ?? {};
  const place = actorOf(priced, 'Location');
  const clinic = {
    qmxId: given.selectedClinic?.facilityId ?? '',
    facilityId: resource.facilityRegistrationNumber ?? '',
    doctorHisId: resource.doctorHisId ?? '',
    facilityName: place?.display ?? '',
    hisId: place?.reference ?? '',
    hisSystem,
  };
  return {
    ...given,
    doctorDetails: { ...doctorDetails, facilityList: doctorDetails?.facilityList ?? [clinic] },
    selectedSlotResource: {
      date: selectedData?.date,
      time: selectedData?.time,
      ...slot,
      consultationType: modeOf(given.selectedConsultationType).value,
      selectedResource: { startTime: priced.start, endTime: priced.end, slotId, ...resource },
    } as SlotItem,
  };
}

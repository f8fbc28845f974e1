import { safeDecodeURIComponent } from '@/base/helpers/links';
import type { Routes } from '@/base/navigation/routes';
import { PAYER_TYPE } from '@/base/constants/payments';
import { modeOf } from '../../shared/modes';

/** The request for a list of doctors, as pages outside this repository hand it over. */
export interface ListRequest {
  patientId?: string;
  /** As in an address. */
  specialityName?: string;
  appointmentMode?: string;
  payerType?: string;
}

export const fromListRequest = ({
  patientId,
  specialityName,
  appointmentMode,
  payerType,
}: ListRequest): Routes['QuickBookingDoctorList'] => ({
  specialityName: safeDecodeURIComponent(specialityName),
  appointmentMode: modeOf(appointmentMode === 'Video Consultation' ? 'Online' : undefined).value,
  profileId: patientId,
  paysThemselves: payerType === PAYER_TYPE.SELF_PAY.key,
});

import { safeDecodeURIComponent } from '@/base/helpers/links';
import type { Routes } from '@/base/navigation/routes';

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
  appointmentMode: appointmentMode === 'Video Consultation' ? 'Online' : 'In-Person',
  profileId: patientId,
  paysThemselves: payerType === 'Self-Pay',
});

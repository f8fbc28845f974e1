import { safeDecodeURIComponent } from '@/base/helpers/links';
import type { Routes } from '@/base/navigation/routes';

/** The request for a list of doctors, as pages outside this repository pass it. */
export interface DoctorListRequest {
  patientId?: string;
  /** Encoded for a URL. */
  specialityName?: string;
  appointmentMode?: string;
  payerType?: string;
}

export const toDoctorListParams = ({
  patientId,
  specialityName,
  appointmentMode,
  payerType,
}: DoctorListRequest): Routes['QuickBookingDoctorList'] => ({
  specialityName: safeDecodeURIComponent(specialityName),
  appointmentMode: appointmentMode === 'Video Consultation' ? 'Online' : 'In-Person',
  profileId: patientId,
  paysThemselves: payerType === 'Self-Pay',
});

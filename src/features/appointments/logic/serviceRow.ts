import type { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import type { ServiceNames } from './serviceNames';

/** What the list of appointments shows of services that were booked, in the place of a visit to a doctor. */
export interface ServiceRow extends ServiceNames {
  isService: true;
  /** Its details, where they are. Those of care at home open at the visit in which the service is done. */
  details:
    | { name: 'PackageAppointmentDetails'; id: string }
    | { name: 'HomecareAppointmentDetails'; id: string; serviceName?: string };
  /** Of what isn't booked before its money is there. Its page stands for the details. */
  payment?: Payment;
  id: string;
  /** In UTC. A package at a clinic has no time yet, and counts by when it was booked. Empty if nothing is known. */
  start: string;
  isPast: boolean;
  kind: (typeof APPT_FILTER_TYPE)[keyof typeof APPT_FILTER_TYPE];
  /** The day, and the time where there is one. */
  when: string[];
  what: 'MyAppointments.package' | 'MyAppointments.careAtHome';
  status: string;
  displayStatus?: string;
  place: string;
  patient?: { id: string; name: string };
}

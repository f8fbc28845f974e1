import type { APPT_FILTER_TYPE } from '@/base/constants/appointments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import type { ServiceNames } from './serviceNames';

/** Booked services in the list of appointments, where other rows are visits to a doctor. */
export interface ServiceRow extends ServiceNames {
  isService: true;
  /** The screen with the details. For care at home, it opens at the visit to which the service belongs. */
  details:
    | { name: 'PackageAppointmentDetails'; id: string }
    | { name: 'HomecareAppointmentDetails'; id: string; consignmentId?: string; serviceName?: string };
  /** The payment, if the services are booked only after it has succeeded. Its screen then replaces the details. */
  payment?: Payment;
  id: string;
  /** In UTC. A package at a clinic has no time yet, and is sorted by its booking time. Empty if no time is known. */
  start: string;
  isPast: boolean;
  kind: (typeof APPT_FILTER_TYPE)[keyof typeof APPT_FILTER_TYPE];
  /** The day, and the time if there is one. */
  timeTexts: string[];
  typeLabel: 'MyAppointments.package' | 'MyAppointments.careAtHome';
  status: string;
  displayStatus?: string;
  location: string;
  patient?: { id: string; name: string };
}

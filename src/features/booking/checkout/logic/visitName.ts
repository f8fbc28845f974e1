import type { Appointment } from 'fhir/r4';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getDoctorName } from '@/base/helpers/appointmentRecord';
import { zonedMoment } from '@/base/helpers/marketMoment';
import { inOneBreath } from '@/components/visibility/inOneBreath';

/** With whom a visit is, and when: so that its patient knows which one is meant. */
export const visitName = (visit: Appointment) =>
  inOneBreath(getDoctorName(visit), zonedMoment(visit.start, DATE_FORMATTER.dddDDMMMYYYYhhmmA));

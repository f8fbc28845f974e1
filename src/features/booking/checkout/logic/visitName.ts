import type { Appointment } from 'fhir/r4';
import { DATE_FORMATTER } from '@/base/constants/app';
import { getDoctorName } from '@/base/helpers/appointmentRecord';
import { formatMarketTimeWithZone } from '@/base/helpers/formatMarketTime';
import { joinLabels } from '@/components/visibility/joinLabels';

/** The doctor and the time of a visit, so that the patient knows which visit is meant. */
export const visitName = (visit: Appointment) =>
  joinLabels(getDoctorName(visit), formatMarketTimeWithZone(visit.start, DATE_FORMATTER.dddDDMMMYYYYhhmmA));

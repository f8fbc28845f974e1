import { analyticsDoctorClick } from '@/base/analytics/events/doctorCards';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import type { DoctorItem } from '../data/types';

const { DOCTOR_CARD, DOCTOR_CONSULT_HOMEPAGE, NEW_DOCTORS } = INITIATION_SOURCES;

/** Reports that the user has chosen one of the doctors whom the home page or the search suggests. */
export const reportDoctor = (doctor: DoctorItem, report = analyticsDoctorClick) =>
  report({
    doctor,
    facilities: doctor.facilityDetails,
    kind: DOCTOR_CARD,
    screenName: DOCTOR_CONSULT_HOMEPAGE,
    pageType: DOCTOR_CONSULT_HOMEPAGE,
    section: NEW_DOCTORS,
    referrer: DOCTOR_CONSULT_HOMEPAGE,
  });

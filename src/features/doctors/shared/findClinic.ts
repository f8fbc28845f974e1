import type { CmsDoctorAttributes } from '../data/types';

/** Finds the clinic of a visit among the doctor's clinics. */
export const findClinic = ({ facilityList }: CmsDoctorAttributes, clinicId = '') =>
  facilityList?.find(({ qmxId, hisId }) => [qmxId, hisId].includes(clinicId));

import type { CmsDoctorAttributes } from '../data/types';

/** The doctor's clinic that a visit names as its place. */
export const clinicAt = ({ facilityList }: CmsDoctorAttributes, place = '') =>
  facilityList?.find(({ qmxId, hisId }) => [qmxId, hisId].includes(place));

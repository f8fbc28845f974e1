import { isSameId } from '@/base/helpers/ids';
import type { CmsDoctorAttributes } from '../data/types';

/** Finds the clinic of a visit among the doctor's clinics. Some visits refer to it by the hospital's id. */
export const findClinic = ({ facilityList }: CmsDoctorAttributes, clinicId?: string) =>
  clinicId
    ? facilityList?.find(({ qmxId, hisId }) => isSameId(qmxId, clinicId) || isSameId(hisId, clinicId))
    : undefined;

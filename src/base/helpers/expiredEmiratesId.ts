import type { Patient } from 'fhir/r4';
import { VISA_STATUS } from '@/base/constants/profiles';
import { getExtension } from './fhir';

/** The hospital's note that the Emirates ID has expired. It doesn't matter for somebody with a passport. */
export const expiredEmiratesId = ({ extension }: Patient) =>
  getExtension(extension, 'visaStatus') === VISA_STATUS.TOURIST
    ? undefined
    : getExtension(extension, 'Emirates_Id_Expired_Msg');

import type { Patient } from 'fhir/r4';
import { VISA_STATUS } from '@/base/constants/profiles';
import { getExtension } from './fhir';

/** What the hospital says of an expired Emirates ID. It counts for nobody who is here on a passport. */
export const expiredEmiratesId = ({ extension }: Patient) =>
  getExtension(extension, 'visaStatus') === VISA_STATUS.TOURIST
    ? undefined
    : getExtension(extension, 'Emirates_Id_Expired_Msg');

import type { Patient } from 'fhir/r4';
import { VISA_STATUS } from '@/base/constants/profiles';
import { getExtension } from './fhir';

/** The hospital's message that the patient's Emirates ID has expired. Tourists don't need one: they have a passport. */
export const getEmiratesIdExpiryMessage = ({ extension }: Patient) =>
  getExtension(extension, 'visaStatus') === VISA_STATUS.TOURIST
    ? undefined
    : getExtension(extension, 'Emirates_Id_Expired_Msg');

import type { Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';

const fields = [
  'updateDateOfBirth',
  'updateName',
  'updateEmail',
  'updateEid',
  'updateEidExpiry',
  'updateNationality',
  'updateTitle',
  'updateDocuments',
  'updateCity',
  'updateArea',
  'updateVisa',
] as const;

/** The changes that the hospital hasn't approved yet. */
export const pendingChanges = ({ extension }: Patient) =>
  fields.filter(field => getExtension(extension, field) === true);

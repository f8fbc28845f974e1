import { getExtension } from '@/base/helpers/fhir';
import type { SoonestDoctors } from '@/features/doctors/data/search';

/** The service's message about its list, split into a title and a text. */
export function listMessage({ meta, message, entry, data }: SoonestDoctors) {
  // The field `message` may be "Success", and only explains why there are no doctors.
  const text = getExtension(meta?.extension, 'message') || (!data?.length && message) || '';
  const end = text.search(entry ? /[,،]/ : /[?؟]/);
  if (end < 0) return { header: text, description: '' };
  return { header: text.slice(0, entry ? end : end + 1), description: text.slice(end + 1).trimStart() };
}

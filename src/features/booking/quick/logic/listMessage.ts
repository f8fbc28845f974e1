import { getExtension } from '@/base/helpers/fhir';
import type { SoonestDoctors } from '@/features/doctors/data/search';

/** The service's message about its list, split into a title and a text. */
export function listMessage({ meta, message, entry }: SoonestDoctors) {
  const text = getExtension(meta?.extension, 'message') || message || '';
  const end = text.search(entry ? /[,،]/ : /[?؟]/);
  if (end < 0) return { header: text, description: '' };
  return { header: text.slice(0, entry ? end : end + 1), description: text.slice(end + 1).trimStart() };
}

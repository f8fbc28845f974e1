import { getExtension } from '@/base/helpers/fhir';
import type { SoonestDoctors } from '@/features/doctors/data/search';

/** What the service says about its list: a question or a first part, and what belongs to it. */
export function listMessage({ meta, message, entry }: SoonestDoctors) {
  const text = getExtension(meta?.extension, 'message') || message || '';
  const end = text.search(entry ? /[,،]/ : /[?؟]/);
  if (end < 0) return { header: text, description: '' };
  return { header: text.slice(0, entry ? end : end + 1), description: text.slice(end + 1).trimStart() };
}

import { getExtension } from '@/base/helpers/fhir';
import type { SoonestDoctors } from '@/features/doctors/data/search';

/** What the service says about its list: a question or a first part, and what belongs to it. */
export function listMessage({ meta, message, entry }: SoonestDoctors) {
  const text = getExtension(meta?.extension, 'message') || message || '';
  const [header = '', description = ''] = text.split(entry ? /[,،]/ : /(?<=[?؟])/);
  return { header, description: description.replace(/^ /, '') };
}

import { useText } from '@/base/texts/text';
import type { StoredFile } from './readDocument';
import { isDocument } from './uploadPayload';

/** Returns the name of a file for screen readers. Photos get their number, since the names from the camera say nothing. */
export function useFileName() {
  const t = useText();
  return ({ title, kind }: Pick<StoredFile, 'title' | 'kind'>, index: number) =>
    (isDocument(kind) && title) || t('DocumentView.number', { number: index + 1 });
}

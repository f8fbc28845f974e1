import { useText } from '@/base/texts/text';
import type { StoredFile } from './readDocument';
import { isDocument } from './uploadPayload';

/** What a file is called aloud. A photo has its name from the camera, which says nothing, so it goes by its place. */
export function useFileName() {
  const t = useText();
  return ({ title, kind }: Pick<StoredFile, 'title' | 'kind'>, place: number) =>
    (isDocument(kind) && title) || t('DocumentView.number', { number: place + 1 });
}

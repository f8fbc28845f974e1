import { getLocalizedText } from '@/base/texts/text';

interface Missing {
  someTooLarge?: boolean;
  /** They couldn't be read, or didn't arrive. */
  someLost?: boolean;
  /** They can be sent again, without being chosen anew. */
  keepsUnsent?: boolean;
  /** Why the service doesn't take one of them. */
  reason?: string;
}

/** Says how many documents are there now, and why the others aren't. `true` says that some were too large. */
export function getUploadSuccessMsg(stored?: readonly unknown[] | null, missing: Missing | boolean = {}) {
  const count = stored?.length;
  if (!count) return '';
  const { someTooLarge, someLost, keepsUnsent, reason }: Missing =
    typeof missing === 'boolean' ? { someTooLarge: missing } : missing;
  if (!someTooLarge && !someLost) return getLocalizedText('DocumentUpload.uploadSuccessMsg', { count });
  return [
    getLocalizedText('DocumentUpload.only', { count }),
    someTooLarge && getLocalizedText('DocumentUpload.underFiveMB'),
    someLost &&
      (reason ?? getLocalizedText(keepsUnsent ? 'DocumentUpload.othersUnsent' : 'DocumentUpload.othersLost')),
  ]
    .filter(Boolean)
    .join(' ');
}

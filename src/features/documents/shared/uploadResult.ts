import { getLocalizedText } from '@/base/texts/text';

interface Missing {
  someTooLarge?: boolean;
  /** They couldn't be read, or didn't arrive. */
  someLost?: boolean;
  /** They can be sent again, without being chosen anew. */
  keepsUnsent?: boolean;
}

/** Says how many documents are there now, and why the others aren't. */
export function getUploadSuccessMsg(
  stored: readonly unknown[],
  { someTooLarge, someLost, keepsUnsent }: Missing = {},
) {
  const count = stored.length;
  if (!count) return '';
  if (!someTooLarge && !someLost) return getLocalizedText('DocumentUpload.uploadSuccessMsg', { count });
  return [
    getLocalizedText('DocumentUpload.only', { count }),
    someTooLarge && getLocalizedText('DocumentUpload.underFiveMB'),
    someLost && getLocalizedText(keepsUnsent ? 'DocumentUpload.othersUnsent' : 'DocumentUpload.othersLost'),
  ]
    .filter(Boolean)
    .join(' ');
}

import { getLocalizedText } from '@/base/texts/text';

interface MissingFiles {
  someTooLarge?: boolean;
  /** Some files couldn't be read or sent. */
  someLost?: boolean;
  /** The user can send these files again without picking them again. */
  keepsUnsent?: boolean;
  /** Why the server has refused one of them. */
  reason?: string;
}

/**
 * The message that says how many documents were stored, and why others are missing. If `missing` is `true`, some were
 * too large.
 */
export function getUploadSuccessMsg(
  stored?: readonly unknown[] | null,
  missing: MissingFiles | boolean = {},
) {
  const count = stored?.length;
  if (!count) return '';
  const { someTooLarge, someLost, keepsUnsent, reason }: MissingFiles =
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

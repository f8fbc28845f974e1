import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import type { Outcome } from './useIdentityDocument';

/** Says what has come of the photos, once there is one of each side. */
export function alertAfterReading({ isRead, isWhole, isFilled }: Outcome) {
  if (!isWhole) return;
  if (isRead) showAlert(getLocalizedText('CompleteProfile.confirmationMessage'));
  else if (!isFilled) showAlert(getLocalizedText('CompleteProfile.failEmirateId'));
}

import { createEvent } from '@/base/analytics/events';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import type { DocumentKind } from './documentKinds';
import type { Outcome } from './useIdentityDocument';

export function reportUnread(kind: DocumentKind) {
  const text =
    kind === 'emiratesId' ? 'CompleteProfile.unableToReadEmirateId' : 'CompleteProfile.unableToReadPassport';
  void createEvent(
    GA_PROFILE.OCR_READING_FAILED,
    { error: getLocalizedText(text) },
    { to: ['appAnalytics'] },
  );
}

/** Tells the user whether the photos could be read, once all sides are there. */
export function alertAfterReading({ kind, isRead, isWhole, isFilled }: Outcome) {
  if (!isWhole) return;
  if (isRead) showAlert(getLocalizedText('CompleteProfile.confirmationMessage'));
  else if (!isFilled) {
    showAlert(getLocalizedText('CompleteProfile.failEmirateId'));
    reportUnread(kind);
  }
}

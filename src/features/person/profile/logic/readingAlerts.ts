import { createEvent } from '@/base/analytics/events';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import type { DocumentKind } from './documentKinds';
import type { ReadingResult } from './useIdentityDocument';

export function reportReadingFailure(kind: DocumentKind) {
  const text =
    kind === 'emiratesId' ? 'CompleteProfile.unableToReadEmirateId' : 'CompleteProfile.unableToReadPassport';
  void createEvent(
    GA_PROFILE.OCR_READING_FAILED,
    { error: getLocalizedText(text) },
    { to: ['appAnalytics'] },
  );
}

/** Tells the user whether the photos could be read, as soon as all sides of the document have a photo. */
export function showReadingResult({ kind, isRead, hasAllPhotos, isFilled }: ReadingResult) {
  if (!hasAllPhotos) return;
  if (isRead) showAlert(getLocalizedText('CompleteProfile.confirmationMessage'));
  else if (!isFilled) {
    showAlert(getLocalizedText('CompleteProfile.failEmirateId'));
    reportReadingFailure(kind);
  }
}

import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import type { TextKey } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';

/** The text that names the documents without which these services can't be done; undefined if none are needed. */
export function requiredDocumentsText(services: readonly HomecareItem[]): TextKey | undefined {
  const needsPrescription = services.some(service => RxAvailableOrNot(service));
  const needsConsent = services.some(service => consentAvailableOrNot(service));
  if (needsPrescription && needsConsent) return 'Services.prescriptionConsentform';
  if (needsPrescription) return 'Services.prescriptionForm';
  return needsConsent ? 'Services.consentForm' : undefined;
}

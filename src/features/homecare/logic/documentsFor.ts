import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import type { TextKey } from '@/base/texts/text';
import type { HomecareItem } from '../data/services';

/** Names the papers without which nobody can come for these services; undefined without any. */
export function documentsFor(services: readonly HomecareItem[]): TextKey | undefined {
  const needsPrescription = services.some(service => RxAvailableOrNot(service));
  const needsConsent = services.some(service => consentAvailableOrNot(service));
  if (needsPrescription && needsConsent) return 'Services.prescriptionConsentform';
  if (needsPrescription) return 'Services.prescriptionForm';
  return needsConsent ? 'Services.consentForm' : undefined;
}

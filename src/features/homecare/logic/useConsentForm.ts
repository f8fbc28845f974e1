import { useDownload } from '@/features/documents/shared/useDownload';
import { consentFormAddress } from '../data/catalogue';
import type { HomecareItem } from '../data/services';

/** Hands over the form with which somebody agrees to a service. */
export function useConsentForm() {
  const form = useDownload();
  return ({ hisid }: HomecareItem) =>
    void form.mutate(consentFormAddress(`${hisid}`), `Consent-${Date.now() % 1000}`);
}

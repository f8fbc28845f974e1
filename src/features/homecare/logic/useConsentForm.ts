import { useDownload } from '@/features/documents/shared/useDownload';
import { consentFormUrl } from '../data/catalogue';
import type { HomecareItem } from '../data/services';

/** Returns a function that downloads the form with which a patient consents to a service. */
export function useConsentForm() {
  const download = useDownload();
  return ({ hisid }: HomecareItem) =>
    void download.mutateAsync(consentFormUrl(`${hisid}`), `Consent-${Date.now() % 1000}`);
}

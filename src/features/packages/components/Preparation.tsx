import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { PartUnread } from '@/components/screen/PartUnread';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getPackageDetails } from '../data/packages';
import { Instructions } from './Instructions';

const readOffer = (packageId: string) => ask(getPackageDetails, { params: { packageId }, showLoader: false });

/** How to prepare for a package that somebody has bought. Whoever doesn't know that may have breakfast before a blood test. */
export function Preparation({ packageId }: { packageId: string }) {
  const t = useText();
  const { data, error, isLoading, readAgain } = useRead(packageId || null, readOffer);
  useOnReturn(readAgain);
  if (data || !error) return <Instructions packageInstruction={data?.packageInstruction} />;
  return <PartUnread message={t('Booked.preparationUnread')} isLoading={isLoading} onRetry={readAgain} />;
}

import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPackageDetails } from '../data/packages';
import { Instructions } from './Instructions';

const readOffer = (packageId: string) =>
  sendRequest(getPackageDetails, { params: { packageId }, showLoader: false });

/** How to prepare for a package that somebody has bought. Whoever doesn't know that may have breakfast before a blood test. */
export function Preparation({ packageId }: { packageId: string }) {
  const t = useText();
  const { data, error, isLoading, refetch } = useQuery(packageId || null, readOffer);
  useOnReturn(refetch);
  if (data || !error) return <Instructions packageInstruction={data?.packageInstruction} />;
  return <SectionError message={t('Booked.preparationUnread')} isLoading={isLoading} onRetry={refetch} />;
}

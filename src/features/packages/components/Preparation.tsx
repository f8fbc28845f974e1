import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPackageDetails } from '../data/packages';
import { Instructions } from './Instructions';

const readPackage = (packageId: string) =>
  sendRequest(getPackageDetails, { params: { packageId }, showLoader: false });

/**
 * How to prepare for a booked package. If this can't be loaded, say so: otherwise the patient may have breakfast before
 * a blood test.
 */
export function Preparation({ packageId }: { packageId: string }) {
  const t = useText();
  const { data, error, isFetching, refetch } = useQuery(packageId || null, readPackage);
  useOnReturn(refetch);
  if (data || !error) return <Instructions packageInstruction={data?.packageInstruction} />;
  return <SectionError message={t('Booked.preparationUnread')} isLoading={isFetching} onRetry={refetch} />;
}

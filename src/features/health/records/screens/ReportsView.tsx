import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import { accountHolderId } from '@/base/store/patient';
import { LinkedReport } from '../components/LinkedReport';
import { RecordReport } from '../components/RecordReport';

/** A lab or radiology report. */
export function ReportsView({ route: { params } }: ScreenProps<'ReportsView'>) {
  const { key, data } = params;
  const account = useSelector(accountHolderId);
  if (!key) return <RecordReport params={params} />;
  // Whoever signs in may read more than a guest, so it begins anew.
  return <LinkedReport key={`${key} ${account}`} linkKey={key} data={data} />;
}

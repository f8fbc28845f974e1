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
  // A signed-in user may see more than a guest, so the report is read again after a sign-in.
  return <LinkedReport key={`${key} ${account}`} linkKey={key} data={data} />;
}

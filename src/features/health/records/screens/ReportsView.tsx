import type { ScreenProps } from '@/base/navigation/routes';
import { LinkedReport } from '../components/LinkedReport';
import { RecordReport } from '../components/RecordReport';

/** A lab or radiology report. */
export function ReportsView({ route: { params } }: ScreenProps<'ReportsView'>) {
  const { key, data } = params;
  if (!key) return <RecordReport params={params} />;
  return <LinkedReport key={key} linkKey={key} data={data} />;
}

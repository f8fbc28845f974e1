import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { LinkedReport } from '../components/LinkedReport';
import { RecordReport } from '../components/RecordReport';

/** A lab or radiology report. */
export function ReportsView({ route: { params } }: ScreenProps<'ReportsView'>) {
  const t = useText();
  const { key, data } = params;
  if (!key) return <RecordReport params={params} />;
  return <LinkedReport key={key} linkKey={key} title={data ?? t('Lab.labReports')} />;
}

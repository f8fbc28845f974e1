import { UploadPrescription } from '@/features/pharmacy/shared/UploadPrescription';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/** A banner for uploading a prescription. Editors choose whether it is for the pharmacy or for care at home. */
export function PrescriptionBanner({ data }: BlockProps<{ isHomecare: boolean }>) {
  const { screen_name } = useBlockAnalytics();
  return (
    <BlockFrame data={data}>
      <UploadPrescription screenName={screen_name} isFromUploadHomecare={data.isHomecare === true} />
    </BlockFrame>
  );
}

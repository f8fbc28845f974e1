import { UploadPrescription } from '@/features/pharmacy/shared/UploadPrescription';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** For whoever comes with a prescription. Editors say whether it is for care at home. */
export const PrescriptionBanner = ({ data, identifier }: BlockProps<{ isHomecare: boolean }>) => (
  <BlockFrame data={data}>
    <UploadPrescription screenName={identifier} isFromUploadHomecare={data.isHomecare === true} />
  </BlockFrame>
);

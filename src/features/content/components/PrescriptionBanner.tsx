import { UploadPrescription } from '@/features/pharmacy/shared/UploadPrescription';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** A banner for uploading a prescription. Editors choose whether it is for the pharmacy or for care at home. */
export const PrescriptionBanner = ({ data, identifier }: BlockProps<{ isHomecare: boolean }>) => (
  <BlockFrame data={data}>
    <UploadPrescription screenName={identifier} isFromUploadHomecare={data.isHomecare === true} />
  </BlockFrame>
);

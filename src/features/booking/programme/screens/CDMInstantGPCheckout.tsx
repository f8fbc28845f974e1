import type { ScreenProps } from '@/base/navigation/routes';
import type { DeliveryParams } from '../logic/params';
import { ConsultationStep } from './ConsultationStep';
import { DeliveryStep } from './DeliveryStep';

/** The checkout of the care programme. The first step is about the consultation, the second about the medicines. */
export const CDMInstantGPCheckout = ({ route: { params = {} } }: ScreenProps<'CDMInstantGPCheckout'>) =>
  params.consultationStep === 2 ? (
    <DeliveryStep params={params as DeliveryParams} />
  ) : (
    <ConsultationStep params={params} />
  );

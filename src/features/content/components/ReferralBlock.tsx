import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** Invites to bring friends along. */
export const ReferralBlock = ({ data }: BlockProps) => (
  <BlockFrame data={data}>
    <ReferralBanner />
  </BlockFrame>
);

import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

/** Invites to recommend the application to friends. */
export const ReferralBlock = ({ data }: BlockProps) => (
  <ReferralBanner frame={banner => <BlockFrame data={data}>{banner}</BlockFrame>} />
);

import { PromotionsNew } from '@/features/pharmacy/shared/PromotionsNew';
import { usePromotions } from '@/features/pharmacy/shared/usePromotions';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/** Offers for buyers at the pharmacy, from banks and others. */
export function Promotions({ data }: BlockProps) {
  const promotions = usePromotions();
  const page = useBlockAnalytics();
  if (!promotions.length) return null;
  return (
    <BlockFrame data={data}>
      <PromotionsNew promotions={promotions} section={data.title} page={page} hasTextInPictures />
    </BlockFrame>
  );
}

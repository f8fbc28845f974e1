import { useText, type TextKey } from '@/base/texts/text';

/**
 * The findings that we can name. A high number is always good, so the name says what it is good for. Others keep the
 * advisor's own word.
 */
const names: Record<string, TextKey | undefined> = {
  overall: 'SkinAdvisor.overall',
  radiance: 'SkinAdvisor.radiance',
  texture: 'SkinAdvisor.texture',
  redness: 'SkinAdvisor.redness',
  wrinkles: 'SkinAdvisor.wrinkles',
  'wrinkles and fine lines': 'SkinAdvisor.wrinkles',
  eyebags: 'SkinAdvisor.eyebags',
  'dull tired': 'SkinAdvisor.dullness',
  'dull skin': 'SkinAdvisor.dullness',
  'anti age': 'SkinAdvisor.ageing',
  aging: 'SkinAdvisor.ageing',
  'dark circles': 'SkinAdvisor.darkCircles',
  'visible pores': 'SkinAdvisor.pores',
  'sagging skin': 'SkinAdvisor.sagging',
  hyperpigmentation: 'SkinAdvisor.darkSpots',
  acne: 'SkinAdvisor.acne',
};

export function useFindingName() {
  const t = useText();
  return (name: string) => {
    const words = name.replaceAll('_', ' ').trim();
    const known = names[words.toLowerCase()];
    return known ? t(known) : words.charAt(0).toUpperCase() + words.slice(1);
  };
}

import { useText, type TextKey } from '@/base/texts/text';

/**
 * The findings for which the app has a text. A high value is always good, so the texts describe the positive side.
 * Other findings keep the advisor's own name.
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
    const text = name.replaceAll('_', ' ').trim();
    const textKey = names[text.toLowerCase()];
    return textKey ? t(textKey) : text.charAt(0).toUpperCase() + text.slice(1);
  };
}

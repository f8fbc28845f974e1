import { useText, type TextKey } from '@/base/texts/text';

/** The findings that we can name. Others keep the advisor's own word. */
const names: Record<string, TextKey | undefined> = {
  overall: 'SkinAdvisor.overall',
  radiance: 'SkinAdvisor.radiance',
  redness: 'SkinAdvisor.redness',
  texture: 'SkinAdvisor.texture',
};

export function useFindingName() {
  const t = useText();
  return (name: string) => {
    const known = names[name.toLowerCase()];
    return known ? t(known) : name.charAt(0).toUpperCase() + name.slice(1);
  };
}

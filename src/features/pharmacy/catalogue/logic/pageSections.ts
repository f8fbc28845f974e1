import type { LandingSection, LandingPageRecord } from '../../data/landing';

/** One entry of a section, such as the category whose products it shows. */
export type LandingSectionItem = LandingSection['items'][number];

type Kind = Exclude<keyof LandingPageRecord, 'metaDetails'>;
export type PlacedSection = LandingSection & { kind: Kind };

/** The sections of a page in their order. If two have the same position, the later one is used. */
export function sectionsOf(page: LandingPageRecord): PlacedSection[] {
  const places = new Map<number, PlacedSection>();
  for (const [kind, section] of Object.entries(page as Record<string, LandingSection | undefined>))
    if (section?.position) places.set(section.position, { ...section, kind: kind as Kind });
  return [...places.values()].sort((a, b) => a.position - b.position);
}

const aboutOf = ({ categoryId, brandId }: LandingSectionItem) => String(categoryId || brandId || '');

/** The section's entry for a list of products, with its title and link. */
export const itemOf = (items: readonly LandingSectionItem[], id?: string | number): LandingSectionItem =>
  items.find(item => aboutOf(item) === String(id)) ?? {};

/** Two rows of tiles that move sideways together. Two tiles alone are one row. */
export const columnsOf = (count: number) => (count === 2 ? 2 : Math.ceil(count / 2));

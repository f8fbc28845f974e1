import type { LandingSection, LandingPageRecord } from '../../data/landing';

/** What stands in a row or a grid of products, as the page asks for it. */
export type LandingSectionItem = LandingSection['items'][number];

type Kind = Exclude<keyof LandingPageRecord, 'metaDetails'>;
export type PlacedSection = LandingSection & { kind: Kind };

/** The parts of a page in their places. Of two for one place the later one stands there. */
export function sectionsOf(page: LandingPageRecord): PlacedSection[] {
  const places = new Map<number, PlacedSection>();
  for (const [kind, section] of Object.entries(page as Record<string, LandingSection | undefined>))
    if (section?.position) places.set(section.position, { ...section, kind: kind as Kind });
  return [...places.values()].sort((a, b) => a.position - b.position);
}

const aboutOf = ({ categoryId, brandId }: LandingSectionItem) => String(categoryId || brandId || '');

/** What the page says of a list that has come: its title, and the way to the whole. */
export const itemOf = (items: readonly LandingSectionItem[], id?: string | number): LandingSectionItem =>
  items.find(item => aboutOf(item) === String(id)) ?? {};

/** Two rows of tiles that move sideways together. Two tiles alone are one row. */
export const columnsOf = (count: number) => (count === 2 ? 2 : Math.ceil(count / 2));

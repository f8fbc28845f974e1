import type { LandingSection, LandingPageRecord } from '../../data/landing';

/** An item of a section, such as the category whose products the section shows. */
export type LandingSectionItem = LandingSection['items'][number];

type SectionKind = Exclude<keyof LandingPageRecord, 'metaDetails'>;
export type SectionWithKind = LandingSection & { kind: SectionKind };

/** The sections of a page in their order. If two sections have the same position, only the later one is used. */
export function getSections(page: LandingPageRecord): SectionWithKind[] {
  const sectionsByPosition = new Map<number, SectionWithKind>();
  for (const [kind, section] of Object.entries(page as Record<string, LandingSection | undefined>))
    if (section?.position)
      sectionsByPosition.set(section.position, { ...section, kind: kind as SectionKind });
  return [...sectionsByPosition.values()].sort((a, b) => a.position - b.position);
}

const getListId = ({ categoryId, brandId }: LandingSectionItem) => String(categoryId || brandId || '');

/** The section's item for a list of products. It contains the title and the link. */
export const findItem = (items: readonly LandingSectionItem[], id?: string | number): LandingSectionItem =>
  items.find(item => getListId(item) === String(id)) ?? {};

/** The number of columns for tiles in two rows that scroll sideways together. Two tiles are in a single row. */
export const getColumnCount = (count: number) => (count === 2 ? 2 : Math.ceil(count / 2));

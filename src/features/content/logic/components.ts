import { isRecord } from '@/base/helpers/json';
import type { PageAnswer } from '../data/pages';
import { separateColorAndHex } from './colours';
import { fromOlderPage } from './olderPages';

/** A record as an editor has written it. */
type Entry = Record<string, unknown>;

/** A tile or banner of a block. */
export interface ContentItem {
  id?: number | string;
  title?: string;
  /** The same text as `title`. */
  name?: string;
  /** The address of its picture. */
  mobile?: string;
  mobileLink?: string;
  linkMobile?: string;
  subTitle?: string;
  description?: string;
  buttonText?: string;
  textColor?: string;
  backgroundColor?: string;
  /** Whether to show the time left of an offer. */
  showTimer?: boolean;
  timerTheme?: 'Dark' | 'Light';
  launchDateTime?: string;
  endLaunchDateTime?: string;
}

/** A block of a page. Each kind of block has further fields of its own. */
export interface ContentComponent {
  id?: number | string;
  __component: string;
  /** The kind of block on older pages. */
  component_type?: string;
  isFromCms: true;
  /** The title of the page that contains it. */
  screenTitle?: string;
  title?: string;
  /** The second part of the title. */
  secondaryTitle?: string;
  subTitle?: string;
  textColor?: string;
  backgroundColor: string | null;
  media?: ContentItem[];
  /** The only picture of a block that has no items. */
  picture?: string;
  /** The id of the source from which the application reads the entries. */
  source_id?: string;
  source_type?: string | null;
  headerDetails?: Entry[];
  viewAll?: { showViewAllLink?: boolean; mobileLink?: string; textColor?: string };
  /** The name for its banners in reports, if it isn't that of their kind. */
  reportedAs?: string;
  /** The space above and below, if it isn't the usual one. */
  room?: { paddingTop?: number; paddingBottom?: number };
}

/** The props of a block. `Own` are the fields that only this kind has. Editors may leave out any of them. */
export interface BlockProps<Own extends object = {}> {
  data: ContentComponent & Partial<Own>;
  /** The name of the page. */
  identifier: string;
}

/** The kinds of blocks that are named outside of the table in `blocks.ts`. */
export const CMS_COMPONENTS = {
  HEADER_BANNER: 'banner.main-hero-banner',
  HERO_BANNER: 'banner.hero-carousel',
} as const;

/** The valid entries of a list. Editors leave gaps and entries of other types in it. */
const records = (list: unknown): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : []);

const toItem = (
  item: Entry & { title?: string; mobileLink?: string; mobile?: { url?: string } },
): ContentItem => ({
  ...item,
  name: item.title,
  linkMobile: item.mobileLink,
  mobile: item.mobile?.url,
});

/** What editors put into a block: items, or a single picture. */
const mediaOf = (media: unknown) =>
  Array.isArray(media)
    ? { media: records(media).map(toItem) }
    : { media: undefined, picture: (media as { mobile?: { url?: string } } | undefined)?.mobile?.url };

const written = ({ template, sections = [] }: NonNullable<PageAnswer['data']>) =>
  template
    ? fromOlderPage(records(template))
    : records(sections).flatMap(({ components }) => records(components));

/** The blocks of an answer that are for the application, with those of older pages in the same form. */
export const toComponents = ({ data }: PageAnswer): ContentComponent[] =>
  written(data ?? {})
    .filter(({ visibility }) => visibility !== 'Web')
    .map(component => ({
      ...component,
      __component: String(component.__component),
      isFromCms: true,
      screenTitle: data?.title,
      backgroundColor: separateColorAndHex(component.backgroundColor).hexCode,
      // Rows of products may have a boolean, and their link in `linkMobileViewAll`.
      ...(component.viewAll === true && { viewAll: { showViewAllLink: true } }),
      ...mediaOf(component.media),
    }));

export const isHeader = (component?: ContentComponent) =>
  component?.__component === CMS_COMPONENTS.HEADER_BANNER;

/** Separates a page's header, if its first block is one, from the blocks below it. */
export const withHeader = (components: readonly ContentComponent[]) =>
  isHeader(components[0])
    ? { header: components[0], blocks: components.slice(1) }
    : { header: undefined, blocks: components };

export const headerBanners = (header?: ContentComponent): ContentItem[] =>
  records(header?.headerDetails).map(toItem);

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * The blocks after a page was read again. The old header stays, so that the page doesn't jump while it is being read.
 * Unchanged blocks stay the same objects, and so aren't drawn again.
 */
export function renewed(shown: ContentComponent[], fresh: readonly ContentComponent[]) {
  const { header } = withHeader(shown);
  const next = (header ? [header, ...withHeader(fresh).blocks] : fresh).map((block, index) => {
    const before = shown[index];
    return before && isSame(before, block) ? before : block;
  });
  const hasChanged = next.length !== shown.length || next.some((block, index) => block !== shown[index]);
  return hasChanged ? next : shown;
}

/** A page without header and search, since its pictures begin at the top. */
export const MY_RADIA = 'myRadia';

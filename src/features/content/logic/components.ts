import { isRecord } from '@/base/helpers/json';
import type { PageAnswer } from '../data/pages';
import { separateColorAndHex } from './colours';
import { convertOlderBlocks } from './olderPages';

/** A record as an editor has written it. */
type Entry = Record<string, unknown>;

/** A tile or banner of a block. */
export interface ContentItem {
  id?: number | string;
  title?: string;
  /** The same text as `title`. */
  name?: string;
  /** The URL of the picture. */
  mobile?: string;
  mobileLink?: string;
  linkMobile?: string;
  subTitle?: string;
  description?: string;
  buttonText?: string;
  textColor?: string;
  backgroundColor?: string;
  /** Shows a countdown to the start or the end of an offer. */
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
  /** The id of the source from which the app reads the items. */
  source_id?: string;
  source_type?: string | null;
  headerDetails?: Entry[];
  viewAll?: { showViewAllLink?: boolean; mobileLink?: string; textColor?: string };
  /** The name of the banners in analytics events, if it differs from the default for this kind of block. */
  reportedAs?: string;
  /** The padding above and below, if it differs from the default. */
  room?: { paddingTop?: number; paddingBottom?: number };
}

/** The props of a block. `ExtraFields` are fields that only this kind of block has. Editors may leave out any of them. */
export interface BlockProps<ExtraFields extends object = {}> {
  data: ContentComponent & Partial<ExtraFields>;
  /** The name of the page. */
  identifier: string;
}

/** Kinds of blocks that other files need besides `blocks.ts`. */
export const CMS_COMPONENTS = {
  HEADER_BANNER: 'banner.main-hero-banner',
  HERO_BANNER: 'banner.hero-carousel',
} as const;

/** Returns the objects of a list. Editors may leave gaps and other values in it. */
const records = (list: unknown): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : []);

const toItem = (
  item: Entry & { title?: string; mobileLink?: string; mobile?: { url?: string } },
): ContentItem => ({
  ...item,
  name: item.title,
  linkMobile: item.mobileLink,
  mobile: item.mobile?.url,
});

/** A block contains either a list of items or a single picture. */
const mediaOf = (media: unknown) =>
  Array.isArray(media)
    ? { media: records(media).map(toItem) }
    : { media: undefined, picture: (media as { mobile?: { url?: string } } | undefined)?.mobile?.url };

const getBlocks = ({ template, sections }: NonNullable<PageAnswer['data']>) =>
  records(template).length
    ? convertOlderBlocks(records(template))
    : records(sections).flatMap(({ components }) => records(components));

/** Returns the blocks that the app shows. Blocks of older pages are converted to the present format. */
export const toComponents = ({ data }: PageAnswer): ContentComponent[] =>
  getBlocks(data ?? {})
    .filter(({ visibility }) => visibility !== 'Web')
    .map(component => ({
      ...component,
      __component: String(component.__component),
      isFromCms: true,
      screenTitle: data?.title,
      backgroundColor: separateColorAndHex(component.backgroundColor).hexCode,
      // In rows of products `viewAll` may be a boolean, and the link is in `linkMobileViewAll`.
      ...(component.viewAll === true && { viewAll: { showViewAllLink: true } }),
      ...mediaOf(component.media),
    }));

export const isHeader = (component?: ContentComponent) =>
  component?.__component === CMS_COMPONENTS.HEADER_BANNER;

/** Separates the header from the blocks below it. Only the first block of a page can be its header. */
export const splitHeader = (components: readonly ContentComponent[]) =>
  isHeader(components[0])
    ? { header: components[0], blocks: components.slice(1) }
    : { header: undefined, blocks: components };

export const headerBanners = (header?: ContentComponent): ContentItem[] =>
  records(header?.headerDetails).map(toItem);

const isSame = (first: unknown, second: unknown) => JSON.stringify(first) === JSON.stringify(second);

/**
 * Returns the blocks after a page was read again. With `keepsHeader` the old header stays, so that the page doesn't
 * jump. Unchanged blocks stay the same objects, so that they aren't rendered again.
 */
export function mergeRefreshedBlocks(
  visibleBlocks: ContentComponent[],
  newBlocks: readonly ContentComponent[],
  keepsHeader: boolean,
) {
  const header = keepsHeader ? splitHeader(visibleBlocks).header : undefined;
  const next = (header ? [header, ...splitHeader(newBlocks).blocks] : newBlocks).map((block, index) => {
    const previousBlock = visibleBlocks[index];
    return previousBlock && isSame(previousBlock, block) ? previousBlock : block;
  });
  const hasChanged =
    next.length !== visibleBlocks.length || next.some((block, index) => block !== visibleBlocks[index]);
  return hasChanged ? next : visibleBlocks;
}

/** This page has no header and no search, because its pictures begin at the top of the screen. */
export const MY_RADIA = 'myRadia';

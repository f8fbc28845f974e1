import { isRecord } from '@/base/helpers/json';
import type { PageAnswer } from '../data/pages';
import { separateColorAndHex } from './colours';
import { fromOlderPage } from './olderPages';

/** As an editor has written it. */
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
  /** An offer's time, which is shown as it runs. */
  showTimer?: boolean;
  timerTheme?: 'Dark' | 'Light';
  launchDateTime?: string;
  endLaunchDateTime?: string;
}

/** One block of a page. Beside these, each kind of block has fields of its own. */
export interface ContentComponent {
  id?: number | string;
  __component: string;
  /** How the older pages call it. */
  component_type?: string;
  isFromCms: true;
  /** The title of the page it stands on. */
  screenTitle?: string;
  title?: string;
  /** Goes on after the title. */
  secondaryTitle?: string;
  subTitle?: string;
  textColor?: string;
  backgroundColor: string | null;
  media?: ContentItem[];
  /** Where the entries come from that the application adds. */
  source_id?: string;
  source_type?: string | null;
  headerDetails?: Entry[];
  viewAll?: { showViewAllLink?: boolean; mobileLink?: string; textColor?: string };
  /** What reports call its banners, where that isn't their kind. */
  reportedAs?: string;
  /** Above and below the block, where it isn't the usual room. */
  room?: { paddingTop?: number; paddingBottom?: number };
}

/** What each block is given. It names the fields that only its kind has; editors may leave out any of them. */
export interface BlockProps<Own extends object = {}> {
  data: ContentComponent & Partial<Own>;
  /** The page on which it stands. */
  identifier: string;
}

/** The keys by which blocks are told apart outside their table. */
export const CMS_COMPONENTS = {
  HEADER_BANNER: 'banner.main-hero-banner',
  HERO_BANNER: 'banner.hero-carousel',
} as const;

/** Editors leave gaps and odd entries. Each costs itself alone. */
const records = (list: unknown): Entry[] => (Array.isArray(list) ? list.filter(isRecord) : []);

const toItem = (
  item: Entry & { title?: string; mobileLink?: string; mobile?: { url?: string } },
): ContentItem => ({
  ...item,
  name: item.title,
  linkMobile: item.mobileLink,
  mobile: item.mobile?.url,
});

const written = ({ template, sections = [] }: NonNullable<PageAnswer['data']>) =>
  template
    ? fromOlderPage(records(template))
    : records(sections).flatMap(({ components }) => records(components));

/** The blocks of one answer that are meant for the application, all in one form. */
export const toComponents = ({ data }: PageAnswer): ContentComponent[] =>
  written(data ?? {})
    .filter(({ visibility }) => visibility !== 'Web')
    .map(component => ({
      ...component,
      __component: String(component.__component),
      isFromCms: true,
      screenTitle: data?.title,
      backgroundColor: separateColorAndHex(component.backgroundColor).hexCode,
      media: Array.isArray(component.media)
        ? records(component.media).map(toItem)
        : (component.media as undefined),
    }));

export const isHeader = (component?: ContentComponent) =>
  component?.__component === CMS_COMPONENTS.HEADER_BANNER;

/** A page's own header, if its first block is one, and the blocks below it. */
export const withHeader = (components: readonly ContentComponent[]) =>
  isHeader(components[0])
    ? { header: components[0], blocks: components.slice(1) }
    : { header: undefined, blocks: components };

export const headerBanners = (header?: ContentComponent): ContentItem[] =>
  records(header?.headerDetails).map(toItem);

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * What is shown after a renewal: a page's own header stays, so that it doesn't jump under the reader. Blocks that are as
 * they were stay the same objects, and aren't drawn again.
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

/** Its own pictures fill it from the top on: it has neither a head nor a search. */
export const MY_RADIA = 'myRadia';

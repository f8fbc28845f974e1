import type { LocalizedText } from '../../refusals.ts';
import { banners, type BannerName } from './banners.ts';
import { getBannerColors, type Tint } from './pictures.ts';
import type { Tile } from './tiles.ts';

/** What a block needs to create its content. */
export interface PageContext {
  origin: string;
  language: 'en' | 'ar';
  country: 'AE' | 'SA';
}
export type Block = (reader: PageContext) => Record<string, unknown>;

const toLink = (path: string) => `onevelmo://${path}`;

export const grid =
  (kind: string, tint: Tint, tiles: readonly Tile[], title?: LocalizedText, viewAll?: string): Block =>
  ({ origin, language }) => ({
    __component: `grid.${kind}`,
    title: title?.[language],
    viewAll: { showViewAllLink: Boolean(viewAll), mobileLink: viewAll && toLink(viewAll) },
    media: tiles.map(({ icon, title: name, link: path }) => ({
      id: icon,
      title: name[language],
      mobileLink: toLink(path),
      // The app rounds the corners of all other tiles itself.
      mobile: {
        url: `${origin}/static/tiles/${icon}.${tint}${kind === 'business-units' ? '.rounded' : ''}.svg`,
      },
    })),
  });

/** Two pictures that contain their titles. */
export const posters =
  (tiles: readonly Tile[]): Block =>
  ({ origin, language }) => ({
    __component: 'grid.two-in-one',
    media: tiles.map(({ icon, title, link: path }) => ({
      id: icon,
      title: title[language],
      mobileLink: toLink(path),
      mobile: { url: `${origin}/static/posters/${icon}.${language}.svg` },
    })),
  });

const DAY_MS = 86_400_000;

/** The timer of an offer. It always starts on the current day, and lasts some days. */
function getTimer(days?: number) {
  if (!days) return {};
  const today = Math.floor(Date.now() / DAY_MS) * DAY_MS;
  return {
    showTimer: true,
    timerTheme: 'Light',
    launchDateTime: new Date(today).toISOString(),
    endLaunchDateTime: new Date(today + days * DAY_MS).toISOString(),
  };
}

export const slidesOf = (names: readonly BannerName[], { origin, language }: PageContext) =>
  names.map(name => {
    const { title, text, link: path, tint, offerDays } = banners[name];
    return {
      id: name,
      title: title[language],
      subTitle: text[language],
      mobileLink: toLink(path),
      mobile: { url: `${origin}/static/banners/${name}.${language}.svg` },
      ...getBannerColors(tint),
      ...getTimer(offerDays),
    };
  });

export const carousel =
  (kind: 'hero-carousel' | 'promotional-banner', names: readonly BannerName[]): Block =>
  reader => ({ __component: `banner.${kind}`, media: slidesOf(names, reader) });

/** The banner at the top of a page. */
export const header =
  (names: readonly BannerName[], ground?: string): Block =>
  reader => ({
    __component: 'banner.main-hero-banner',
    backgroundColor: ground,
    headerDetails: slidesOf(names, reader),
  });

export interface Card {
  banner: BannerName;
  title: LocalizedText;
  description: LocalizedText;
  button: LocalizedText;
  link: string;
}

export const cards =
  (title: LocalizedText, list: readonly Card[]): Block =>
  ({ origin, language }) => ({
    __component: 'block.info-cards',
    title: title[language],
    media: list.map(card => ({
      id: card.link,
      title: card.title[language],
      description: card.description[language],
      buttonText: card.button[language],
      mobileLink: toLink(card.link),
      mobile: { url: `${origin}/static/banners/${card.banner}.${language}.svg` },
    })),
  });

/** A block of HTML. "{origin}" is replaced with the gateway's URL. */
export const htmlBlock =
  (html: LocalizedText): Block =>
  ({ origin, language }) => ({
    __component: 'block.html',
    content: html[language].replaceAll('{origin}', origin),
  });

export const quickLinks =
  (tiles: readonly Tile[]): Block =>
  ({ origin, language }) => ({
    __component: 'block.quick-links',
    media: tiles.map(({ icon, title, link: path }) => ({
      id: icon,
      title: title[language],
      mobileLink: toLink(path),
      mobile: { url: `${origin}/static/signs/${icon}.svg` },
    })),
  });

/** A block whose content the app requests itself. */
export const dynamicBlock =
  (
    kind: 'activities' | 'health-feed' | 'my-doctors' | 'new-doctors' | 'clinics-near-by',
    title?: LocalizedText,
    viewAll?: string,
  ): Block =>
  ({ language }) => ({
    __component: `block.${kind}`,
    title: title?.[language],
    viewAll: { showViewAllLink: true, mobileLink: viewAll && toLink(viewAll) },
  });

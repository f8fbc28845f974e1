import { markets } from '@/base/constants/markets';
import { isValidUrl, safeDecodeURIComponent } from '@/base/helpers/links';
import { openedPage } from '@/platform/openedPage';
import { settings } from '@/platform/settings';

const OWN_SCHEME = /^(?:onevelmo|pellio):\/\//i;

/** The scheme, host and port of a web URL; "" for any other text. */
const originOf = (address: string) =>
  isValidUrl(address) ? /^https?:\/\/[^/?#]+/i.exec(address)![0].toLowerCase() : '';

/** Whether this link on a page leads to another site. */
export const leavesSite = (page: string, link: string) =>
  isValidUrl(link) && originOf(link) !== originOf(page);

/** The website of each market. */
export const websites = () =>
  Object.values(markets)
    .map(({ website }) => website)
    .filter(Boolean);

/** The host of the app itself, if it runs in a browser. */
const appSite = openedPage ? `${originOf(openedPage)}/` : '';

/** The websites, and the hosts of campaign links, of short links and of the app. */
const ownSites = () => [...websites(), settings.campaignLinks, settings.shortLinks, appSite].filter(Boolean);

/**
 * Whether the URL belongs to us. The whole host is compared: others can start with our host, or contain it elsewhere.
 */
export const isOwnSite = (address: string) =>
  isValidUrl(address) && ownSites().some(site => originOf(site) === originOf(address));

/**
 * Replaces "http" by "https" in a link to one of our sites. Phones add "http://" to a link that a text message contains
 * without a scheme.
 */
export function withOwnScheme(link: string) {
  const secureLink = link.replace(/^http:/i, 'https:');
  return isOwnSite(secureLink) ? secureLink : link;
}

/** The name of the site, for pages without a title. */
export const getSiteName = (address: string) =>
  isOwnSite(address) ? 'Pellio' : originOf(address).replace(/^\w+:\/\//, '');

/** Whether this URL has the origin of our website. Android only tells the origin of a message from a web page. */
export const isFromWebsite = (address: string) =>
  websites().some(site => originOf(site) === originOf(address));

/**
 * Whether the page can open inside the app. The path counts too, because the website's host can also serve the app
 * itself.
 */
export const isWebsitePage = (address: string) =>
  isOwnSite(address) && websites().some(site => new URL(address).href.startsWith(site));

/** Whether the app should open the link, and not a browser. */
export const isOwnLink = (link: string) => OWN_SCHEME.test(link) || isOwnSite(link);

/** Whether the link is a short one, whose target only the attribution service knows. */
export const isShortLink = (link: string) =>
  Boolean(settings.shortLinks) && originOf(link) === originOf(settings.shortLinks);

/** The part of a link that names the screen: without scheme and website. */
export function pathOf(link: string): string {
  if (!isOwnSite(link)) return link.replace(OWN_SCHEME, '');
  const site = ownSites().find(start => link.startsWith(start)) ?? `${originOf(link)}/`;
  return link.slice(site.length);
}

export const isPdf = (address: string) => /\.pdf$/i.test(address.split(/[?#]/, 1)[0]!);

const decode = (text: string) => safeDecodeURIComponent(text.replaceAll('+', ' '));

/** The parameters in the query of a URL. Names that every object has, such as "constructor", are left out. */
export function queryOf(address: string): Record<string, string> {
  const addressWithoutHash = address.split('#', 1)[0]!;
  const start = addressWithoutHash.indexOf('?');
  const values: Record<string, string> = {};
  if (start < 0) return values;
  for (const pair of addressWithoutHash.slice(start + 1).split('&')) {
    const end = pair.indexOf('=');
    const name = decode(end < 0 ? pair : pair.slice(0, end));
    if (name && !(name in Object.prototype)) values[name] = end < 0 ? '' : decode(pair.slice(end + 1));
  }
  return values;
}

/** Whether the URL is a web page that doesn't belong to us. */
export const isExternalPage = (address: string) => isValidUrl(address) && !isOwnSite(address);

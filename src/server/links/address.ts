import { isValidUrl, safeDecodeURIComponent } from '@/base/helpers/links';
import { settings } from '@/platform/settings';

const OWN_SCHEME = /^(?:onevelmo|pellio):\/\//i;

/** Scheme, host and port of a web address; "" for any other text. */
const originOf = (address: string) =>
  isValidUrl(address) ? /^https?:\/\/[^/?#]+/i.exec(address)![0].toLowerCase() : '';

/** Whether a page has a link to another site. */
export const leadsAway = (page: string, next: string) =>
  isValidUrl(next) && originOf(next) !== originOf(page);

/** The website of each market. */
export const websites = () => [settings.websiteAE, settings.websiteSA].filter(Boolean);

/** The websites, and the addresses that campaigns use in their place. */
const ownSites = () => [...websites(), settings.campaignLinks, settings.shortLinks].filter(Boolean);

/** A page of ours. A host that only begins like ours, or names it elsewhere, is somebody else's. */
export const isOwnSite = (address: string) =>
  isValidUrl(address) && ownSites().some(site => originOf(site) === originOf(address));

/** Stands in for the title of a page that has none. */
export const ownerOf = (address: string) =>
  isOwnSite(address) ? 'Pellio' : originOf(address).replace(/^\w+:\/\//, '');

/** Whether somebody at this address speaks for the website. An Android tells no more of a sender than its origin. */
export const isFromWebsite = (address: string) =>
  websites().some(site => originOf(site) === originOf(address));

/** A page that may stand inside the application. Beside the website its host can serve the application itself. */
export const isWebsitePage = (address: string) =>
  isOwnSite(address) && websites().some(site => new URL(address).href.startsWith(site));

/** Whether a link is meant for the application, not for a browser. */
export const isOwnLink = (link: string) => OWN_SCHEME.test(link) || isOwnSite(link);

/** Only the attribution service knows where it leads. */
export const isShortLink = (link: string) =>
  Boolean(settings.shortLinks) && originOf(link) === originOf(settings.shortLinks);

/** What a link says to the application: without scheme and website. */
export function pathOf(link: string): string {
  if (!isOwnSite(link)) return link.replace(OWN_SCHEME, '');
  const site = ownSites().find(start => link.startsWith(start)) ?? `${originOf(link)}/`;
  return link.slice(site.length);
}

export const isPdf = (address: string) => /\.pdf$/i.test(address.split(/[?#]/, 1)[0]!);

const decoded = (text: string) => safeDecodeURIComponent(text.replaceAll('+', ' '));

/** The values in an address's query by their names. What every record has by nature ("constructor") is no name. */
export function queryOf(address: string): Record<string, string> {
  const whole = address.split('#', 1)[0]!;
  const start = whole.indexOf('?');
  const values: Record<string, string> = {};
  if (start < 0) return values;
  for (const pair of whole.slice(start + 1).split('&')) {
    const end = pair.indexOf('=');
    const name = decoded(end < 0 ? pair : pair.slice(0, end));
    if (name && !(name in Object.prototype)) values[name] = end < 0 ? '' : decoded(pair.slice(end + 1));
  }
  return values;
}

/** Somebody else's page. */
export const isForeign = (address: string) => isValidUrl(address) && !isOwnSite(address);

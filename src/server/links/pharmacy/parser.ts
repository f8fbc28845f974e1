import { getQueryParamValueFromUrl, safeDecodeURIComponent } from '@/base/helpers/links';
import { queryOf } from '../address';
import {
  encode,
  lastMatch,
  lastSegment,
  queryPart,
  withLastSegment,
  withoutQuery,
  type Pattern,
} from '../routeString';

const HOME = 'EPHARMACY_HOME_PAGE';
const LISTING = 'EPHARMACY_CATEGORY_LISTING?';

/** With the place that asked to be told of the product, when the link comes from there. */
function generateProductDeepLink(link: string) {
  const segment = lastSegment(link);
  if (!segment) return HOME;
  const route = 'EPHARMACY_PRODUCT_DETAILS?sku=';
  if (!segment.includes('notify_src')) return route + segment;
  const source = getQueryParamValueFromUrl({ param: 'notify_src', urlLink: segment });
  return `${route}${withoutQuery(segment)}&initiation_source=${safeDecodeURIComponent(source)}`;
}

function generateMounjaroLandingDeepLink(link: string) {
  const read = (param: string) => getQueryParamValueFromUrl({ param, urlLink: link });
  const [itemIds, referrer] = ['itemids', 'referrerPage'].map(read);
  if (!itemIds) return 'MounjaroLanding';
  return `MounjaroLanding?itemIds=${itemIds}${referrer && `&referrerPage=${referrer}`}`;
}

function generateOrderDeepLink(link: string) {
  const [, order] = /\/(\d+)(?:\?|$)/.exec(link) ?? [];
  const query = queryPart(link);
  return order ? `EPHARMACY_MY_ORDER_DETAILS?order_id=${order}${query && `&${query}`}` : 'MY_ORDERS';
}

const listingOf = (name: string) =>
  withLastSegment(`${LISTING}${name}=`, HOME, segment => segment.replace('?q', '&q'));

function generateDynamicDeepLinkLandingPage(link: string) {
  const name = encode(lastSegment(withoutQuery(link)));
  if (name === 'deals') return 'OFFERS';
  return name ? `EPHARMACY_DYNAMIC_LANDING_PAGE?lp=${name}` : 'EPHARMACY_DYNAMIC_LANDING_PAGE';
}

/** The website's search names category and brand otherwise than the listing. */
const generateRecommendationPlpDeeplink = (link: string) =>
  LISTING + queryPart(link).replace('category', 'categoryId').replace('brand', 'brandId');

const generateCategoryProductDeepLink = (link: string) =>
  /category|offerType|brand/.test(queryPart(link)) ? generateRecommendationPlpDeeplink(link) : HOME;

function generateKeywordSuggestionDeeplink(link: string) {
  const { text, q, search } = queryOf(link);
  const words = encode(text || q || search || '');
  return words && `EPHARMACY_SEARCH_RESULT?search=${words}`;
}

/** The pharmacy's home keeps the code of the friend who sent the link. */
const generateReferrerCodeDeeplink = (link: string) =>
  `${HOME}?referrerCode=${link.split('?referral=')[1]!.split(/[&?#]/, 1)[0]}`;

const patterns: Pattern[] = [
  ['/p/', generateProductDeepLink],
  ['/mycart', 'EPHARMACY_MY_CART_DETAILS'],
  ['/freeconsult', generateMounjaroLandingDeepLink],
  ['/myorders', generateOrderDeepLink],
  ['/c/', listingOf('categoryId')],
  ['/brand/', listingOf('brandId')],
  ['/landing/', withLastSegment('EPHARMACY_LANDING_PAGE?landingPageName=', HOME, encode)],
  ['/lp/', generateDynamicDeepLinkLandingPage],
  ['/rxupload', 'UPLOAD_ERX_PAGE'],
  ['/rx/', withLastSegment('FIND_RX?sku=', HOME)],
  ['/searchresult?', generateKeywordSuggestionDeeplink],
  ['/searchresult?category=', generateCategoryProductDeepLink],
  ['/searchresult?offerType=', generateCategoryProductDeepLink],
  ['/searchresult?brand=', generateCategoryProductDeepLink],
  ['?referral=', generateReferrerCodeDeeplink],
  ['/referrals', 'ReferralLanding'],
  ['/referrals/my-referrals', 'MyReferral'],
  ['/promotion-leaflet', 'LeafLedWebView'],
  ['/reset-password', link => `RESET_PASSWORD_PHARMACY?${queryPart(link)}`],
  ['/html/lp', 'EPHARMACY_HTML_LANDING_PAGE'],
  ['/searchresult?recommendationType=', generateRecommendationPlpDeeplink],
];

export const parseEpharmacyDeepLinks = (link: string) => lastMatch(patterns, link, HOME);

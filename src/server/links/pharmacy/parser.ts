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

/** The route of a product. If the link comes from a stock notice, its source is a parameter. */
function generateProductDeepLink(link: string) {
  const segment = lastSegment(link);
  if (!segment) return HOME;
  const route = 'EPHARMACY_PRODUCT_DETAILS?sku=';
  if (!segment.includes('notify_src')) return route + segment;
  const source = getQueryParamValueFromUrl({ param: 'notify_src', urlLink: segment });
  return `${route}${withoutQuery(segment)}&initiation_source=${safeDecodeURIComponent(source)}`;
}

function generateMounjaroLandingDeepLink(link: string) {
  const getParam = (param: string) => getQueryParamValueFromUrl({ param, urlLink: link });
  const [itemIds, referrer] = ['itemids', 'referrerPage'].map(getParam);
  if (!itemIds) return 'MounjaroLanding';
  return `MounjaroLanding?itemIds=${itemIds}${referrer && `&referrerPage=${referrer}`}`;
}

function generateOrderDeepLink(link: string) {
  const [, order] = /\/(\d+)(?:\?|$)/.exec(link) ?? [];
  const query = queryPart(link);
  return order ? `EPHARMACY_MY_ORDER_DETAILS?order_id=${order}${query && `&${query}`}` : 'MY_ORDERS';
}

const getListingRoute = (name: string) =>
  withLastSegment(`${LISTING}${name}=`, HOME, segment => segment.replace('?q', '&q'));

function generateDynamicDeepLinkLandingPage(link: string) {
  const name = encode(lastSegment(withoutQuery(link)));
  if (name === 'deals') return 'OFFERS';
  return name ? `EPHARMACY_DYNAMIC_LANDING_PAGE?lp=${name}` : 'EPHARMACY_DYNAMIC_LANDING_PAGE';
}

/** The website's search uses other names for category and brand than the app's list. */
const generateRecommendationPlpDeeplink = (link: string) =>
  LISTING + queryPart(link).replace('category', 'categoryId').replace('brand', 'brandId');

const generateCategoryProductDeepLink = (link: string) =>
  /category|offerType|brand/.test(queryPart(link)) ? generateRecommendationPlpDeeplink(link) : HOME;

function generateKeywordSuggestionDeeplink(link: string) {
  const { text, q, search } = queryOf(link);
  const searchText = encode(text || q || search || '');
  return searchText && `EPHARMACY_SEARCH_RESULT?search=${searchText}`;
}

/** The route of the pharmacy's home page, which stores the code of the friend who has sent the link. */
const generateReferrerCodeDeeplink = (link: string) =>
  `${HOME}?referrerCode=${link.split('?referral=')[1]!.split(/[&?#]/, 1)[0]}`;

const patterns: Pattern[] = [
  ['/p/', generateProductDeepLink],
  ['/mycart', 'EPHARMACY_MY_CART_DETAILS'],
  ['/freeconsult', generateMounjaroLandingDeepLink],
  ['/myorders', generateOrderDeepLink],
  ['/c/', getListingRoute('categoryId')],
  ['/brand/', getListingRoute('brandId')],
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

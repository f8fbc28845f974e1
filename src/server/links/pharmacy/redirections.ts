import { htmlLandingPage } from '../htmlLandingPage';
import {
  asText,
  getTabScreenOpener,
  navigateWithTabBarAndScreen,
  getScreenOpener,
  pickParams,
  type RedirectionTable,
} from '../opener';
import { navigateResetPassword } from '../resetPassword';
import { withoutQuery } from '../routeString';

/** Converts a parameter to a text. The last parameter of a link can still have the query at its end. */
const toTextWithoutQuery = (value: unknown) => {
  const text = asText(value);
  return text && withoutQuery(text);
};

const product = getTabScreenOpener(
  'Home',
  'ProductDetails',
  ({ sku, initiation_source, navigationParams }) => ({
    item: { sku: toTextWithoutQuery(sku), initiation_source, navigationParams },
  }),
);

const landingPage = (fixedPage?: string) =>
  getTabScreenOpener('Home', 'DynamicLandingPageContainer', ({ lp }) => ({
    lp: fixedPage ?? lp ?? 'epharmacy',
  }));

const getLinkParams = () => ({ isFromDeeplink: true });

export const EPharmacyRedirection: RedirectionTable = {
  EPHARMACY_HOME_PAGE: getTabScreenOpener('Home', 'Pharmacy', pickParams('referrerCode')),
  EPHARMACY_PRODUCT_DETAILS: product,
  MounjaroLanding: getScreenOpener('MounjaroLanding', pickParams('itemIds', 'referrerPage')),
  EPHARMACY_MY_CART_DETAILS: () => navigateWithTabBarAndScreen('Cart'),
  MY_ORDERS: getScreenOpener('MyOrders'),
  EPHARMACY_MY_ORDER_DETAILS: getTabScreenOpener(
    'Home',
    'MyOrderDetails',
    pickParams('order_id', 'isRxOrder', 'isFlash', 'isInstore'),
  ),
  EPHARMACY_CATEGORY_LISTING: getTabScreenOpener('Home', 'EpharmacySearchResult', link => ({
    ...pickParams('q', 'offerType')(link),
    item: {
      categoryId: toTextWithoutQuery(link.categoryId),
      ...pickParams('recommendationType', 'id')(link),
    },
    brandId: toTextWithoutQuery(link.brandId),
  })),
  EPHARMACY_SEARCH_RESULT: getTabScreenOpener('Home', 'EpharmacySearchResult', pickParams('search')),
  EPHARMACY_LANDING_PAGE: getTabScreenOpener('Home', 'EpharmacyLandingPage', ({ landingPageName }) => ({
    landingPageName: toTextWithoutQuery(landingPageName),
  })),
  EPHARMACY_DYNAMIC_LANDING_PAGE: landingPage(),
  OFFERS: landingPage('deals'),
  UPLOAD_ERX_PAGE: getScreenOpener('UploadRx', () => ({
    home: 'epharmacyhome',
    isFromUploadHomecare: false,
  })),
  // The page of a medicine leads to its prescription.
  FIND_RX: product,
  ReferralLanding: getScreenOpener('ReferralLanding', getLinkParams),
  MyReferral: getScreenOpener('MyReferral', getLinkParams),
  LeafLedWebView: getScreenOpener('LeafLedWebView'),
  RESET_PASSWORD_PHARMACY: navigateResetPassword,
  EPHARMACY_HTML_LANDING_PAGE: htmlLandingPage,
};

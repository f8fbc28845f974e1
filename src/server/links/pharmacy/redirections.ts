import { htmlLandingPage } from '../htmlLandingPage';
import { asText, inTab, navigateWithTabBarAndScreen, onTop, take, type RedirectionTable } from '../opener';
import { navigateResetPassword } from '../resetPassword';
import { withoutQuery } from '../routeString';

/** Of a text that the link ended with: without the query that hangs on it. */
const bare = (said: unknown) => {
  const text = asText(said);
  return text && withoutQuery(text);
};

const product = inTab('Home', 'ProductDetails', ({ sku, initiation_source, navigationParams }) => ({
  item: { sku: bare(sku), initiation_source, navigationParams },
}));

const landingPage = (fixed?: string) =>
  inTab('Home', 'DynamicLandingPageContainer', ({ lp }) => ({ lp: fixed ?? lp ?? 'epharmacy' }));

const fromLink = () => ({ isFromDeeplink: true });

export const EPharmacyRedirection: RedirectionTable = {
  EPHARMACY_HOME_PAGE: inTab('Home', 'Pharmacy', take('referrerCode')),
  EPHARMACY_PRODUCT_DETAILS: product,
  MounjaroLanding: onTop('MounjaroLanding', take('itemIds', 'referrerPage')),
  EPHARMACY_MY_CART_DETAILS: () => navigateWithTabBarAndScreen('Cart'),
  MY_ORDERS: onTop('MyOrders'),
  EPHARMACY_MY_ORDER_DETAILS: inTab(
    'Home',
    'MyOrderDetails',
    take('order_id', 'isRxOrder', 'isFlash', 'isInstore'),
  ),
  EPHARMACY_CATEGORY_LISTING: inTab('Home', 'EpharmacySearchResult', link => ({
    ...take('q', 'offerType')(link),
    item: { categoryId: bare(link.categoryId), ...take('recommendationType', 'id')(link) },
    brandId: bare(link.brandId),
  })),
  EPHARMACY_SEARCH_RESULT: inTab('Home', 'EpharmacySearchResult', take('search')),
  EPHARMACY_LANDING_PAGE: inTab('Home', 'EpharmacyLandingPage', ({ landingPageName }) => ({
    landingPageName: bare(landingPageName),
  })),
  EPHARMACY_DYNAMIC_LANDING_PAGE: landingPage(),
  OFFERS: landingPage('deals'),
  UPLOAD_ERX_PAGE: onTop('UploadRx', () => ({ home: 'epharmacyhome', isFromUploadHomecare: false })),
  // The page of a medicine leads on to its prescription.
  FIND_RX: product,
  ReferralLanding: onTop('ReferralLanding', fromLink),
  MyReferral: onTop('MyReferral', fromLink),
  LeafLedWebView: onTop('LeafLedWebView'),
  RESET_PASSWORD_PHARMACY: navigateResetPassword,
  EPHARMACY_HTML_LANDING_PAGE: htmlLandingPage,
};

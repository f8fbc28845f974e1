/*
 * Checks the events of the pharmacy, from lists and product pages to the cart, contact lenses and
 * saved products. One product fixture and its expected item run through most cases, which spread
 * them and replace only what differs. A table covers the fields of single events; the tests after
 * it cover what needs several calls or another receiver: events that must not be sent, the list
 * remembered for a product, marketing and the social network. The last test checks the filter
 * fields directly, without sending an event.
 */
import { UserManager } from '@/base/store/singletons/userManager';
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { checkEvents, captureEvents, type EventCase } from '../../../../testing/events';
import { analyticsViewItemCrossModuleList, handleCrossModuleViewAllClick } from './crossModule';
import { analyticsAddToCartOptics } from './optics';
import * as catalogue from './pharmacy';
import * as cart from './pharmacyCart';
import { analyticsScreenView } from './pharmacyScreens';
import { analyticsAddToWishlist, analyticsRemoveFromWishlist } from './pharmacyWishList';
import { getFilterEventObj } from './productLists';

// The user manager is a singleton, so without this reset anything a test leaves in it would still
// be there for the next one.
beforeEach(() => UserManager.getInstance().resetInstance());

const businessLine = { pellio_category: 'epharmacy' };
const page = { page_type: 'listing page', screen_name: 'skin', page_id: 'p1' };

/**
 * Both stock flags are false, and the expected availability is 'in stock'; the product with few
 * fields below has neither flag and is expected to be 'out of stock'. The badges supply the
 * promotion fields: 'New' is the name and 15 becomes '15% Off'.
 */
const cream = {
  sku: 's1',
  name: 'Cream',
  price: 100,
  specialPrice: 80,
  inStock: false,
  outOfStock: false,
  isBundled: false,
  deliverByV2: 'Today',
  badgeDetails: { velmoBadge: [{ content: 'New' }], offerBadge: 15 },
  categoryDetails: [{ categoryName: 'Skin', isCategoryHierarchy: true }],
};
/**
 * The price is the special price of 80, and the discount is 100 - 80 = 20. Both are for one unit:
 * adding two units changes the quantity to 2 and the event's value to 160, but leaves these as
 * they are.
 */
const creamItem = {
  item_id: 's1',
  item_name: 'Cream',
  currency: 'AED',
  discount: 20,
  index: 0,
  item_brand: '',
  item_category: 'Skin',
  item_list_id: null,
  price: 80,
  quantity: 1,
  item_variant: null,
};
/**
 * The delivery promise is in lower case here, although the product says 'Today'. The flags are
 * expected as text, not as booleans.
 */
const commonProductFields = {
  promotion_name: 'New',
  promotion_value_tag: '15% Off',
  availability: 'in stock',
  express_availability: 'false',
  delivery_promise: 'today',
  bundle_deal_availability: 'false',
};
/**
 * Expected as empty strings even where the call leaves these details out, as in the click on a
 * product with few fields.
 */
const noConsultation = { speciality: '', appointment_mode: '', doctor_name: '', facility_name: '' };

/**
 * An item in a list event also carries the id and name of the list, which are null or absent in
 * the plain item.
 */
const listedItem = { ...creamItem, item_list_id: 'l1', item_list_name: 'Deals', availability: 'in stock' };
/**
 * The given fields are spread last, so a case can add to the defaults or replace them.
 */
const list = (fields: object) => ({
  items: [listedItem],
  section_name: 'Deals',
  referrer_page: null,
  ...businessLine,
  page_type: 'listing page',
  screen_name: 'skin',
  page_id: 'p1',
  ...fields,
});

/**
 * The promise keeps its capital at this level, while the saved item has it in lower case. Saving
 * with a value of 0 expects 0, which shows that zero is not replaced by the price of 80.
 */
const savedProductFields = {
  currency: 'AED',
  value: 80,
  availability: 'in stock',
  section_name: 'Deals',
  product_type: 'Epharmacy',
  delivery_promise: 'Today',
};
const savedItem = { ...creamItem, item_list_name: 'Deals', delivery_promise: 'today' };

const lens = (sku: string, price: number) => ({
  productData: { sku, name: { localizedValue: `Lens ${sku}` }, price },
});
/**
 * The two variants match power ids 0 and 1 in the lens case. Id 0 is chosen twice, so v1 has
 * quantity 2 and price 2 × 90 = 180; v2 stays at 60.5, and the value is 240.5. Unlike other cart
 * items, these have a price for the whole quantity. The repeated power '-1.5' is listed once in
 * `sph_value`.
 */
const lenses = {
  productType: 'configurable',
  express: true,
  extensionAttributes: { variantData: [{ variants: [lens('v1', 90), lens('v2', 60.5)] }] },
};
const power = (id: number, label: string) => ({ id, label });

/**
 * Builds a complete case: the call, the event name and the expected fields. `extra` goes into the
 * call and `fields` into the expectation, so a case that changes the result through `extra` must
 * state both. The leaflet case does so to show that an empty screen name in `extra` replaces
 * 'skin'.
 */
const clickCase = (product: object, fields: object, extra?: Record<string, string>): EventCase => [
  () =>
    catalogue.analyticsProductClick({
      section: 'Deals',
      product,
      pageType: 'listing page',
      screenName: 'skin',
      speciality: '',
      mode: '',
      doctor: '',
      facility: '',
      extra,
    }),
  'select_item',
  {
    items: [creamItem],
    section_name: 'Deals',
    screen_name: 'skin',
    page_type: 'listing page',
    product_name: 'Cream',
    product_sku: 's1',
    product_type: 'Epharmacy',
    page_id: null,
    referrer_page: null,
    ...businessLine,
    ...commonProductFields,
    ...noConsultation,
    ...fields,
  },
];

// The frozen product would make a write to it throw, so that case shows that the click event
// leaves the record alone. Among the products bought together, the second has a price of 20 and a
// special price of 80, hence its discount of -60. The total discount of 20 agrees with the prices
// 100 + 20 less the value 100, not with the sum of the item discounts. Removing a saved product
// puts the item's fields directly on the event instead of in `items`.
checkEvents({
  'the user opens a product': clickCase({ ...cream }, {}),
  'the user opens a product from the leaflet': clickCase(
    { ...cream },
    { screen_name: '', initiation_source: 'ipaper' },
    { screen_name: '', initiation_source: 'ipaper' },
  ),
  'the user opens a product whose record is frozen': clickCase(Object.freeze({ ...cream }), {}),
  'the user opens a product with few fields': [
    () =>
      catalogue.analyticsProductClick({ section: 'Deals', product: { sku: 's1', showViewDetails: true } }),
    'select_item',
    {
      items: [{ ...creamItem, item_name: '', discount: 0, price: '', item_category: undefined }],
      section_name: 'Deals',
      product_sku: 's1',
      product_type: 'Optics',
      page_id: null,
      referrer_page: null,
      ...businessLine,
      promotion_name: null,
      promotion_value_tag: null,
      availability: 'out of stock',
      express_availability: 'false',
      bundle_deal_availability: null,
      ...noConsultation,
    },
  ],
  "the user sees a product's page": [
    () =>
      catalogue.analyticsViewProduct({ item: cream, ...page, ...businessLine, initiation_source: 'ipaper' }),
    'view_item',
    {
      items: [creamItem],
      currency: 'AED',
      value: 80,
      screen_name: 'skin',
      page_type: 'listing page',
      product_name: 'Cream',
      product_sku: 's1',
      product_type: 'Epharmacy',
      page_id: 'p1',
      ...businessLine,
      ...commonProductFields,
      initiation_source: 'ipaper',
    },
  ],
  'the user sees a list of products': [
    () =>
      catalogue.analyticsViewItemList({
        section: 'Deals',
        products: [{ ...cream }],
        listId: 'l1',
        page: { ...page, ...businessLine },
      }),
    'view_item_list',
    list({}),
  ],
  "the user sees a list of products on a doctor's page": [
    () =>
      analyticsViewItemCrossModuleList({
        section: 'Deals',
        products: [{ ...cream }],
        listId: 'l1',
        page: {
          ...page,
          ...businessLine,
          doctor_name: 'Dr. Noor',
          speciality: 'Skin',
        },
      }),
    'view_item_list',
    list({ speciality: 'Skin', doctor_name: 'Dr. Noor' }),
  ],
  "the user opens the whole list of products from a doctor's page": [
    () => handleCrossModuleViewAllClick({ screenName: 'doctor', doctorName: 'Dr. Noor' }, 'Deals'),
    'view_all_link_click',
    { screen_name: 'doctor', ...businessLine, section_name: 'Deals', doctor_name: 'Dr. Noor' },
  ],
  'the user wants to be told when a product is available again': [
    () => catalogue.notifyButtonPressAnalytics({ product_sku: 's1', screen_name: 'skin' }),
    'notify_me_button_click',
    { product_sku: 's1', referrer_page: null, screen_name: 'skin' },
  ],
  'the user filters products': [
    () => catalogue.analyticsFilterPress({ filter_category: 'price' }),
    'filter_click',
    {
      screen_name: '',
      page_type: '',
      filter_category: 'price',
      selection: '',
      filter_value: '',
      pellio_category: '',
    },
  ],
  'the buyer adds two units to the cart': [
    () => cart.analyticsAddToCart({ section: 'Deals', product: cream, page, quantity: 2 }),
    'add_to_cart',
    {
      items: [{ ...creamItem, quantity: 2, item_list_name: 'Deals' }],
      currency: 'AED',
      value: 160,
      section_name: 'Deals',
      ...page,
      ...businessLine,
      referrer_page: null,
      product_type: 'Epharmacy',
      ...commonProductFields,
      bundle_name: null,
      ...noConsultation,
    },
  ],
  'the buyer adds products that are often bought together': [
    () =>
      cart.fbtAnalyticsAddToCart({
        section: 'fbt',
        products: [cream, { ...cream, price: 20 }],
        value: 100,
        page,
      }),
    'add_to_cart',
    {
      items: [creamItem, { ...creamItem, discount: -60 }],
      currency: 'AED',
      value: 100,
      section_name: 'fbt',
      ...page,
      ...businessLine,
      referrer_page: null,
      total_discount: 20,
      bundle_deal_availability: false,
      bundle_name: null,
      promotion_name: null,
      promotion_value_tag: null,
    },
  ],
  'the buyer removes products from the cart': [
    () => cart.analyticsRemoveFromCart({ section: '', products: [{ ...cream, qty: 3 }], page }),
    'remove_from_cart',
    {
      items: [{ ...creamItem, quantity: 3 }],
      currency: 'AED',
      section_name: '',
      ...page,
      ...businessLine,
      referrer_page: null,
      bundle_name: null,
      ...noConsultation,
    },
  ],
  'the buyer adds contact lenses to the cart': [
    () =>
      analyticsAddToCartOptics({
        product: lenses,
        powers: [power(0, '-1.5'), power(1, '-2'), power(0, '-1.5')],
        page,
        promise: 'Today',
      }),
    'add_to_cart',
    {
      items: [
        expect.objectContaining({ item_id: 'v1', item_name: 'Lens v1', quantity: 2, price: 180 }),
        expect.objectContaining({ item_id: 'v2', quantity: 1, price: 60.5 }),
      ],
      ...businessLine,
      sph_value: '["-1.5","-2"]',
      value: 240.5,
      currency: 'AED',
      delivery_promise: 'Today',
      express_availability: 'true',
      availability: 'in stock',
      ...page,
      referrer_page: null,
      initiation_source: '',
      promotion_name: null,
      promotion_value_tag: null,
      bundle_deal_availability: null,
      bundle_name: null,
      product_type: 'configurable',
      product_sku: '["v1","v2"]',
    },
  ],
  'the user saves a product': [
    () => analyticsAddToWishlist('Deals', { ...cream }, { value: 0 }),
    'add_to_wishlist',
    { items: [savedItem], ...savedProductFields, value: 0 },
  ],
  'the user removes a saved product': [
    () => analyticsRemoveFromWishlist('Deals', { ...cream }),
    'remove_from_wishlist',
    { ...savedItem, ...savedProductFields },
  ],
  'the user sees a pop-up of the pharmacy': [
    () => analyticsScreenView('reorder pop-up', 'reorder page'),
    'screen_view',
    { screen_name: 'reorder pop-up', page_type: 'reorder page', ...businessLine },
  ],
});

// Covers a missing product as well as an empty and a missing list. A section name alone must not
// be enough to send anything.
it('events without a product are not sent', () => {
  const acts = [
    () => catalogue.analyticsProductClick({ section: 'Deals' }),
    () => catalogue.analyticsViewProduct(),
    () => catalogue.analyticsViewItemList({ section: 'Deals', products: [] }),
    () => analyticsViewItemCrossModuleList({ section: 'Deals' }),
    () => cart.analyticsAddToCart({ section: 'Deals' }),
    () => cart.analyticsRemoveFromCart({ section: 'Deals' }),
    () => analyticsAddToWishlist('Deals'),
    () => analyticsRemoveFromWishlist('Deals'),
  ];
  for (const act of acts) {
    expect(captureEvents(act)).toEqual([]);
    // No receiver is named here, unlike in the marketing and social network tests below.
    expect(recordedEvents()).toEqual([]);
  }
});

it('later events name the list in which the user saw a product, and the product itself stays unchanged', () => {
  // Modules run in strict mode, so storing the list on this frozen object would throw and fail the
  // test.
  const product = Object.freeze({ ...cream, sku: 'seen' });
  // The product is second in the list, which is why index 1 is expected later.
  captureEvents(() =>
    catalogue.analyticsViewItemList({ section: 'Deals', products: [cream, product], listId: 'l1' }),
  );
  // This is a new object with the same SKU, so the list has to be found by SKU and not by object
  // identity. The section is null, so the name 'Deals' can come only from the earlier list event.
  const [added] = captureEvents(() =>
    cart.analyticsAddToCart({ section: null, product: { ...cream, sku: 'seen' }, page }),
  );
  const [, fields] = added!;
  expect(Object.fromEntries(fields).items).toMatchObject([
    { item_list_name: 'Deals', item_list_id: 'l1', index: 1 },
  ]);

  // Neither this product nor the next has a SKU. If a missing SKU were used as a key, the second
  // product would wrongly take over the list of the first.
  captureEvents(() =>
    catalogue.analyticsViewItemList({ section: 'Deals', products: [{ name: 'Suggested' }], listId: 'l1' }),
  );
  const [other] = captureEvents(() =>
    cart.analyticsAddToCart({ section: null, product: { name: 'Another' }, page }),
  );
  expect(Object.fromEntries(other![1]).items).toMatchObject([{ item_list_name: null }]);
});

it('marketing gets the SKUs and categories of products that are added to the cart', () => {
  captureEvents(() => cart.analyticsAddToCart({ section: null, product: cream, page }));
  // Even a single product gives arrays, and the values sit under `attributes` in the second
  // argument.
  expect(recordedEvents('marketing')[0]!.args[1]).toMatchObject({
    attributes: { product_sku: ['s1'], item_category: ['Skin'] },
  });
});

// Each row holds a label, the call, the parameter values in order and the sum. Two units give 2 ×
// 80 = 160, and a changed quantity without a number counts as one unit. A list joins its SKUs with
// ' | ' and has no currency and a sum of 0.
it.each<[string, () => void, unknown[], number]>([
  [
    'a product that is added to the cart',
    () => cart.analyticsAddToCart({ section: null, product: cream, page, quantity: 2 }),
    ['product', 's1', 'AED'],
    160,
  ],
  [
    'a changed quantity',
    () => cart.analyticsUpdateProductQuantity({ product: cream }),
    ['product', 's1', 'AED'],
    80,
  ],
  ['a saved product', () => analyticsAddToWishlist('Deals', { ...cream }), ['product', 's1', 'AED'], 80],
  [
    'a list of products',
    () => catalogue.analyticsViewItemList({ section: '', products: [{ ...cream }, { ...cream, sku: 's2' }] }),
    ['product', 's1 | s2', undefined],
    0,
  ],
])('the social network gets an event about %s', (_, act, parameters, value) => {
  captureEvents(act);
  const [, sentParameters, sum] = recordedEvents('socialEvents')[0]!.args;
  // Only the values are compared, so their order matters but the parameter names are not checked.
  expect([Object.values(sentParameters as object), sum]).toEqual([parameters, value]);
});

it('the filters of a list are reported, with prices only if they contain a lowest price', () => {
  // An empty `sort` also drops the order, and a highest price of 9 is left out because there is no
  // lowest price.
  expect(getFilterEventObj({ sort: '', order: 'asc', brandId: 'b1', maxPrice: 9 })).toEqual({
    filter_brand: 'b1',
  });
  // An empty lowest price still counts as present, so it is reported. `toEqual` ignores undefined
  // properties, so the highest price may be undefined or absent.
  expect(getFilterEventObj({ sort: 'price', order: 'asc', minPrice: '' })).toEqual({
    sort_by: 'price',
    order_by: 'asc',
    filter_minprice: '',
    filter_maxprice: undefined,
  });
});

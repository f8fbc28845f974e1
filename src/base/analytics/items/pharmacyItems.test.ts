/*
 * Checks how pharmacy products, whose fields go by several names, become event items, category
 * lists and single facts. The first tests cover whole items: prices, category levels, cart lines
 * and lenses. The later ones cover the categories of several products and the small helpers for
 * brand, promotion, delivery and pictures.
 */
import { getCategoriesArray, getCategoriesFromGenericArray } from './pharmacyCategories';
import {
  constructItemArray,
  customEventProductObject,
  getBrandName,
  getDeliveryPromise,
  getImageURLForProduct,
  getPromotionName,
} from './pharmacyDetails';
import { getGenericItemsArray, getItemsArrayForOptics, getItemsArrayV2 } from './pharmacyItems';

// Each row holds a title, the product, an optional unit price and the expected amounts. The
// discount is the regular price minus the reported one: 100 - 80 = 20, or -20 when the reduced
// price is the higher one. A unit price that is passed in replaces the product's reduced price, so
// the bundle gives 100 - 70 = 30. For a cart line, the inner product's price of 50 wins over the
// line's own 1.
it.each<[string, object, number | undefined, object]>([
  ['with a reduced price', { specialPrice: 80, price: 100 }, undefined, { price: 80, discount: 20 }],
  [
    'whose prices are texts',
    { special_price: '19.99', price: '25' },
    undefined,
    { price: 19.99, discount: 5.01 },
  ],
  [
    'whose reduced price equals the regular one',
    { specialPrice: 100, price: 100 },
    undefined,
    { price: 100, discount: 0 },
  ],
  [
    'whose reduced price is higher than the regular one',
    { specialPrice: 100, price: 80 },
    undefined,
    { price: 100, discount: -20 },
  ],
  ['inside a cart line', { product: { price: 50 }, price: 1 }, undefined, { price: 50, discount: 0 }],
  ['in a bundle', { specialPrice: 80, price: 100 }, 70, { price: 70, discount: 30 }],
  ['without a valid price', { price: 'soon' }, undefined, { price: '', discount: 0 }],
])('a product %s', (_, product, unitPrice, expected) => {
  // Only price and discount are compared; the other fields of the item are ignored here.
  expect(getItemsArrayV2([product], 1, unitPrice)).toMatchObject([expected]);
});

/**
 * Builds categories marked as part of the hierarchy, since others don't count as levels.
 */
const levels = (names: string[]) => names.map(categoryName => ({ categoryName, isCategoryHierarchy: true }));

// Eight categories go in, and the last two, g and h, must not come out. The name is given as
// matching, the index as position and the brand inside brand_details, to exercise the less usual
// field names.
it('an item has six category levels at most, and reads a product under any of its field names', () => {
  const product = {
    sku: 's1',
    matching: 'zinc',
    position: 3,
    brand_details: { brandName: 'Bayer' },
    categoryDetails: levels(['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h']),
    itemListId: 'l1',
  };
  // The second argument is the quantity, used here because the product has none of its own.
  expect(getItemsArrayV2([product], 2)).toEqual([
    {
      item_id: 's1',
      item_name: 'zinc',
      currency: 'AED',
      discount: 0,
      index: 3,
      item_brand: 'Bayer',
      item_category: 'a',
      item_category2: 'b',
      item_category3: 'c',
      item_category4: 'd',
      item_category5: 'e',
      item_category6: 'f',
      item_list_id: 'l1',
      price: '',
      quantity: 2,
      item_variant: null,
    },
  ]);
  // Missing lists give empty ones, so callers needn't check before they build an event.
  expect([getItemsArrayV2(), getGenericItemsArray(null), getItemsArrayForOptics()]).toEqual([[], [], []]);
});

// The delivery time is reported in lower case, so Today becomes today.
it('a cart line is reported with its quantity, its list and its delivery time', () => {
  const line = { sku: 's1', qty: 3, itemListName: 'deals', deliverBy: 'Today', item: { brand: 'Bayer' } };
  expect(getGenericItemsArray([line])).toMatchObject([
    { quantity: 3, item_list_name: 'deals', delivery_promise: 'today', item_brand: 'Bayer' },
  ]);
});

// Here price and discount are totals for the group, not for one unit: two thin lenses give 2 * 80
// = 160 and 2 * 20 = 40.
it('equal lenses form one item with their total price', () => {
  const thin = { sku: 'v1', specialPrice: 80, price: 100 };
  const thick = { sku: 'v2', price: 90 };
  // The equal lenses aren't next to each other, so grouping has to work across the whole list, and
  // the groups keep the order of first appearance.
  const items = getItemsArrayForOptics({ brandDetails: { brandName: 'Acuvue' } }, [thin, thick, thin]);
  expect(items).toMatchObject([
    { item_id: 'v1', quantity: 2, price: 160, discount: 40, item_brand: 'Acuvue' },
    { item_id: 'v2', quantity: 1, price: 90, discount: 0 },
  ]);
});

// Repeated names stay, one for each product. A product with a shorter path adds nothing to the
// deeper levels, so positions in those lists don't match positions in the product list.
it('the categories of several products are grouped by level', () => {
  const [skin, face] = [{ name: 'Skin' }, { name: 'Face' }];
  expect(
    getCategoriesArray([{ categoryPathDetail: [skin, face] }, { category_path_detail: [skin] }]),
  ).toEqual({
    item_category: ['Skin', 'Skin'],
    item_category2: ['Face'],
  });
  // This category is outside the hierarchy and must be removed before the levels are counted;
  // otherwise Skin would move to the second level.
  const offer = { categoryName: 'Offers', isCategoryHierarchy: false };
  const products = [
    { categoryDetails: [offer, ...levels(['Skin', 'Face'])] },
    { categoryDetails: levels(['Hair']) },
  ];
  expect(getCategoriesFromGenericArray(products)).toEqual({
    item_category: ['Skin', 'Hair'],
    item_category2: ['Face'],
  });
});

const brandAttribute = (value: string) => ({ attributeCode: 'brandName', value });

// The results are computed while the table is built, so an exception in one helper stops the whole
// file and not just its row. Some rows pin down fallbacks: an empty mediaGalleryEntries hides the
// picture in the other list, a quantity of 0 isn't replaced by the available stock of 9, and a
// special price of 0 gives way to the price of 50. A single category counts as the sub-category.
it.each<[string, unknown, unknown]>([
  [
    'the brand in the last attribute',
    getBrandName({ customAttribute: [brandAttribute('A'), brandAttribute('B')] }),
    'B',
  ],
  ['the brand without a product', getBrandName(), null],
  ['the promotion with only a price label', getPromotionName(null, 'Now <b>20</b>'), 'Now 20'],
  [
    'the promotion with several texts',
    getPromotionName([{ content: 'New' }, { content: 'Hot' }], '<b>20</b>'),
    'New,Hot,20',
  ],
  ['the promotion without any text', getPromotionName([], '<b></b>'), null],
  ['the delivery time', getDeliveryPromise({ deliverBy: 'Today', product: { deliverByV2: 'Now' } }), 'Now'],
  [
    'the picture of a cart line',
    getImageURLForProduct({ product: { mediaGalleryEntries: [{ file: 'a.png' }] } }),
    'a.png',
  ],
  [
    'the picture of a product without pictures',
    getImageURLForProduct({ mediaGalleryEntries: [], media_gallery_entries: [{ url: 'b.png' }] }),
    'NA',
  ],
  [
    'the short fields of a sold-out product',
    customEventProductObject({
      name: '',
      price: 50,
      specialPrice: 0,
      quantity: 0,
      availableStock: 9,
      categoryDetails: [{ categoryName: 'Skin' }],
    }),
    {
      pid: 'NA',
      na: '',
      up: 50,
      unit_sale_price: 50,
      st: 0,
      pd: 0,
      product_category: 'NA',
      sub_category_name: 'Skin',
    },
  ],
  [
    'the tiles of a block',
    constructItemArray([{ name: 'A', id: 1, mobile: 'a.png' }, {}]),
    [
      { item_name: 'A', item_id: '1', item_url: 'a.png', position: 1 },
      { item_name: '', item_id: '', item_url: '', position: 2 },
    ],
  ],
])('%s', (_, got, expected) => expect(got).toEqual(expected));

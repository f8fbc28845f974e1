/*
 * Checks the marketing records against complete expected results, using inputs with zeros and
 * empty text, where `||` and `??` behave differently.
 */
import * as marketing from './marketingRecords';

// Entries are compared instead of objects so that the order of the fields counts too. In the last
// case the special price 0 falls back to 50, while quantity 0 is kept despite a stock of 9. A
// banner with order 0 gets position 1.
it.each<[string, () => object, object]>([
  [
    'a banner pressed',
    () => marketing.getBannerClickDataInsider({ id: 1, name: 'Spring' }, 'Sale', 'Top', 'home'),
    {
      screen_name: 'home',
      banner_position: 'Top',
      banner_page_slot: 'Top',
      banner_id: 'Spring_1',
      banner_title: 'Sale',
    },
  ],
  [
    'banners swiped',
    () =>
      marketing.getBannerNavigationDataInsider(
        { id: 1, name: 'Spring', order: 0 },
        '',
        'Top',
        'home',
        'Left',
      ),
    {
      screen_name: 'home',
      banner_position: 1,
      banner_page_slot: 'Top',
      banner_id: 'Spring_1',
      banner_title: 'Spring',
      navigation_direction: 'Left',
    },
  ],
  [
    'a product that is sold out',
    () =>
      marketing.customEventProductObject({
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
])('%s', (_, given, expected) => expect(Object.entries(given())).toEqual(Object.entries(expected)));

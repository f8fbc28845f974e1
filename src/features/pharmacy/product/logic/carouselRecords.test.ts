/*
 * Checks how the configured rows of a product's page are filled with its brand or deepest
 * category, and when there are no rows at all. The expected lists never contain the first record,
 * which only decides whether the others count.
 */
import { constructPdpCarouselArray } from './carouselRecords';

/**
 * The "$&" in the brand's name would insert the matched "{}" again if it were used as a plain
 * replacement string. The last category is the deepest, so 12 is expected and not 1.
 */
const product = {
  sku: '1',
  brandDetails: { brandId: '503', brandName: 'Barakid $& Co' },
  categoryPathDetail: [
    { id: '1', name: 'Health' },
    { id: '12', name: 'Vitamins' },
  ],
};
/**
 * Its id lets the other records through, and its active substitute keeps the list from being
 * dropped. A row that can't be filled is therefore still returned, as inactive.
 */
const firstRecord = { fallBack: { id: 'best-sellers', type: 'collection', active: true } };
/**
 * These have no id of their own, so an id in the result can only come from the product.
 */
const buildRecord = (type: string) => ({ fallBack: { type, active: true, title: { en: 'More from {}' } } });

test.each<[string, unknown, object, object[]]>([
  [
    'the brand',
    [firstRecord, buildRecord('brand')],
    product,
    [{ id: '503', title: { en: 'More from Barakid $& Co' } }],
  ],
  [
    'the deepest category',
    [firstRecord, buildRecord('category')],
    product,
    [{ id: '12', title: { en: 'More from Vitamins' } }],
  ],
  [
    'no category if the product has none',
    [firstRecord, buildRecord('category')],
    { sku: '1' },
    [{ active: false }],
  ],
  [
    'no brand if the product has none',
    [firstRecord, buildRecord('brand')],
    { sku: '1' },
    [{ active: false }],
  ],
  ['nothing if the first record has no substitute', [{}, buildRecord('brand')], product, []],
  ['nothing if no row is active', [{ fallBack: { id: '1' } }, { fallBack: { id: '2' } }], product, []],
  ["nothing if the configuration isn't a list", { rows: [] }, product, []],
])('a product’s page recommends products of %s', (_, configured, currentProduct, fallBacks) => {
  // Compares only the listed fields of each substitute, but the number of rows has to match
  // exactly.
  const records = constructPdpCarouselArray(configured, currentProduct as typeof product);
  expect(records).toEqual(
    fallBacks.map(fallBack => expect.objectContaining({ fallBack: expect.objectContaining(fallBack) })),
  );
});

// The configuration is shared between products. If "{}" were replaced in place, the next product
// would show the brand of this one.
test('the configured titles stay unchanged for the next product', () => {
  const configured = [firstRecord, buildRecord('brand')];
  const original = structuredClone(configured);
  constructPdpCarouselArray(configured, product);
  expect(configured).toEqual(original);
});

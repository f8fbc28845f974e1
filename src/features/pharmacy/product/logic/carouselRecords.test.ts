import { constructPdpCarouselArray } from './carouselRecords';

const product = {
  sku: '1',
  brandDetails: { brandId: '503', brandName: 'Barakid $& Co' },
  categoryPathDetail: [
    { id: '1', name: 'Health' },
    { id: '12', name: 'Vitamins' },
  ],
};
const first = { fallBack: { id: 'best-sellers', type: 'collection', active: true } };
const own = (type: string) => ({ fallBack: { type, active: true, title: { en: 'More from {}' } } });

test.each<[string, unknown, object, object[]]>([
  ['the brand', [first, own('brand')], product, [{ id: '503', title: { en: 'More from Barakid $& Co' } }]],
  [
    'the deepest category',
    [first, own('category')],
    product,
    [{ id: '12', title: { en: 'More from Vitamins' } }],
  ],
  ['no category without one', [first, own('category')], { sku: '1' }, [{ active: false }]],
  ['no brand without one', [first, own('brand')], { sku: '1' }, [{ active: false }]],
  ['nothing when the first row has no substitute', [{}, own('brand')], product, []],
  ['nothing when no row is on', [{ fallBack: { id: '1' } }, { fallBack: { id: '2' } }], product, []],
  ['nothing when editors have written something else', { rows: [] }, product, []],
])('under a product stands more of %s', (_, configured, shown, fallBacks) => {
  const records = constructPdpCarouselArray(configured, shown as typeof product);
  expect(records).toEqual(
    fallBacks.map(fallBack => expect.objectContaining({ fallBack: expect.objectContaining(fallBack) })),
  );
});

test('the next product finds the titles as they were written', () => {
  const configured = [first, own('brand')];
  const before = structuredClone(configured);
  constructPdpCarouselArray(configured, product);
  expect(configured).toEqual(before);
});

/*
 * Checks the conversion of catalogue products into the format of the product's page, for the most
 * part through the functions that later read the result, such as `getPowers`, `getVarientInfo` and
 * `maxQuantityOf`. The cases start from the same catalogue record, `lens`, and replace only the
 * fields they are about. Whole answers go through `pdpVendureWrapper`, and single records go
 * straight to the converters.
 */
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { getPowers, getVarientInfo } from '../product/logic/lenses';
import { maxQuantityOf } from '../shared/cart';
import {
  convertVendureFbtToOld,
  convertVendureVariantsToLegacy,
  pdpVendureWrapper,
} from './catalogueRecords';

/**
 * The power is only in `options`, never in the name, so a case can change one without the other.
 */
const lens = (name: string) => ({
  productId: 7,
  sku: 'L7',
  name,
  options: [{ name: '-1.50' }],
  ogPriceWithTax: 90,
  priceWithTax: 60.5,
  deliveryPromise: { availableStock: 3, isOutOfStock: false },
});
const read = (name: string) => convertVendureVariantsToLegacy([lens(name)])[0]!.productData;
const attributesOf = (name: string) =>
  Object.fromEntries(read(name).customAttribute!.map(({ attributeCode, value }) => [attributeCode, value]));

// The colour is what stands between "Lenses " and a space with a digit. The last name has a number
// but no "Lenses", so it has no colour.
it.each([
  ['Daily Lenses Hazel Brown 2 Pack', 'Hazel Brown'],
  ['Monthly Lenses Grey 6 Pack', 'Grey'],
  ['Clear Eyes, 30 pieces', ''],
])('the colour in the name "%s" is “%s”', (name, color) => {
  expect(attributesOf(name)).toMatchObject({ color, power: '-1.50' });
});

it.each([{ source: 'lens.png' }, { asset: { source: 'lens.png' } }])('%o is the picture of a lens', asset => {
  const [lenses] = convertVendureVariantsToLegacy([{ ...lens('Tea'), assets: [asset] }]);
  expect(lenses!.productData.small_image).toBe('lens.png');
});

// Without `deliveryPromise` the converted quantity is undefined, which must not count as a stock
// of 0.
it('a product without a known stock can be ordered up to the shop’s maximum', () => {
  const { deliveryPromise: _, ...unpromised } = lens('Tea');
  expect(maxQuantityOf(convertVendureFbtToOld(unpromised, 'AED'))).toBe(10);
});

// Default values in destructuring replace undefined but not null. The nulls must therefore be
// removed at every depth before the conversion, or `deliveryPromise: null` of the related product
// would throw.
it('a product’s page accepts fields that the catalogue leaves empty', () => {
  const fields = { sku: '1', tierPrices: null, badgeDetails: { velmoBadge: null } };
  const frequentlyBoughtTogether = [{ ...lens('Tea'), deliveryPromise: null }];
  const { body } = pdpVendureWrapper({ body: { ...fields, frequentlyBoughtTogether } } as never);
  expect(body).toMatchObject({ productLink: [{ sku: 'L7' }] });
  expect([body!.tierPrices, body!.badgeDetails]).toEqual([undefined, undefined]);
});

const optical = { customFields: { isOpticalProduct: true } };
// Each row has a title, the product's own fields, the fields that replace those of `lens('Tea')`
// in each variant, and the expected powers.
it.each<[string, object, object[], string[]]>([
  ['a vitamin has none', {}, [{ options: [{ name: '30 tablets' }] }], []],
  [
    'a lens has one in each variant',
    {},
    [optical, { ...optical, options: [{ name: '-2.00' }] }],
    ['-1.50', '-2.00'],
  ],
  ['a lens can also be recognised by its type', { productType: 'Optics' }, [{}], ['-1.50']],
  ['a lens case has none', {}, [{ ...optical, options: [] }], []],
  [
    'a variant without one is left out, and the others stay in order',
    {},
    [{ ...optical, options: null }, optical],
    ['-1.50'],
  ],
])('powers of lenses: %s', (_, product, variants, powers) => {
  const { body } = pdpVendureWrapper({
    body: { ...product, variants: variants.map(fields => ({ ...lens('Tea'), ...fields })) },
  } as never);
  const options = getPowers(body!);
  // The ids count the lenses that are left after filtering, so they start at 0 and have no gaps.
  expect(options).toEqual(powers.map((value, id) => ({ id, value })));
  expect(options.map(({ value }) => getVarientInfo(body!, value)?.sku)).toEqual(powers.map(() => 'L7'));
});

it('lenses of the same power can be told apart by their other options, and each can be chosen', () => {
  // Three lenses have only two different powers, so the names of all three are extended, even that
  // of -9.00, which was already unique. The option without a name in L1 adds no separator.
  const variants = [
    { ...lens('Tea'), ...optical, sku: 'L1', options: [{ name: '-2.00' }, { name: '8.4' }, {}] },
    {
      ...lens('Tea'),
      ...optical,
      sku: 'L2',
      options: [{ name: '-2.00' }, { name: '8.6' }, { name: 'Blue' }],
    },
    { ...lens('Tea'), ...optical, sku: 'L3', options: [{ name: '-9.00' }, { name: '8.6' }] },
  ];
  const { body } = pdpVendureWrapper({ body: { variants } } as never);
  expect(getPowers(body!).map(({ value }) => [value, getVarientInfo(body!, value)?.sku])).toEqual([
    ['-2.00 · 8.4', 'L1'],
    ['-2.00 · 8.6 · Blue', 'L2'],
    ['-9.00 · 8.6', 'L3'],
  ]);
});

it('a name is stored under the language in which it was requested', async () => {
  // The language is read during the conversion, so it must be set before `read` runs.
  await setTestLanguage('ar');
  expect(read('عدسات').name).toEqual({ en: '', ar: 'عدسات', localizedValue: 'عدسات' });
});

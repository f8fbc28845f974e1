/*
 * Builds the filter panel for a list of products: the sort options first, then the facets with
 * counted values, then the price range. For each facet, the products pass through the other
 * selected filters, and the values of those that remain are tallied into buckets. The selection is
 * read from the query of the call, and names are translated for that call.
 */
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import type { Form, Product } from '../seed/pharmacy/product.ts';
import { getSelectedFilters, applyFilters } from './find.ts';
import { currencyOf, getCategoryKey, getCategoryPath, priceOf } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

interface Value {
  key: string;
  name: LocalizedText;
  level?: number;
}

/**
 * `key` has to be the name of a filter in find.ts, and the keys from `valuesOf` have to be values
 * that this filter accepts. The same strings come back in the query, mark buckets as selected and
 * tell `applyFilters` which filter to skip.
 */
interface Facet {
  key: string;
  name: LocalizedText;
  dataType: 'single_select' | 'multi_select';
  valuesOf: (product: Product, call: VisitorCall) => Value[];
}

const deliveryValues: Record<string, Value> = {
  express: { key: 'express', name: { en: 'Today', ar: 'اليوم' } },
  standard: { key: 'standard', name: { en: 'Later', ar: 'لاحقًا' } },
};

const forms: Record<Form, LocalizedText> = {
  carton: { en: 'Box', ar: 'علبة' },
  bottle: { en: 'Bottle', ar: 'زجاجة' },
  tube: { en: 'Tube', ar: 'أنبوب' },
  pouch: { en: 'Bag', ar: 'كيس' },
  spray: { en: 'Spray', ar: 'بخاخ' },
  jar: { en: 'Jar', ar: 'مرطبان' },
  pot: { en: 'Pot', ar: 'علبة كريم' },
  tub: { en: 'Tub', ar: 'عبوة كبيرة' },
  pump: { en: 'Pump', ar: 'عبوة بمضخة' },
  dropper: { en: 'Drops', ar: 'قطّارة' },
  feeder: { en: 'Baby bottle', ar: 'رضّاعة' },
  brush: { en: 'Brush', ar: 'فرشاة' },
  monitor: { en: 'Device', ar: 'جهاز' },
  thermometer: { en: 'Thermometer', ar: 'ميزان حرارة' },
  brace: { en: 'Support', ar: 'دعامة' },
};

const facets: Facet[] = [
  {
    key: 'categoryPath',
    name: { en: 'Category', ar: 'الفئة' },
    dataType: 'multi_select',
    // A product counts once for each category on its path, so the counts of this facet can add up
    // to more than the number of products.
    valuesOf: ({ category }) =>
      getCategoryPath(category).map(pathCategory => ({
        key: getCategoryKey(pathCategory),
        name: pathCategory.name,
        level: pathCategory.level,
      })),
  },
  {
    key: 'brand',
    name: { en: 'Brand', ar: 'العلامة التجارية' },
    dataType: 'multi_select',
    valuesOf: ({ brand }) => [{ key: brand.id, name: brand.name }],
  },
  {
    key: 'delivery',
    name: { en: 'Delivery', ar: 'التوصيل' },
    dataType: 'single_select',
    valuesOf: (product, call) => [
      isExpress(call, product) ? deliveryValues.express! : deliveryValues.standard!,
    ],
  },
  {
    // This facet is a switch beside the list, not a choice among others, so it has no name.
    key: 'isFlash',
    name: { en: '', ar: '' },
    dataType: 'single_select',
    // Other products give no value at all, so there is no bucket for "false", and no bucket
    // whatsoever if nothing in the list is a flash offer.
    valuesOf: (product, call) => (isFlash(call, product) ? [{ key: 'true', name: { en: '', ar: '' } }] : []),
  },
  {
    key: 'form',
    name: { en: 'Form', ar: 'الشكل' },
    dataType: 'multi_select',
    valuesOf: ({ form }) => [{ key: form, name: forms[form] }],
  },
];

/**
 * The keys are those of the comparators in find.ts. Sorting narrows nothing, so these options go
 * out with a count of 0.
 */
const sortOptions: Value[] = [
  { key: 'cheapest', name: { en: 'Price: low to high', ar: 'السعر: من الأقل إلى الأعلى' } },
  { key: 'dearest', name: { en: 'Price: high to low', ar: 'السعر: من الأعلى إلى الأقل' } },
  { key: 'offers', name: { en: 'Best offers', ar: 'أفضل العروض' } },
];

/**
 * The filters for these products, with the number of products for each value. The selected values of a filter don't
 * narrow that filter itself, so that the user can select more of them.
 */
export function facetsOf(call: VisitorCall, products: Product[]) {
  const { translate } = call;
  const selectedValues = getSelectedFilters(call);
  const toBucket = (facet: string, { key, name, level }: Value, count: number) => ({
    key,
    displayName: translate(name),
    count,
    level,
    isSelected: Boolean(selectedValues.get(facet)?.includes(key)),
  });

  // Say two products are of brand A, a tube and a jar, and one tube is of brand B. With A
  // selected, the brands still count A 2 and B 1, but the forms count tube 1 and jar 1.
  const facetsWithCounts = facets.map(({ key, name, dataType, valuesOf }) => {
    const buckets = new Map<string, ReturnType<typeof toBucket>>();
    for (const value of applyFilters(products, call, key).flatMap(product => valuesOf(product, call))) {
      const bucket = buckets.get(value.key);
      if (bucket) bucket.count += 1;
      else buckets.set(value.key, toBucket(key, value, 1));
    }
    // Values with equal counts stay in the order in which the products first brought them up,
    // because the sort is stable.
    const facetBuckets = [...buckets.values()].sort((a, b) => b.count - a.count);
    return { key, name: translate(name), dataType, facetBuckets };
  });

  // The selected price range is ignored here, so the limits don't close in on it. Rounding
  // outwards keeps the cheapest and dearest products inside: 12.4 and 87.1 give 12 to 88. Without
  // products, `Math.min` would return Infinity, hence the 0.
  const prices = applyFilters(products, call, 'price').map(product => priceOf(call, product));
  return [
    {
      key: 'sort',
      name: translate({ en: 'Sort by', ar: 'الترتيب حسب' }),
      dataType: 'single_select',
      facetBuckets: sortOptions.map(sortOption => toBucket('sort', sortOption, 0)),
    },
    ...facetsWithCounts,
    {
      key: 'price',
      name: translate({ en: 'Price', ar: 'السعر' }),
      dataType: 'range',
      facetBuckets: [],
      min: prices.length ? Math.floor(Math.min(...prices)) : 0,
      max: prices.length ? Math.ceil(Math.max(...prices)) : 0,
      currency: currencyOf(call),
    },
  ];
}

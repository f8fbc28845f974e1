import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import type { Form, Ware } from '../seed/pharmacy/ware.ts';
import { chosenIn, narrow } from './find.ts';
import { currencyOf, keyOf, pathTo, priceOf } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

interface Value {
  key: string;
  name: Words;
  level?: number;
}

interface Facet {
  key: string;
  name: Words;
  dataType: 'single_select' | 'multi_select';
  valuesOf: (ware: Ware, call: VisitorCall) => Value[];
}

const ways: Record<string, Value> = {
  express: { key: 'express', name: { en: 'Today', ar: 'اليوم' } },
  standard: { key: 'standard', name: { en: 'Later', ar: 'لاحقًا' } },
};

const forms: Record<Form, Words> = {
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
    valuesOf: ({ shelf }) =>
      pathTo(shelf).map(place => ({ key: keyOf(place), name: place.name, level: place.level })),
  },
  {
    key: 'brand',
    name: { en: 'Brand', ar: 'العلامة التجارية' },
    dataType: 'multi_select',
    valuesOf: ({ maker }) => [{ key: maker.id, name: maker.name }],
  },
  {
    key: 'delivery',
    name: { en: 'Delivery', ar: 'التوصيل' },
    dataType: 'single_select',
    valuesOf: (ware, call) => [isExpress(call, ware) ? ways.express! : ways.standard!],
  },
  {
    // A switch beside the list, not a choice among others: it has no name.
    key: 'isFlash',
    name: { en: '', ar: '' },
    dataType: 'single_select',
    valuesOf: (ware, call) => (isFlash(call, ware) ? [{ key: 'true', name: { en: '', ar: '' } }] : []),
  },
  {
    key: 'form',
    name: { en: 'Form', ar: 'الشكل' },
    dataType: 'multi_select',
    valuesOf: ({ form }) => [{ key: form, name: forms[form] }],
  },
];

const orders: Value[] = [
  { key: 'cheapest', name: { en: 'Price: low to high', ar: 'السعر: من الأقل إلى الأعلى' } },
  { key: 'dearest', name: { en: 'Price: high to low', ar: 'السعر: من الأعلى إلى الأقل' } },
  { key: 'offers', name: { en: 'Best offers', ar: 'أفضل العروض' } },
];

/**
 * The filters for these products, with the number of products for each value. A filter isn't narrowed by its own
 * choice, or nobody could add to it.
 */
export function facetsOf(call: VisitorCall, among: Ware[]) {
  const { say } = call;
  const chosen = chosenIn(call);
  const bucket = (facet: string, { key, name, level }: Value, count: number) => ({
    key,
    displayName: say(name),
    count,
    level,
    isSelected: Boolean(chosen.get(facet)?.includes(key)),
  });

  const counted = facets.map(({ key, name, dataType, valuesOf }) => {
    const found = new Map<string, ReturnType<typeof bucket>>();
    for (const value of narrow(among, call, key).flatMap(ware => valuesOf(ware, call))) {
      const known = found.get(value.key);
      if (known) known.count += 1;
      else found.set(value.key, bucket(key, value, 1));
    }
    const facetBuckets = [...found.values()].sort((a, b) => b.count - a.count);
    return { key, name: say(name), dataType, facetBuckets };
  });

  const prices = narrow(among, call, 'price').map(ware => priceOf(call, ware));
  return [
    {
      key: 'sort',
      name: say({ en: 'Sort by', ar: 'الترتيب حسب' }),
      dataType: 'single_select',
      facetBuckets: orders.map(order => bucket('sort', order, 0)),
    },
    ...counted,
    {
      key: 'price',
      name: say({ en: 'Price', ar: 'السعر' }),
      dataType: 'range',
      facetBuckets: [],
      min: prices.length ? Math.floor(Math.min(...prices)) : 0,
      max: prices.length ? Math.ceil(Math.max(...prices)) : 0,
      currency: currencyOf(call),
    },
  ];
}

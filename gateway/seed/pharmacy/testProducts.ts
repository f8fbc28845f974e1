import { brands } from './brands.ts';
import type { Category, Product } from './product.ts';
import { toProducts } from './rows.ts';

/** Products for trying rare cases: out of stock, refused, left out, and delivered in two parts. */
const rows: [sku: string, row: string[], more?: Pick<Product, 'cartFault' | 'maxPerRide'>][] = [
  [
    'OOS-1',
    ['Cotton buds', 'أعواد قطنية', '200 pieces 7', 'For ears and nail varnish', 'للأذن وطلاء الأظافر', 'out'],
  ],
  [
    'FAIL-1',
    ['Cotton pads', 'أقراص قطنية', '80 pieces 9', 'Soft on tired eyes', 'ناعمة على العينين المتعبتين'],
    { cartFault: 'left out' },
  ],
  [
    'ERR-1',
    ['Tissues', 'مناديل ورقية', '100 wipes 6', 'For noses of all sizes', 'لكل الأنوف'],
    { cartFault: 'refused' },
  ],
  [
    'SPLIT',
    ['Bed pads', 'مفارش سرير ماصّة', '20 pieces 10', 'Keep the mattress dry', 'تحافظ على جفاف الفراش'],
    { maxPerRide: 3 },
  ],
];

export const testProducts = (category: Category): Product[] =>
  rows.flatMap(([sku, row, fields], index) =>
    toProducts(row, sku, brands[0]!, category).map(product => ({
      ...product,
      sku,
      ...fields,
      digits: `99000000${index + 1}`,
    })),
  );

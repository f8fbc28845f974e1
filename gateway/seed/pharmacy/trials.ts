import { makers } from './brands.ts';
import { sizesOf } from './rows.ts';
import type { Shelf, Ware } from './ware.ts';

/** Products with which one can try what happens when the shop refuses. They look like all others. */
const things: [sku: string, row: string[], trial?: Ware['trial']][] = [
  [
    'OOS-1',
    ['Cotton buds', 'أعواد قطنية', '200 pieces 7', 'For ears and nail varnish', 'للأذن وطلاء الأظافر', 'out'],
  ],
  [
    'FAIL-1',
    ['Cotton pads', 'أقراص قطنية', '80 pieces 9', 'Soft on tired eyes', 'ناعمة على العينين المتعبتين'],
    'left out',
  ],
  ['ERR-1', ['Tissues', 'مناديل ورقية', '100 wipes 6', 'For noses of all sizes', 'لكل الأنوف'], 'refused'],
];

export const trials = (shelf: Shelf): Ware[] =>
  things.flatMap(([sku, row, trial], index) =>
    sizesOf(row, sku, makers[0]!, shelf).map(ware => ({
      ...ware,
      sku,
      trial,
      digits: `99000000${index + 1}`,
    })),
  );

import type { GetText } from '@/base/texts/text';

/** "Order 700102", and the word alone where the shop hasn't said its number. */
export const orderTitle = (t: GetText, id?: string | number) =>
  `${t('MyOrderDetails.orderTitle')}${id ?? ''}`.trim();

import type { GetText } from '@/base/texts/text';

/** Returns "Order 700102", or only "Order" without a number. */
export const orderTitle = (t: GetText, id?: string | number) =>
  `${t('MyOrderDetails.orderTitle')}${id ?? ''}`.trim();

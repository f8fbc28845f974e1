import { DELIVERY_METHOD } from '@/base/constants/pharmacy';

const comesBy =
  (method: string) =>
  ({ deliveryMethod }: { deliveryMethod?: string }) =>
    deliveryMethod?.toLowerCase() === method;

/** It comes within hours. */
export const isExpress = comesBy(DELIVERY_METHOD.EXPRESS);
/** It comes within the hour. */
export const isFlash = comesBy(DELIVERY_METHOD.FLASH);

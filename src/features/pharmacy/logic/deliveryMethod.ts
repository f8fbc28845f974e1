/*
 * Compares a delivery method with a fixed one, ignoring the case of the product's value; a missing
 * method matches neither.
 */
import { DELIVERY_METHOD } from '@/base/constants/pharmacy';

const isDeliveredBy =
  (method: string) =>
  ({ deliveryMethod }: { deliveryMethod?: string }) =>
    deliveryMethod?.toLowerCase() === method;

/** Delivered within hours. */
export const isExpress = isDeliveredBy(DELIVERY_METHOD.EXPRESS);
/** Delivered within the hour. */
export const isFlash = isDeliveredBy(DELIVERY_METHOD.FLASH);

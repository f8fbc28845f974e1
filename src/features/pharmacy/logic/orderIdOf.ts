interface Delivery {
  id?: string;
  orderDetails?: { id?: string; runOrderId?: string };
}

/** The id of a delivery's order. On the home page, the delivery's own `id` is only for tracking. */
export const orderIdOf = ({ id = '', orderDetails }: Delivery) =>
  orderDetails?.runOrderId || orderDetails?.id || id;

/** In lower case. */
export const DELIVERY_METHOD = { EXPRESS: 'express', FLASH: 'flash' } as const;

/** Labels of a prescription order's progress, in English in both languages. */
export const PRESCRIPTION_PROGRESS_MODAL = {
  deliveryAddress: 'Delivery Address',
  pharmacy: 'Pharmacy',
  call: 'Call',
  whatsApp: 'WhatsApp',
  orderSummary: 'Order Summary',
  orderValue: 'Order Value',
  coPay: 'CoPay',
  paymentDetails: 'Payment Details',
  outForDelivery: 'out for delivery',
  processing: 'processing',
  PharmacyAddress: 'Pharmacy Address',
} as const;

const item = { sku: '21311', sku_id: '21311', name: 'Magnesium', qty: 2, list_price: 30, price: 35 };
const payments = [{ method: 'CARD', amount: 60, paymentDisplayText: 'Card' }];
const deliveredPackage = {
  tracking_id: 'T1',
  consignmentId: 'T1',
  name: 'Today',
  items: [item],
  returnable: true,
};
const orderDetail = {
  order_id: '700201',
  order_status: 'Delivered',
  customer_name: 'Abdullah',
  currency: 'SAR',
  payments,
  package_details: [deliveredPackage],
};
/** An order whose page is opened without ordering anything. */
export const placedOrder = (orderId: string, due: number) => ({
  orderId,
  cartId: '',
  due,
  skus: [],
  taken: { lines: [], isRxOrder: false, isFlash: false },
});
const tracking = { id: '700201', trackId: 'T700201', count: 2, deliveryTitle: 'Out for delivery', payments };

/** The parameters for the screens of orders and prescriptions. */
export const orderParams: Record<string, object> = {
  CancelMyOrder: { orderDetail },
  Cancellation: { orderDetail, items: [item], section: 'Today' },
  CancellationConfirmation: { items: [item] },
  MyOrderDetails: { order_id: '700201' },
  OrderPlaced: { order: placedOrder('700201', 6000), end: 'unpaid', method: 'COD' },
  OrderTrackingDetails: { item: tracking },
  PdfViewer: { title: 'Leaflet', resource: '' },
  ReturnOrder: { orderDetail, return_items: [item], partialReturn: false },
  ReturnOrderConfirmation: { items: [item] },
  ReturnOrderStatus: { orderDetails: orderDetail },
  RxDocumentPreview: { kind: 'pharmacy', section: 0, selectedIndex: 0 },
  RxSuccessful: { patientName: 'Abdullah', paymentType: 'Self Pay', orderId: '1' },
};

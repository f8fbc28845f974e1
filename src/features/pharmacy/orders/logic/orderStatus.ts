/** The states of orders, packages, products and returns, as the services report them. */
export const ORDER_STATUS_TYPE = {
  OPEN: 'open',
  NEW: 'new',
  PACKED: 'packed',
  READY_PICKUP: 'readypick-up',
  DELIVERED: 'delivered',
  OUT_OF_STOCK: 'outofstock',
  RETURN_INITIATED: 'returninitiated',
  RETURN_RECEIVED: 'returnreceived',
  RETURNED: 'returned',
  CANCELLED: 'cancelled',
  RETURN_REJECTED: 'return_rejected',
  SOFTDATA_UPLOAD: 'softdata_upload',
  ASSIGN_TO_WORKER: 'assigntoworker',
  UNASSIGN_WORKER: 'unassignworker',
  PICK_UP_STARTED: 'pickup_started',
  PICK_UP_COMPLETED: 'pickup_completed',
  REACHED_DESTINATION: 'reacheddestination',
  ATTEMPTED: 'attempted',
  RTO_ASSIGN_TO_WORKER: 'rto_assigntoworker',
  RTO_REACHED_DESTINATION: 'rto_reacheddestination',
  RTO_DELIVERED: 'rto_delivered',
  RETURN_REQUESTED: 'returnrequested',
  PICK_UP: 'pickedup',
  SHIPPED: 'shipped',
  FAILED_ATTEMPT: 'failed_attempt',
  PROCESSING: 'Processing',
  OUT_FOR_DELIVERY: 'outfordelivery',
  ORDER_DELIVERED: 'orderdelivered',
  SUCCESS: 'success',
  RETURN_REJECTED2: 'returnrejected',
  DELIVERY_FAILED: 'deliveryfailed',
  PICKED_UP: 'picked up',
  PICK_UP_SCHEDULED: 'pickupscheduled',
  RETURN_RECEIVED2: 'returnreceived',
  PROCESSING2: 'processing',
  PENDING: 'pending',
} as const;

/** Converts a reported state to the form of `ORDER_STATUS_TYPE`: "Out for Delivery" becomes "outfordelivery". */
export const statusKey = (status?: string | null) => status?.replaceAll(' ', '').toLowerCase() ?? '';

const { OPEN, NEW, PACKED, READY_PICKUP, ASSIGN_TO_WORKER, UNASSIGN_WORKER } = ORDER_STATUS_TYPE;
const { SOFTDATA_UPLOAD, CANCELLED, OUT_OF_STOCK } = ORDER_STATUS_TYPE;
/** The states of a product that hasn't left the pharmacy. */
const notSent: readonly string[] = [
  OPEN,
  NEW,
  PACKED,
  READY_PICKUP,
  ASSIGN_TO_WORKER,
  UNASSIGN_WORKER,
  SOFTDATA_UPLOAD,
  CANCELLED,
  OUT_OF_STOCK,
];

/** @public Whether any product of an order has left the pharmacy. */
export const isOrderNotInProcess = (items: readonly { product_status?: string }[]) =>
  items.some(({ product_status }) => !notSent.includes(statusKey(product_status)));

/** The flags of an order are booleans or texts: "false" and "0" mean false. */
export const getBoolianValue = (flag: unknown) => Boolean(flag) && flag !== 'false' && flag !== '0';

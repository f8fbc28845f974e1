import {
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { Order } from '../data/order';
import type { TrackedDelivery } from '../shared/OrderTrackingModal';
import type { TrackedPackage } from './logic/packages';
import type {
  CancellationParams,
  CancelOrderParams,
  ConfirmationParams,
  OrderParams,
  ReturnParams,
} from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** If a link has opened the page, its back button leads to the home page. */
    MyOrders: (ScreenViewParams & { isFromQuickLink?: boolean; isFromOSC?: boolean }) | undefined;
    MyOrderDetails: OrderParams;
    /** With `isFromHome`, the page has a link to the order. */
    OrderTrackingDetails: { item: TrackedDelivery & Partial<TrackedPackage>; isFromHome?: boolean };
    Cancellation: CancellationParams;
    CancelMyOrder: CancelOrderParams;
    CancellationConfirmation: ConfirmationParams;
    ReturnOrder: ReturnParams;
    ReturnOrderConfirmation: ConfirmationParams;
    ReturnOrderStatus: { orderDetails: Order };
  }
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;

/** This page is in the home tab too, because links open it there. */
export const orderPage: ScreenEntry = {
  name: 'MyOrderDetails',
  getContentId: ({ order_id }) => order_id,
  screen: async () => (await import('./screens/MyOrderDetails')).MyOrderDetails,
  initialParams: { screen_name: 'order details', page_type: 'order details page', pellio_category },
};

export const orderScreens: readonly ScreenEntry[] = [
  {
    name: 'MyOrders',
    screen: async () => (await import('./screens/MyOrders')).MyOrders,
    initialParams: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_ORDER_LIST,
      page_type: 'my orders page',
      pellio_category,
    },
  },
  orderPage,
  {
    name: 'OrderTrackingDetails',
    screen: async () => (await import('./screens/OrderTrackingDetails')).OrderTrackingDetails,
  },
  {
    name: 'Cancellation',
    screen: async () => (await import('./screens/Cancellation')).Cancellation,
  },
  {
    name: 'CancelMyOrder',
    screen: async () => (await import('./screens/CancelMyOrder')).CancelMyOrder,
  },
  {
    name: 'CancellationConfirmation',
    screen: async () => (await import('./screens/Confirmations')).CancellationConfirmation,
  },
  {
    name: 'ReturnOrder',
    screen: async () => (await import('./screens/ReturnOrder')).ReturnOrder,
  },
  {
    name: 'ReturnOrderConfirmation',
    screen: async () => (await import('./screens/Confirmations')).ReturnOrderConfirmation,
  },
  {
    name: 'ReturnOrderStatus',
    screen: async () => (await import('./screens/ReturnOrderStatus')).ReturnOrderStatus,
  },
];

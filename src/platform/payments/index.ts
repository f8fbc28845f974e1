import { showHostedPage } from './hostedPage';
import type { GatewayOrder, PaymentPageResult } from './types';

/**
 * Asks for a new card and takes the money. The payment service's SDK, which has its own sheet on phones, will be
 * connected here. Until then, the service's web page is used.
 */
export const initiateCardPayment = (order: GatewayOrder): Promise<PaymentPageResult> => showHostedPage(order);

import { showHostedPage } from './hostedPage';
import type { GatewayOrder, PageEnding } from './types';

/**
 * Takes the number of a new card, and the money. Its SDK plugs in here, with a sheet of its own on phones; until then the
 * payment service's page stands in for it.
 */
export const initiateCardPayment = (order: GatewayOrder): Promise<PageEnding> => showHostedPage(order);

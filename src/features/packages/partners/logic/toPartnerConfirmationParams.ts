import type { PartnerConfirmationParams } from '../../params';

/**
 * Adds the result of the payment. Pages outside this repository pass only the payment, if there was one, and open the
 * confirmation only after a success.
 */
export const toPartnerConfirmationParams = (params: PartnerConfirmationParams): PartnerConfirmationParams =>
  params.end ? params : { ...params, end: params.savedCardResponse ? 'paid' : 'unpaid' };

import type { PartnerEndParams } from '../../params';

/** Pages outside this repository name the payment, if there was one, and not how it has ended: it has worked. */
export const endOfBooking = (given: PartnerEndParams): PartnerEndParams =>
  given.end ? given : { ...given, end: given.savedCardResponse ? 'paid' : 'unpaid' };

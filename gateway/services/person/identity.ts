/*
 * Collects addresses, saved products, saved cards and loyalty points into one answer, as far as
 * the query asks for them with the exact text "true". The id in the path has to belong to the
 * account or its family, but addresses and points are read for the account holder even if it names
 * a relative.
 */
import { patientIdsOf } from '../../accounts.ts';
import { savedCardsOf } from '../../bookings/savedCards.ts';
import { getSavedProducts } from '../../pharmacy/lists.ts';
import { notYours } from '../../refusals.ts';
import type { Service } from '../../routers.ts';
import { isMembershipLinked, pointsOf } from '../loyalty/loyalty.ts';
import { noCardsText } from '../payment/savedCards.ts';

/** Returns the sections of a person's data that the query asks for. */
export const identity: Service = ({ patients }, endpoints) => {
  patients.get(`${endpoints.BASE_URL}${endpoints.IDENTITY_SERVICE_BASE_URL}:id`, call => {
    const { state, account, pathParams, query, now, translate } = call;
    if (!patientIdsOf(account).includes(pathParams.id!)) throw notYours();
    // Undefined means that a section wasn't asked for, and JSON leaves it out. An empty list means
    // that it was asked for and holds nothing.
    const sections: Record<string, unknown[] | undefined> = {
      addresses: query.address === 'true' ? (state.addresses[account.patientId] ?? []) : undefined,
      wishListItems: query.wishlist === 'true' ? getSavedProducts(call) : undefined,
      savedCards: query.savedCards === 'true' ? savedCardsOf(state, account, now) : undefined,
    };
    // True only if cards were asked for and there are none. Otherwise it is undefined or false,
    // and spreading either into the answer adds no message.
    const isWithoutCards = sections.savedCards && !sections.savedCards.length;
    const points = pointsOf(call, [account.patientId]);
    const isCollecting =
      call.country === 'AE' && isMembershipLinked(call, account.patientId) && points.availablePoints > 0;
    const card = { cardNumber: `PL${account.patientId}`, conversion: 10 };
    const secureDetails = query.loyaltyPoints === 'true' && isCollecting ? { ...points, ...card } : undefined;
    return {
      body: { ...sections, secureDetails },
      ...(isWithoutCards && { message: translate(noCardsText) }),
    };
  });
};

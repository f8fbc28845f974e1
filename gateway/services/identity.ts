import { patientIdsOf } from '../accounts.ts';
import type { Service } from '../doors.ts';
import { notYours } from '../refusals.ts';

/** What many features show of a person, by sections. */
export const identity: Service = ({ visitors, patients }, at) => {
  const { BASE_URL } = at;

  patients.get(`${BASE_URL}${at.IDENTITY_SERVICE_BASE_URL}:id`, ({ account, path, query }) => {
    if (!patientIdsOf(account).includes(path.id!)) {
      throw notYours();
    }
    const sections = {
      addresses: query.address,
      wishListItems: query.wishlist,
      savedCards: query.savedCards,
    };
    const wanted = Object.entries(sections).filter(([, isWanted]) => isWanted === 'true');
    return { body: Object.fromEntries(wanted.map(([section]) => [section, []])) };
  });

  patients.get(BASE_URL + at.GET_USER_ADDRESS_API, () => ({ data: [] }));

  patients.put(BASE_URL + at.MERGE_CART_DETAILS, ({ account }) => ({
    status: 200,
    body: { cart_id: `cart-${account.patientId}`, total_quantity: 0 },
  }));

  visitors.post(BASE_URL + at.OUT_OF_SERVICE, ({ state, body }) => {
    state.areaLeads.push(body);
    return { message: 'saved' };
  });
};

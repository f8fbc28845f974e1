/*
 * Answers with the sections that the query asks for, each as an empty list, once the id in the
 * path proves to be one of the account's patient ids.
 */
import { patientIdsOf } from '../accounts.ts';
import type { Service } from '../doors.ts';
import { notYours } from '../refusals.ts';

/** What many features show of a person, by sections. */
export const identity: Service = ({ patients }, at) => {
  patients.get(`${at.BASE_URL}${at.IDENTITY_SERVICE_BASE_URL}:id`, ({ account, path, query }) => {
    if (!patientIdsOf(account).includes(path.id!)) throw notYours();
    const sections = {
      addresses: query.address,
      wishListItems: query.wishlist,
      savedCards: query.savedCards,
    };
    // Only the exact text 'true' selects a section; others are left out of the body.
    const wanted = Object.entries(sections).filter(([, isWanted]) => isWanted === 'true');
    return { body: Object.fromEntries(wanted.map(([section]) => [section, []])) };
  });
};

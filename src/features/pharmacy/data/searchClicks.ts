/*
 * Builds a click report from the user manager and the last stored search answer, and sends it
 * without making the caller wait. Nothing is sent unless the manager says that the user came from
 * a suggestion.
 */
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { suggestions, type ProductClick } from './suggestions';

/** Reports which search result was opened or bought, to improve the search. Failures are ignored. */
export function reportSearchClick(clickType: ProductClick['clickType'], clickedOn: string) {
  const manager = UserManager.getInstance();
  if (!manager.getIsFromSuggestion()) return;
  // This is false for a plain product click, so `requestFrom` below falls back to the pharmacy's
  // search type, as it does for an empty origin.
  const from = clickType === 'ADD_TO_CART' && manager.getClickRequestFrom();
  const click: ProductClick = {
    correlationId: store.getState().userReducer.searchTermResponse?.correlationId,
    clickType,
    type: 'products',
    moduleType: SEARCH_TYPE.EPHARMACY,
    clickedOn,
    requestFrom: from || SEARCH_TYPE.EPHARMACY,
  };
  const params = userZoneValueSendToAPIs(click, false, true) as ProductClick;
  // Without the catch, a failed report would surface as an unhandled rejection.
  sendRequest(suggestions.commands.searchTermProductInsertion, { params }).catch(() => {});
}

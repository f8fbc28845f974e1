/*
 * Checks the name and the fields of each address event. Every entry pairs a call with the event it
 * should send, and most calls share one set of route parameters.
 */
import { checkEvents } from '../../../../testing/events';
import * as send from './addresses';

/**
 * Covers both outcomes of the fallback in `pageFields`: the inner `screen_name` 'checkout' wins
 * over 'cart', while the empty inner `page_type` gives way to 'cart page'.
 */
const params = {
  screen_name: 'cart',
  page_type: 'cart page',
  referrer_page: 'home',
  dynamic_props: { screen_name: 'checkout', page_type: '' },
};
const page = { page_type: 'cart page', screen_name: 'checkout', referrer_page: 'home' };
/**
 * Also expected where the call names no business line, so `zeko` has to be the default too.
 */
const inCore = { ...page, pellio_category: 'zeko' };

// The list of addresses differs from the other steps: it reads `pellio_category` from the route
// parameters, which lack it here, so it expects an empty text and not the default.
checkEvents({
  'the user begins to add an address': [
    () => send.analyticsAddNewAddress(params, 'zeko'),
    'add_address',
    inCore,
  ],
  'the user edits an address': [() => send.analyticsEditAddress(params, 'zeko'), 'edit_address', inCore],
  'the user chooses an address, without a business line': [
    () => send.analyticsSelectAddress(params),
    'select_address',
    inCore,
  ],
  'the user confirms a place on a map that was opened without parameters': [
    () => send.analyticsConfirmLocationSelected(undefined, 'epharmacy'),
    'confirm_location_selected',
    { pellio_category: 'epharmacy' },
  ],
  'the user sees the list of addresses, without a business line': [
    () => send.analyticsAddressList(params),
    'address_list',
    { ...page, pellio_category: '' },
  ],
  'the user wants another delivery address': [
    () => send.analyticsChangeLocation(params),
    'change_location',
    inCore,
  ],
  'the user removes an address': [() => send.analyticsRemoveAddress(params), 'address_removed', page],
  'the user saves an address': [
    () => send.analyticsSaveAddressDetailsSuccess('new', params),
    'save_address_details_success',
    { ...page, address_type: 'new' },
  ],
  "an address can't be saved": [
    () =>
      send.analyticsSaveAddressDetailsError(
        { error: 'No zone', params, addressType: 'existing', errType: 'api' },
        'zeko',
      ),
    'save_address_details_error',
    { ...page, error: 'No zone', err_type: 'api', address_type: 'existing', pellio_category: 'zeko' },
  ],
});

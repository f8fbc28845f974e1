import { checkEvents } from '../../../../testing/events';
import * as send from './addresses';

const params = {
  screen_name: 'cart',
  page_type: 'cart page',
  referrer_page: 'home',
  dynamic_props: { screen_name: 'checkout', page_type: '' },
};
const page = { page_type: 'cart page', screen_name: 'checkout', referrer_page: 'home' };
const inCore = { ...page, pellio_category: 'zeko' };

checkEvents({
  'a new address': [() => send.analyticsAddNewAddress(params, 'zeko'), 'add_address', inCore],
  'an address to change': [() => send.analyticsEditAddress(params, 'zeko'), 'edit_address', inCore],
  'an address chosen, without a business line': [
    () => send.analyticsSelectAddress(params),
    'select_address',
    inCore,
  ],
  'a place on the map, opened without parameters': [
    () => send.analyticsConfirmLocationSelected(undefined, 'epharmacy'),
    'confirm_location_selected',
    { pellio_category: 'epharmacy' },
  ],
  'the list of addresses, without a business line': [
    () => send.analyticsAddressList(params),
    'address_list',
    { ...page, pellio_category: '' },
  ],
  'a wish for another place': [() => send.analyticsChangeLocation(params), 'change_location', inCore],
  'an address removed': [() => send.analyticsRemoveAddress(params), 'address_removed', page],
  'an address saved': [
    () => send.analyticsSaveAddressDetailsSuccess('new', params),
    'save_address_details_success',
    { ...page, address_type: 'new' },
  ],
  'an address not saved': [
    () =>
      send.analyticsSaveAddressDetailsError(
        { error: 'No zone', params, addressType: 'existing', errType: 'api' },
        'zeko',
      ),
    'save_address_details_error',
    { ...page, error: 'No zone', err_type: 'api', address_type: 'existing', pellio_category: 'zeko' },
  ],
});

import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_LOG_EVENT_ADDRESS, GA_LOG_EVENT_LOCATION } from '@/base/analytics/names/pharmacyEvents';
import { getSelectedCategoryName } from '../category';
import { defineEvent } from '../eventTable';

/** The page on which the user began. `params` is the name of the argument that contains the parameters of its route. */
const pageFields = <const Params extends string>(params: Params) =>
  ({
    page_type: { from: `${params}.dynamic_props.page_type`, or: { from: `${params}.page_type` } },
    screen_name: { from: `${params}.dynamic_props.screen_name`, or: { from: `${params}.screen_name` } },
    referrer_page: { from: `${params}.referrer_page` },
  }) as const;

const businessLine = ({ category }: { category?: string }) => getSelectedCategoryName(category);

const step = (event: string) =>
  defineEvent(
    event,
    { ...pageFields('params'), pellio_category: businessLine },
    { argumentNames: ['params', 'category'] },
  );

export const analyticsAddNewAddress = step(GA_LOG_EVENT_ADDRESS.ADD_ADDRESS);
export const analyticsEditAddress = step(GA_LOG_EVENT_ADDRESS.EDIT_ADDRESS);
export const analyticsSelectAddress = step(GA_LOG_EVENT_ADDRESS.SELECT_ADDRESS);
/** The user wants a delivery to another address. */
export const analyticsChangeLocation = step(GA_LOG_EVENT_LOCATION.CHANGE_LOCATION);
/** The user confirms the place under the map's pin. */
export const analyticsConfirmLocationSelected = step(GA_LOG_EVENT_ADDRESS.CONFIRM_LOCATION_SELECTED);

/** The user sees the saved addresses to choose from. */
export const analyticsAddressList = defineEvent(
  GA_RX_PREORDER.ADDRESS_LIST,
  { ...pageFields('params'), pellio_category: { from: 'params.pellio_category', or: '' } },
  { argumentNames: ['params'] },
);

export const analyticsRemoveAddress = defineEvent(
  GA_LOG_EVENT_ADDRESS.ADDRESS_REMOVED,
  pageFields('params'),
  {
    argumentNames: ['params'],
  },
);

export const analyticsSaveAddressDetailsSuccess = defineEvent(
  GA_LOG_EVENT_ADDRESS.SAVE_ADDRESS_DETAILS_SUCCESS,
  { ...pageFields('params'), address_type: { from: 'addressType' } },
  { argumentNames: ['addressType', 'params'] },
);

/** Takes a record about the failure, then the business line. */
export const analyticsSaveAddressDetailsError = defineEvent(
  GA_LOG_EVENT_ADDRESS.SAVE_ADDRESS_DETAILS_ERROR,
  {
    ...pageFields('failure.params'),
    error: { from: 'failure.error' },
    err_type: { from: 'failure.errType' },
    address_type: { from: 'failure.addressType' },
    pellio_category: businessLine,
  },
  { argumentNames: ['failure', 'category'] },
);

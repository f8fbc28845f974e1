import { GA_INSURANCE } from '@/base/analytics/names/checkoutEvents';
import { eventFrom, same } from '../eventTable';

/** Somebody begins to add an insurance card. */
export const analyticsAddNewInsuramce = eventFrom(
  GA_INSURANCE.ADD_INSURANCE,
  same('screen_name', 'page_type', 'pellio_category', 'type'),
);

export const analyticsAddNewInsuramceSucess = eventFrom(
  GA_INSURANCE.ADD_INSURANCE_SUCCESS,
  same(
    'screen_name',
    'page_type',
    'option',
    'pellio_category',
    'insurance_provider',
    'insurance_network',
    'type',
  ),
);

export const analyticsAddNewInsuramceError = eventFrom(
  GA_INSURANCE.ADD_INSURANCE_ERROR,
  same('screen_name', 'page_type', 'pellio_category', 'error', 'err_type', 'option', 'type'),
);

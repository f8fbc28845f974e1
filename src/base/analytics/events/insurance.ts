/*
 * Declares the events for adding an insurance card: the start, the success and the failure. Each
 * passes `copyFields` a list of field names, and no value is computed or given a default here.
 */
import { GA_INSURANCE } from '@/base/analytics/names/checkoutEvents';
import { defineEvent, copyFields } from '../eventTable';

/** The user begins to add an insurance card. */
export const analyticsAddNewInsuramce = defineEvent(
  GA_INSURANCE.ADD_INSURANCE,
  copyFields('screen_name', 'page_type', 'pellio_category', 'type'),
);

export const analyticsAddNewInsuramceSucess = defineEvent(
  GA_INSURANCE.ADD_INSURANCE_SUCCESS,
  copyFields(
    'screen_name',
    'page_type',
    'option',
    'pellio_category',
    'insurance_provider',
    'insurance_network',
    'type',
  ),
);

export const analyticsAddNewInsuramceError = defineEvent(
  GA_INSURANCE.ADD_INSURANCE_ERROR,
  copyFields('screen_name', 'page_type', 'pellio_category', 'error', 'err_type', 'option', 'type'),
);

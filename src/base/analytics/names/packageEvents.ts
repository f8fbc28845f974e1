/*
 * Holds the event names for finding, booking, paying for and sharing packages, and the texts that
 * describe a package or its list.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * The payment texts 'add_payment_info_initiated' and 'add_payment_info_status' also occur in the
 * checkout events, so the name alone doesn't tell a package from another purchase. A failed
 * payment does differ: 'payment_cancelled_or_failed' here, 'payment_cancelled_failed' there.
 */
export const GA_LOG_EVENT_PACKAGES = fixedNames({
  PACKAGE_BOOKING: 'package_booking',
  PACKAGE_BOOKING_ERROR: 'package_booking_error',
  SELECT_PACKAGE: 'select_package',
  FILTER_CLICK: 'filter_click',
  SHARE_PACKAGE: 'share_package',
  SHARE_PACKAGE_DETAILS: 'share_package_details',
  SHARE_PRODUCT_DETAILS: 'share_product_details',
  VIEW_PACKAGE: 'view_package',
  INFO_POPUP_VIEWED: 'info_popup_viewed',
  ADD_PACKAGE_TO_CART: 'add_package_to_cart',
  CHECK_PACKAGE_DETAILS_CLICK: 'check_package_details_click',
  VIEW_MY_PACKAGE_DETAILS: 'view_my_package_details',
  CANCEL_PACKAGE: 'cancel_package',
  REBOOK_PACKAGE: 'rebook_package',
  REBOOK_APPOINTMENT_CLICK: 'rebook_appointment_click',
  BEGIN_CHECKOUT_PACKAGE: 'begin_checkout_package',
  ADD_PAYMENT_INFO_STATUS: 'add_payment_info_status',
  ADD_PAYMENT_INFO_INITIATED: 'add_payment_info_initiated',
  CONFIRM_PACKAGE_CLICK: 'confirm_package_click',
  CONTACT_CALL_CENTER: 'contact_call_center',
  paymentCancelledOrFailed: 'payment_cancelled_or_failed',
});

export const GA_PACKAGE_LIST_NAME = 'Health Package';
/**
 * Lower case, unlike the list name above; reports compare texts exactly.
 */
export const CLINIC_PACKAGE = 'clinic package';
export const HOME_SAMPLE_COLLECTION_PACKAGE = 'home sample collection package';
export const PELLIO_EXCLUSIVE = 'pellio exclusive';

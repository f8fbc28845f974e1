/*
 * Groups the event names of the pharmacy, care at home and the search by the part of the app that
 * sends them. The groups are independent constants, yet several hold the same text, for example
 * 'select_item' for products and for the search. Such events arrive under one name, and only their
 * parameters can tell them apart. Changing a text in one group therefore splits an event that
 * reports now count as one.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

// Events of the pharmacy, care at home and the search. A few texts differ from their keys, since the marketing service
// recognises these events by their texts.

export const GA_LOG_EVENT_CHECKOUT = fixedNames({
  ADD_PAYMENT_INFO: 'add_payment_info',
  ADD_PAYMENT_INFO_INITIATED: 'add_payment_info_initiated',
  ADD_PAYMENT_INFO_STATUS: 'add_payment_info_status',
  APPLY_COUPON: 'coupon_applied',
  BEGIN_CHECKOUT: 'begin_checkout',
  CANCEL_APPOINTMENT: 'cancel_appointment',
  CHANGE_LOCATION: 'change_location',
  CHECKOUT_PAY: 'checkout_pay',
  GENDER_PREFERENCE: 'gender_preference',
  HOMECARE_BOOKING: 'homecare_booking',
  HOMECARE_BOOKING_ERROR: 'homecare_booking_error',
  PAYMENT_CANCELLED_FAILED: 'payment_cancelled_failed',
  PHARMACY_PAY: 'pharmacy_pay',
  PURCHASE: 'purchase',
  REBOOK_CONSULTATION: 'rebook_consultation_click',
  REFUND: 'refund',
  REMOVE_COUPON: 'remove_coupon',
  RESCHEDULE_APPOINTMENT: 'reschedule_appointment',
  SLOT_SELECTION: 'slot_selection',
  SLOT_SELECTION_ERROR: 'slot_selection_error',
  UPLOAD_DOCUMENTS: 'upload_documents',
  UPLOAD_DOCUMENTS_ERROR: 'upload_documents_error',
  VIEW_CART: 'view_cart',
  VIEW_MORE_SLOTS: 'view_more_slots',
});

/**
 * `SHARE_PRODUCT_DETAIL` and `SHARE_PRODUCT_DETAILS` are two separate events whose texts differ by
 * one letter. `NOTIFY_ME_ON_CLICK` is sent as 'notify_me_button_click'.
 */
export const GA_LOG_EVENT_PRODUCT = fixedNames({
  ADD_TO_CART: 'add_to_cart',
  ADD_TO_WISHLIST: 'add_to_wishlist',
  BUNDLE_DEAL_CLICK: 'bundle_deal_click',
  CLICK_SHARE: 'click_share',
  EYE_POWER_ERROR: 'eye_power_error',
  EYE_POWER_TOGGLE: 'eye_power_toggle',
  NOTIFY_ME_ON_CLICK: 'notify_me_button_click',
  PROCEED_TO_CHECKOUT_CLICK: 'proceed_to_checkout_click',
  REMOVE_FROM_CART: 'remove_from_cart',
  REMOVE_FROM_WISHLIST: 'remove_from_wishlist',
  SELECT_ITEM: 'select_item',
  SHARE_PRODUCT_DETAIL: 'share_product_detail',
  SHARE_PRODUCT_DETAILS: 'share_product_details',
  UPSELLING_POPUP_DISMISSED: 'upselling_popup_dismissed',
  UPSELLING_POPUP_VIEWED: 'upselling_popup_viewed',
  VIEW_ALL_LINK_CLICK: 'view_all_link_click',
  VIEW_ITEM: 'view_item',
  VIEW_ITEM_LIST: 'view_item_list',
});

/**
 * The two scanner events are distinct: one is for the click, the other for a scan that fails.
 */
export const GA_LOG_EVENT_SEARCH = fixedNames({
  BARCODE_SCANNER_CLICK: 'barcode_scanner_click',
  BARCODE_SCAN_ERROR: 'barcode_scan_error',
  SEARCH: 'search',
  SEARCH_BAR_CLICK: 'search_bar_click',
  SELECT_ITEM: 'select_item',
});

/**
 * 'upload_documents_error' is also a checkout event, so both uploads count under one name.
 */
export const GA_LOG_EVENT_UPLOAD_RX = fixedNames({
  ERX_NUMBER: 'erx_number',
  INSTRUCTION_SCREEN: 'instruction_screen',
  REQUEST_CONSULTATION: 'request_consultation',
  RX_CHECKOUT: 'rx_checkout',
  UPLOAD_DOCUMENTS_ERROR: 'upload_documents_error',
  UPLOAD_RX_STEP_1: 'upload_rx_step_1',
  UPLOAD_RX_STEP_2: 'upload_rx_step_2',
});

export const GA_LOG_EVENT_ADDRESS = fixedNames({
  ADDRESS_REMOVED: 'address_removed',
  ADD_ADDRESS: 'add_address',
  CONFIRM_LOCATION_SELECTED: 'confirm_location_selected',
  EDIT_ADDRESS: 'edit_address',
  SAVE_ADDRESS_DETAILS_ERROR: 'save_address_details_error',
  SAVE_ADDRESS_DETAILS_SUCCESS: 'save_address_details_success',
  SELECT_ADDRESS: 'select_address',
});

/**
 * The text of `TRACK_NOW` is 'track_order', so look for that in reports and not for the key.
 */
export const GA_MY_ORDERS = fixedNames({
  ALL_ORDER: 'all_order',
  ORDER_DETAIL: 'order_detail',
  ORDER_DETAIL_OVERVIEW: 'order_detail_overview',
  RETURNS: 'returns',
  TRACK_NOW: 'track_order',
});

/**
 * `ITEM_SELECTED` is 'item_selected' and isn't the same event as 'select_item' of the products and
 * the search. Callers have to use the key `UPLOAD_PRESCRIPTIOM` as it is spelled; the text sent is
 * 'upload_prescription'.
 */
export const GA_LOG_EVENT_HOME = fixedNames({
  BANNER_CLICK: 'banner_click',
  BANNER_IMPRESSION: 'banner_impression',
  BRAND_ITEM_CLICKED: 'brand_item_clicked',
  CATEGORY_CLICK: 'category_click',
  ITEM_SELECTED: 'item_selected',
  SCREEN_VIEW: 'screen_view',
  UPLOAD_PRESCRIPTIOM: 'upload_prescription',
});

export const GA_REFERRAL = fixedNames({
  REFERRAL_CODE_COPIED: 'referral_code_copied',
  SHARE_REFERRAL_LINK: 'share_referral_link',
});

/**
 * 'banner_click' is the same text as in the home events above, so clicks from both places add up
 * under one name.
 */
export const GA_LOG_EVENT_DOD = fixedNames({
  BANNER_CLICK: 'banner_click',
  BOOK_LATER_CLICK: 'book_later_click',
  WELCOME_CONTINUE_CLICK_ERROR: 'welcome_continue_click_error',
});

export const GA_LOG_EVENT_VELMO_HOME = fixedNames({ DOCTOR_CARD_CLICK: 'doctor_card_click' });
/**
 * The packages and the general search use 'filter_click' too.
 */
export const GA_LOG_EVENT_FILTER = fixedNames({ FILTER_CLICK: 'filter_click' });
/**
 * `CATEGORY_CLICK` repeats the text of the home events; 'category_view_all' exists only in this
 * group.
 */
export const GA_LOG_EVENT_CATEGORIES = fixedNames({
  CATEGORY_CLICK: 'category_click',
  CATEGORY_VIEW_ALL: 'category_view_all',
});
/**
 * Equal to `GA_LOG_EVENT_CHECKOUT.CHANGE_LOCATION`, so a change during checkout and one elsewhere
 * share a name.
 */
export const GA_LOG_EVENT_LOCATION = fixedNames({ CHANGE_LOCATION: 'change_location' });
/** @public */
export const GA_LOG_EVENT_ERROR = fixedNames({ API_ERROR: 'api_error' });

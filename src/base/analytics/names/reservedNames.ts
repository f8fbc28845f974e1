/*
 * Keeps texts for home page sections, page views, booking steps, vital signs and banners as plain
 * constants without any logic. Keys and texts often follow different patterns, so a text can't be
 * worked out from its key. Several texts differ only in an ending, a capital or a blank, and count
 * as different names.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

// Further names that exist in the reports. Nothing sends them at present, so they have a module of their own, which
// nothing has to load.

export const IAPharmacyConst = fixedNames({
  kPopular_categories: 'popular categories',
  kShopbybrands: 'Brand',
  kTopDeals: 'Top Specialties',
  kNewArrivals: 'New Arrivals',
  kEssentialProducts: 'Personal Care Essentials',
  kRecentlySaved: 'Recently Saved',
});

/**
 * `kPopular_categories` and `kTopDeals` have the same texts as in the pharmacy's object above, so
 * 'Top Specialties' alone doesn't show which of the two it came from.
 */
export const IAConst = fixedNames({
  kPopular_categories: 'popular categories',
  kTopDeals: 'Top Specialties',
  kBestSellers: 'Best Sellers',
  kCategories: 'Category',
});

/**
 * The text is in camel case like its key, unlike the page names with blanks elsewhere.
 */
export const Screen_name = fixedNames({
  quickBooking: 'quickBooking',
});

/** The blank at the end is part of the name. */
export const ACCOUNT_PAGE = fixedNames({
  accountpage: 'accountpage ',
});

/**
 * Some keys are near twins with different texts: `kListingPageViewed` is 'listing_page_viewed' and
 * `listingPageViewed` is 'listing_page_view', while `VELMO_HOME` is 'VelmoCore Home Page' and
 * `kVELMO_HOME` is 'VelmoCore'. `kBannerNavigation` ends in '_common', which keeps it apart from
 * the 'banner_navigation_click' of the banner events.
 */
export const INSIDER_COMMON_EVENT = fixedNames({
  kBottomNavigation: 'bottom_navigation',
  kAppFirstTimeInstall: 'app_install',
  kAppLaunch: 'app_launch',
  kLogOut: 'logout',
  kPromotionBannerClick: 'promotion_banner_click_common',
  kBannerNavigation: 'banner_navigation_click_common',
  kProfileCompletion: 'profile_completion',
  kHomePageViewed: 'homepage_viewed',
  VELMO_HOME: 'VelmoCore Home Page',
  EPHARMACY_HOME: 'Pharmacy Home page',
  TELECONSULT_HOME: 'TeleConsultaton Home Page',
  kUpcomingAppointment_Order: 'upcoming_appointment_order',
  kLogin: 'login',
  kGuest_user: 'guest_user',
  kListingPageViewed: 'listing_page_viewed',
  listingPageViewed: 'listing_page_view',
  kSearchResultViewed: 'search_result_page_viewed',
  kVELMO_HOME: 'VelmoCore',
  kEPHARMACY_HOME: 'EPharmacy',
  kTELECONSULT_HOME: 'TeleConsultation',
  kInstantGPHomePage: 'instantgp_home_page',
  kPageViewInstantGP: 'page_view_instantgp',
  kProfileView: 'profile_page_viewed',
  kProfileSubmitClicked: 'profile_submit_button_clicked',
  kCreateProfileClicked: 'create_profile_button_clicked',
  kAppointmentPageView: 'appointments_page_view',
  kAllSpecialityPageView: 'all_specialities_page_viewed',
  kDoctorDetailPageView: 'doctor_details_page_viewed',
  kDoctorListPageView: 'doctor_listing_page_viewed',
  kSearchClicked: 'search_tab_clicked',
  kRegistrationStarted: 'registration_started',
  kRegistrationComplete: 'complete_registration',
  kSearched: 'searched',
  INSTANT_GP_DOCTOR: 'instantgp_doctorpage',
  PACKAGE_LISTING_PAGE_VIEW: 'package_listing_page_view',
  BOOK_PACKAGE_STEP_0: 'book_package_step_0',
  BOOK_PACKAGE_STEP_1: 'book_package_step_1',
  BOOK_PACKAGE_STEP_2: 'book_package_step_2',
  CONFIRMATION_PACKAGE: 'confirmation_package',
  PACKAGE_SELECT_DETAILS_PAGE: 'package_select_details_page',
  PACKAGE_BOOKING_PAGE_VIEW: 'package_booking_page_view',
  PACKAGE_CLINIC_LISTING_PAGE: 'package_clinic_listing_Page',
  PACKAGE_DETAILS_PAGE_VIEW: 'package_details_page_view',
  RX_UPLOAD: 'rx_upload_button_clicked',
  INSTANT_GP_CONSULTATION: 'instantgp_consult_button_clicked',
});

export const INSIDER_PAGE_NAME = fixedNames({ CLINIC_LIST_PAGE: 'clinic list page' });

/**
 * The texts follow the snake case of events except for `Bookingpage`, whose text equals its key.
 */
export const BOOKING_PAGE = fixedNames({
  Bookingpage: 'Bookingpage',
  bookingTageInsurancePayTabClicked: 'booking_stage_insurance_pay_tab_clicked',
  bookingStageInsuranceAdded: 'booking_stage_insurance_added',
  paymentOptionClicked: 'payment_option_clicked',
  bookingstageclickaddnewInsurance: 'booking_stage_click_add_new_insurance',
});

/**
 * The plain name, '_success' and '_error' are separate events, so attempts and outcomes can be
 * counted apart.
 */
export const GA_VITAL_SIGNS = fixedNames({
  ENTER_VITAL_SIGNS: 'enter_vital_signs',
  ENTER_VITAL_SIGNS_SUCCESS: 'enter_vital_signs_success',
  ENTER_VITAL_SIGNS_ERROR: 'enter_vital_signs_error',
});

/**
 * Goes with lists of packages like `GA_PACKAGE_LIST_NAME`, but tells the kind of list and not its
 * name.
 */
export const GA_PACKAGE_LIST_TYPE = 'Product carousel';

/**
 * Each text equals its key, except that `INSTANT_BOOKING_BANNER` has '_1' at the end.
 */
export const BANNERS = fixedNames({
  HERO_BANNER: 'HERO_BANNER',
  PROMOTIONAL_BANNER: 'PROMOTIONAL_BANNER',
  TWOINONE_BANNER: 'TWOINONE_BANNER',
  QUICK_BANNER: 'QUICK_BANNER',
  INSTANT_BOOKING_BANNER: 'INSTANT_BOOKING_BANNER_1',
});

export const followUpAppointmenntType = 'Follow Up Booking';

/**
 * A label in title case, so it doesn't equal a lower-case text such as 'all profiles'.
 */
export const ALL_PROFILE_LABEL = 'All Profiles';

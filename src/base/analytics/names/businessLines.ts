/*
 * Holds the texts that name business lines and account pages, and two ready-made category fields.
 * Letter case is part of a text: `CATEGORY_EPHARMACY` gives "Epharmacy" but `PHARMACY_CATEGORY`
 * gives "epharmacy", so swapping them would split one category in two wherever case counts. Keys
 * aren't unique by text either, since `CATEGORY_VELMO_CORE` and `CATEGORY_ZEKO` both give "zeko".
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/** Business lines, and the account pages behind the tab bar. */
export const GA_TABBAR_EVENT = fixedNames({
  PRIMARY_MENU_CLICK: 'primary_menu_click',
  CATEGORY_VELMO_CORE: 'zeko',
  CATEGORY_ZEKO: 'zeko',
  CATEGORY_KSA: 'ksa zeko',
  CATEGORY_TELECONSULT: 'Doctor consult',
  CATEGORY_EPHARMACY: 'Epharmacy',
  CATEGORY_DOD: 'DOD',
  PAGE_VELMO_HOME: 'Velmo Home',
  PAGE_MY_RECORDS: 'My Record',
  PAGE_MY_FAMILY_MEMBERS: 'Family Members',
  PAGE_MY_FAMILY_MEMBERS_DETAIL: 'Family Member Detail',
  PAGE_MY_INSURANCE: 'insurance',
  PAGE_ADD_INSURANCE: 'add Insurance',
  PAGE_MANAGE_PAYMENT: 'Manage Payment',
  PAGE_SETTINGS: 'Settings',
  PAGE_NOTIFICATION_SETTINGS: 'Notification Settings',
  PAGE_CHANGE_PASSWORD: 'Change Password',
  PAGE_MY_PROFILE: 'My Profile',
  PAGE_COMPLETE_PROFILE: 'Complete Profile',
  PAGE_EDIT_PROFILE: 'Edit Profile',
  PAGE_ADD_FAMILY_MEMBERS: 'Add Family Member',
  PAGE_EDIT_FAMILY_MEMBERS: 'Edit Family Member',
  PAGE_APPOINTMENTS: 'Appointments',
  PAGE_APPOINTMENTS_LISTING: 'Appointments Listing',
  PAGE_APPOINTMENT_DETAILS: 'Appointment Details',
  APPOINTMENT_DETAILS: 'Appointment Details Page',
  PAGE_MY_DOCTORS: 'My Doctors',
  PAGE_SHOPPING_LIST: 'wishlist shopping',
  PAGE_DOD_INFORMATION: 'InstantGP Information',
  PAGE_DOD_INTERMEDIATE: 'InstantGP Intermediate',
  PAGE_DOD_CHECKOUT: 'InstantGP Checkout',
  Velmo_Core_Secure_Points_Registration: 'Velmo Core Secure Points Registration',
  Velmo_Core_Secure_Points_Bottomsheet: 'Velmo Core Secure Points Bottomsheet',
  TELECONSULTATION_CATEGORY: 'doctor consult',
  PHARMACY_CATEGORY: 'epharmacy',
  HOMECARE_CATEGORY: 'homecare',
});

/** The packages of the partner clinics. */
export const CAREVIA_CATEGORY = fixedNames({ pellio_category: 'carevia' });
/**
 * The key is itself the field name, so the object can be spread into an event's fields. Its text
 * equals `PHARMACY_CATEGORY`, not the capitalised `CATEGORY_EPHARMACY`.
 */
export const AE_CATEGORY = fixedNames({ pellio_category: 'epharmacy' });

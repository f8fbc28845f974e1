/** Enlarges the touch area of a header's left icon. */
export const HIT_SLOP_LEFT_ICON = { top: 12, bottom: 12, left: 16, right: 16 } as const;

/** The `type` in a navigator's state. */
export const NAVIGATION_TYPE = { STACK: 'stack' } as const;

/** The types of images that users can attach, by their names in the photo library. */
export const IMAGE_SUPPORT_TYPE = { PNG: 'image/png', JPG: 'image/jpg', JPEG: 'image/jpeg' } as const;

/** The screens that ask a guest to sign in. They open again after the sign-in. */
export const PRE_LOGIN_SCREEN = {
  FAMILY_MEMBER_VIEW: 'FamilyMemberView',
  MY_DOCTOR: 'MyDoctor',
  LOYALTY_DASHBOARD: 'LoyaltyDashboard',
  REPORTS_VIEW: 'ReportsView',
  MOUNJARO: 'MounjaroLanding',
  MY_INSURANCE: 'MyInsurance',
  MY_PAYMENTS: 'MyPayments',
  MY_PACKAGES: 'MyPackages',
  HOMECARE_CART: 'HCCart',
} as const;

/** How the user has signed in. This is stored on the device. */
export const LOGIN_TYPE = { BIOMETRIC: 'biometric' } as const;

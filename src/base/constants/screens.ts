/** Enlarges the touch area of the left icon of a header. */
export const HIT_SLOP_LEFT_ICON = { top: 12, bottom: 12, left: 16, right: 16 } as const;

/** What a navigator's state calls its kind. */
export const NAVIGATION_TYPE = { STACK: 'stack' } as const;

/** Pictures that can be attached, as the photo library names their kind. */
export const IMAGE_SUPPORT_TYPE = { PNG: 'image/png', JPG: 'image/jpg', JPEG: 'image/jpeg' } as const;

/** The pages from which a guest is sent to sign in, and comes back to. */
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

/** How somebody signed in, kept on the device. */
export const LOGIN_TYPE = { BIOMETRIC: 'biometric' } as const;

/** Where a link was opened. */
export const DEEPLINK_FROM = {
  ADJUST: 'Adjust',
  NOTIFICATION: 'NOTIFICATION',
  /** Opened inside the app. */
  NORMAL: 'NORMAL',
  ANY_DEEPLINK_OUTSIDE_APP: 'ANY_DEEPLINK_OUTSIDE_APP',
  /** The screen of the link replaces all other screens. */
  AFTER_LOGIN: 'AFTER_LOGIN',
} as const;

export type LinkOrigin = (typeof DEEPLINK_FROM)[keyof typeof DEEPLINK_FROM];

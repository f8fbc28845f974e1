/** From where a link was opened. */
export const DEEPLINK_FROM = {
  ADJUST: 'Adjust',
  NOTIFICATION: 'NOTIFICATION',
  /** Followed inside the application. */
  NORMAL: 'NORMAL',
  ANY_DEEPLINK_OUTSIDE_APP: 'ANY_DEEPLINK_OUTSIDE_APP',
  /** Its screen takes the place of all others. */
  AFTER_LOGIN: 'AFTER_LOGIN',
} as const;

export type LinkOrigin = (typeof DEEPLINK_FROM)[keyof typeof DEEPLINK_FROM];

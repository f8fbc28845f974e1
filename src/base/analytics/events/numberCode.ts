import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { defineEvent } from '../eventTable';

// The code by which somebody shows that a mobile number is theirs.

export const analyticsCodeSent = defineEvent(GA_PROFILE.RESENT_OTP, {});
export const analyticsCodeRight = defineEvent(GA_PROFILE.VERIFY_OTP, {});
export const analyticsCodeWrong = defineEvent(GA_PROFILE.OTP_ERROR, {});

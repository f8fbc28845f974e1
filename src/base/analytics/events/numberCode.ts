import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { defineEvent } from '../eventTable';

// The code that proves that a mobile number belongs to the user.

export const analyticsCodeSent = defineEvent(GA_PROFILE.RESENT_OTP, {});
export const analyticsCodeAccepted = defineEvent(GA_PROFILE.VERIFY_OTP, {});
export const analyticsCodeRejected = defineEvent(GA_PROFILE.OTP_ERROR, {});

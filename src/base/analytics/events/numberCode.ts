import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { eventFrom } from '../eventTable';

// The code by which somebody shows that a mobile number is theirs.

export const analyticsCodeSent = eventFrom(GA_PROFILE.RESENT_OTP, {});
export const analyticsCodeRight = eventFrom(GA_PROFILE.VERIFY_OTP, {});
export const analyticsCodeWrong = eventFrom(GA_PROFILE.OTP_ERROR, {});

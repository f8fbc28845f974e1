import { GA_REFERRAL } from '@/base/analytics/names/pharmacyEvents';
import { eventFrom, same } from '../eventTable';

const referral = same('screen_name', 'page_type', 'referrer_page', 'pellio_category', 'referral_code');

/** The invitation is shared. */
export const analyticsInviteForReferrals = eventFrom(GA_REFERRAL.SHARE_REFERRAL_LINK, referral);
export const analyticsCopyReferralCode = eventFrom(GA_REFERRAL.REFERRAL_CODE_COPIED, referral);

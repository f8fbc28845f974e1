import { GA_REFERRAL } from '@/base/analytics/names/pharmacyEvents';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { focusedScreenWithReferrer } from '@/base/navigation/ref';
import { defineComputedEvent, defineEvent, copyFields } from '../eventTable';

const referral = copyFields('screen_name', 'page_type', 'referrer_page', 'pellio_category', 'referral_code');

/** The invitation is shared. */
export const analyticsInviteForReferrals = defineEvent(GA_REFERRAL.SHARE_REFERRAL_LINK, referral);
export const analyticsCopyReferralCode = defineEvent(GA_REFERRAL.REFERRAL_CODE_COPIED, referral);

/** What all reports on invitations say of the page. */
export const invitingPage = () => ({ ...focusedScreenWithReferrer(), pellio_category: 'epharmacy' });

/** The banner that invites to bring friends along, with one's own code once there is one. */
const banner = (referral_code: string) => ({
  ...invitingPage(),
  referral_code_generated: String(!!referral_code),
  referral_code,
});
export const analyticsReferralBannerSeen = defineComputedEvent('referral_banner_impression', banner);
export const analyticsReferralBannerClick = defineComputedEvent('referral_banner_click', banner);

export const analyticsReferralCode = defineComputedEvent(
  'generate_referral_code_click',
  (referral_code?: string) => ({
    ...invitingPage(),
    referral_code,
  }),
);

interface Earned {
  totalEarn?: number;
  successfulReferral?: number;
}
export const analyticsReferralRewards = defineComputedEvent(
  'referral_rewards_card_click',
  (earned: Earned) => ({
    ...invitingPage(),
    rewards_earned: earned.totalEarn,
    successful_referrals: earned.successfulReferral,
    currency: getMarketCurrency(),
  }),
);

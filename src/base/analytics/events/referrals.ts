/*
 * Reports what the user does with invitations to friends. The events for sharing and copying take
 * their fields, page included, from the caller. The computed ones ask for the focused screen
 * themselves at the moment of the report, through `referralPageFields`, and add their own values
 * to it.
 */
import { GA_REFERRAL } from '@/base/analytics/names/pharmacyEvents';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { focusedScreenWithReferrer } from '@/base/navigation/ref';
import { defineComputedEvent, defineEvent, copyFields } from '../eventTable';

/**
 * Callers supply these under the same names, the category too, since nothing here fills in the
 * page for them.
 */
const referralFields = copyFields(
  'screen_name',
  'page_type',
  'referrer_page',
  'pellio_category',
  'referral_code',
);

/** The user shares the invitation. */
export const analyticsInviteForReferrals = defineEvent(GA_REFERRAL.SHARE_REFERRAL_LINK, referralFields);
export const analyticsCopyReferralCode = defineEvent(GA_REFERRAL.REFERRAL_CODE_COPIED, referralFields);

/** Fields about the page, for all events about invitations. */
export const referralPageFields = () => ({ ...focusedScreenWithReferrer(), pellio_category: 'epharmacy' });

/** The banner that asks the user to invite friends. It contains the user's code once there is one. */
const bannerFields = (referral_code: string) => ({
  ...referralPageFields(),
  referral_code_generated: String(!!referral_code),
  referral_code,
});
/**
 * The code 'AB12' gives referral_code_generated 'true'; an empty code gives 'false' and is still
 * sent along.
 */
export const analyticsReferralBannerSeen = defineComputedEvent('referral_banner_impression', bannerFields);
export const analyticsReferralBannerClick = defineComputedEvent('referral_banner_click', bannerFields);

/**
 * The code may be missing here, and no separate field tells whether one exists.
 */
export const analyticsReferralCode = defineComputedEvent(
  'generate_referral_code_click',
  (referral_code?: string) => ({
    ...referralPageFields(),
    referral_code,
  }),
);

interface Rewards {
  /**
   * Passed on unchanged, so an unknown amount stays undefined and doesn't turn into 0.
   */
  totalEarn?: number;
  successfulReferral?: number;
}
export const analyticsReferralRewards = defineComputedEvent(
  'referral_rewards_card_click',
  (rewards: Rewards) => ({
    ...referralPageFields(),
    rewards_earned: rewards.totalEarn,
    successful_referrals: rewards.successfulReferral,
    currency: getMarketCurrency(),
  }),
);

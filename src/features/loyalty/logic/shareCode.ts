/*
 * Offers the two actions for a referral code: sharing an invitation and copying the code. Both
 * report to analytics with the same fields, but at different moments.
 */
import {
  analyticsCopyReferralCode,
  analyticsInviteForReferrals,
  referralPageFields,
} from '@/base/analytics/events/referrals';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import { copyText } from '@/platform/clipboard';
import { successToast } from '@/server/network/toasts';

const getAnalyticsParams = (referral_code: string) => ({ ...referralPageFields(), referral_code });

/** Shares an invitation with the code, the friend's discount, and a link that contains the code. */
export async function shareCode(code: string, amount?: number) {
  // Reported before the share dialog is requested, so the event doesn't depend on whether the user
  // completes it.
  analyticsInviteForReferrals(getAnalyticsParams(code));
  // Encoding keeps the code a single query value: "A&B" becomes "A%26B".
  const invitation = {
    couponGenerated: code,
    domain: `${DYNAMIC_WEBSITE_URL()}online-pharmacy?referral=${encodeURIComponent(code)}`,
  };
  // Compares with `undefined`, so an amount of 0 still selects the message with a price.
  const message =
    amount === undefined
      ? getLocalizedText('ReferralLanding.shareCode', invitation)
      : getLocalizedText('ReferralLanding.shareMessage', {
          ...invitation,
          referrerAmount: getPriceWithCurrency(amount, getMarketCurrency()),
        });
  await shareText(message);
}

/** Copies a code to the clipboard. */
export async function copyCode(code: string) {
  // Awaited first: if copying fails, neither the event nor the success message follows.
  await copyText(code);
  analyticsCopyReferralCode(getAnalyticsParams(code));
  successToast(getLocalizedText('Button.couponCopiedAlert'));
}

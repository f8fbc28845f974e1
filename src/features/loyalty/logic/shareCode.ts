import {
  analyticsCopyReferralCode,
  analyticsInviteForReferrals,
  invitingPage,
} from '@/base/analytics/events/referrals';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import { copyText } from '@/platform/clipboard';
import { successToast } from '@/server/network/toasts';

const told = (referral_code: string) => ({ ...invitingPage(), referral_code });

/** Sends the invitation: the code, what it brings to the friend, and a link that has the code too. */
export async function shareCode(code: string, amount?: number) {
  analyticsInviteForReferrals(told(code));
  const invitation = {
    couponGenerated: code,
    domain: `${DYNAMIC_WEBSITE_URL()}online-pharmacy?referral=${encodeURIComponent(code)}`,
  };
  const message =
    amount === undefined
      ? getLocalizedText('ReferralLanding.shareCode', invitation)
      : getLocalizedText('ReferralLanding.shareMessage', {
          ...invitation,
          referrerAmount: getPriceWithCurrency(amount, getMarketCurrency()),
        });
  await shareText(message);
}

/** Keeps a code to be entered elsewhere. */
export async function copyCode(code: string) {
  await copyText(code);
  analyticsCopyReferralCode(told(code));
  successToast(getLocalizedText('Button.couponCopiedAlert'));
}

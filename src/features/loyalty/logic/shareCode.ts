import { Share } from 'react-native';
import { analyticsCopyReferralCode, analyticsInviteForReferrals } from '@/base/analytics/events/referrals';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { marketCurrency } from '@/base/helpers/marketCurrency';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { focusedScreen } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { copyText } from '@/platform/clipboard';
import { errorMessageToast, successToast } from '@/server/network/toasts';

const told = (referral_code: string) => ({
  referrer_page: '',
  pellio_category: 'epharmacy',
  ...focusedScreen(),
  referral_code,
});

/** Sends the invitation with the code and what it brings. */
export async function shareCode(code: string, amount?: number) {
  analyticsInviteForReferrals(told(code));
  const message = getLocalizedText('ReferralLanding.shareMessage', {
    couponGenerated: code,
    referrerAmount: amount === undefined ? '' : getPriceWithCurrency(amount, marketCurrency()),
    domain: DYNAMIC_WEBSITE_URL(),
  });
  try {
    await Share.share({ message });
  } catch (error) {
    // A browser calls it a failure too when somebody has thought better of it.
    if ((error as Error).name !== 'AbortError') errorMessageToast((error as Error).message);
  }
}

/** Keeps a code to be entered elsewhere. */
export async function copyCode(code: string) {
  await copyText(code);
  analyticsCopyReferralCode(told(code));
  successToast(getLocalizedText('Button.couponCopiedAlert'));
}

/*
 * Offers the button that shares the code, followed by the one that leads to the home page. The
 * code and the discount are passed on to shareCode, and the component keeps no state of its own.
 */
import { openHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { shareCode } from '../logic/shareCode';

const { REFERRALS } = PharmacyAutomationIds;

interface Props {
  /** Undefined if there is no code to share. */
  code?: string;
  /** The friend's discount. */
  amount?: number;
}

/** The buttons that share the code and open the home page. */
export function InviteActions({ code, amount }: Props) {
  const t = useText();
  // An empty code hides the share button just like an undefined one, while the home button is
  // shown in either case. The amount may be undefined and doesn't affect which buttons appear.
  return (
    <>
      {!!code && (
        <ThemedSubmitButton
          icon={CommonImages.ICON_SHARE}
          title={t('ReferralLanding.referNow')}
          onPress={() => void shareCode(code, amount)}
          textAutomationID={renderAutomationIDs(REFERRALS.INVITE_BUTTON)}
          imageAutomationID={renderAutomationIDs(REFERRALS.SHARE_ICON)}
        />
      )}
      <ThemedTransparentButton
        title={t('ReferralLanding.goToHome')}
        onPress={openHome}
        textAutomationID={renderAutomationIDs(REFERRALS.HOME_REDIRECTION_BUTTON)}
      />
    </>
  );
}

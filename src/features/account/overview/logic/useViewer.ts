import { use } from 'react';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { RouteContext } from '@/base/navigation/RouteContext';
import { accountHolderId, signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { checkPatientInTavrinHis, profiles } from '@/features/person/data/profiles';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { Viewer } from './visibleRows';

/** The person who looks at the account page, and what is switched on for them. */
export function useViewer(): Viewer {
  const user = useSelector(signedInAccount);
  const hospital = useSelector((state: RootState) => profiles.slots.checkPatientInTavrinHis(state).data);
  // Some rows are for patients of our hospitals alone, whether they have been to the pharmacy or not.
  useOptionalQuery(useSelector(accountHolderId) || null, userId =>
    sendRequest(checkPatientInTavrinHis, { params: { userId } }),
  );
  const referral = useSelector((state: RootState) => state.velmocore.referralEligibility?.data);
  const isReferralOpen = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_APP_REFERRAL,
    keys: [FLAG_KEYS.REFERRAL_ENABLED],
  });
  const hidden = useEndFlagObject<Viewer['hidden']>({
    flag: FLAGSMITH_FLAGS.APP_COMMON,
    keys: [FLAG_KEYS.HIDDEN_ACCOUNT_ROWS],
  });
  const { selectedBusinessUnit } = use(RouteContext);
  const switches = App_Common_Configs.APP_CONFIG_FLAGS?.app_common;
  return {
    isGuest: !user.userId,
    hospital,
    isCareMember: user.isCDPMember === true,
    mayRefer: Boolean(isReferralOpen) && referral?.referralEligibility === true,
    hasPoints: switches?.isSecurePointsEnabled === true,
    hasWishList: switches?.isWishlistEnabled === true,
    hidden,
    selectedKey: selectedBusinessUnit && `MODULE_${selectedBusinessUnit}`,
  };
}

/*
 * Collects what `visibleRows` needs to know about the user from the store, the feature flags and
 * the current route. It also requests the hospital record for the account holder, and skips this
 * when there is no holder. Values that haven't arrived count as false in the strict comparisons,
 * so optional rows stay hidden until their data is there.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { RouteContext } from '@/base/navigation/RouteContext';
import { accountHolderId, signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { checkPatientInTavrinHis, profiles } from '@/features/person/data/profiles';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import type { Viewer } from './visibleRows';

/** The conditions that decide which rows of the account page the user sees. */
export function useViewer(): Viewer {
  const user = useSelector(signedInAccount);
  // The record is read from the store, and the result of the query below is not used directly.
  // Until there is data, a signed-in user doesn't see rows that require it.
  const hospitalRecord = useSelector(
    (state: RootState) => profiles.slots.checkPatientInTavrinHis(state).data,
  );
  // Some rows are only for patients of the hospitals. Customers of the pharmacy alone don't see them.
  useOptionalQuery(useSelector(accountHolderId) || null, userId =>
    sendRequest(checkPatientInTavrinHis, { params: { userId } }),
  );
  const referralEligibility = useSelector((state: RootState) => state.velmocore.referralEligibility?.data);
  const isReferralEnabled = useEndFlagObject({
    flag: FLAGSMITH_FLAGS.AE_APP_REFERRAL,
    keys: [FLAG_KEYS.REFERRAL_ENABLED],
  });
  // The value comes from a flag, so its type is not checked here. `visibleRows` ignores it unless
  // it is an array.
  const hiddenRows = useEndFlagObject<Viewer['hiddenRows']>({
    flag: FLAGSMITH_FLAGS.APP_COMMON,
    keys: [FLAG_KEYS.HIDDEN_ACCOUNT_ROWS],
  });
  const { selectedBusinessUnit } = use(RouteContext);
  // A plain object and not a hook, so reading it doesn't subscribe the component to later changes.
  const appFlags = App_Common_Configs.APP_CONFIG_FLAGS?.app_common;
  // The selected key must have the form of the tiles' `componentKey`: the unit `AT` becomes
  // `MODULE_AT`. Without a unit it stays empty and no tile is marked.
  return {
    isGuest: !user.userId,
    hospitalRecord,
    isCareMember: user.isCDPMember === true,
    canReferFriends: Boolean(isReferralEnabled) && referralEligibility?.referralEligibility === true,
    hasPoints: appFlags?.isSecurePointsEnabled === true,
    hasWishList: appFlags?.isWishlistEnabled === true,
    hiddenRows,
    selectedKey: selectedBusinessUnit && `MODULE_${selectedBusinessUnit}`,
  };
}

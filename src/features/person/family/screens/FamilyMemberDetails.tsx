/*
 * Shows one family member, with ways to edit, renew and remove. The record is taken from the query
 * if it has been read, else from the account's list, else from the route's parameters. A refusal
 * that is not transient hides all three and has the list refreshed. The header starts a removal,
 * the dialog at the end of the page confirms it, and success leaves the screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { signedInAccount } from '@/base/store/patient';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { refreshProfiles } from '@/features/person/data/profileList';
import { readProfile } from '@/features/person/profile/logic/readProfile';
import { isTransientError } from '@/server/network/send';
import { useQuery } from '@/server/network/useQuery';
import { MemberHeader } from '../components/MemberHeader';
import { MemberOverview } from '../components/MemberOverview';
import { RemovalQuestion } from '../components/RemovalQuestion';
import { useRemoval } from '../logic/useRemoval';

const view = {
  screenName: GA_TABBAR_EVENT.PAGE_MY_FAMILY_MEMBERS_DETAIL,
  pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
  category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** The profile of a family member. Until the whole record has been read, the page shows the data of the list. */
export function FamilyMemberDetails({ route: { params } }: ScreenProps<'FamilyMemberDetails'>) {
  const { isFocused, navigate } = useNavigation();
  const id = params.userProfile.resource.id!;
  const { userProfileList: profiles } = useSelector(signedInAccount);
  const query = useQuery(id, readProfile);
  // The removal may finish after the user has moved on; going back then would leave a screen that
  // has nothing to do with it.
  const removal = useRemoval(() => isFocused() && goBackOrHome());
  // Reading again when the screen is shown picks up changes made on the edit form, from which the
  // user returns here.
  useOnVisible(() => {
    analyticsScreenView(view);
    query.refetch();
  });

  // A member who has left the family stays hidden, even if the next attempt finds no network.
  const [isRefused, setIsRefused] = useState(false);
  // Set during rendering instead of in an effect, so that React renders again before the refused
  // member is shown. The check of isRefused keeps this from repeating endlessly. A transient error
  // does not count, and the listed data stays in view.
  if (query.error && !isTransientError(query.error) && !isRefused) setIsRefused(true);
  if (query.data && isRefused) setIsRefused(false);
  useEffect(() => {
    if (isRefused)
      refreshProfiles({ showLoader: false }).catch(() => {
        // The list is read again whenever the user returns to the app.
      });
  }, [isRefused]);

  // The list follows the store, so it goes before the parameters, which still hold the profile as
  // it was when the screen was opened.
  const listedProfile = getSelectedProfileItem(profiles, id) ?? params.userProfile;
  // While refused this is undefined, which also takes away the removal dialog and leaves QueryBody
  // with the error and no data.
  const member = isRefused ? undefined : (query.data ?? listedProfile.resource);
  // Passes on the listed profile, not the full record, because the form reads the record again by
  // its id. The overview passes true, which marks a renewal.
  const edit = (isEmirateExpired?: boolean) =>
    navigate('AddEditFamilyMember', { userProfile: listedProfile, isEmirateExpired });
  return (
    <Screen
      header={<MemberHeader member={member} onBack={goBackOrHome} onEdit={edit} onRemove={removal.ask} />}
    >
      <QueryBody query={{ ...query, data: member }}>
        {patient => <MemberOverview member={patient} onRenew={() => edit(true)} />}
      </QueryBody>
      {member && <RemovalQuestion removal={removal} />}
    </Screen>
  );
}

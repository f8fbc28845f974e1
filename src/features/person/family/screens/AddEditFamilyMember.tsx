/*
 * Shows the member form, either for a stored profile or for a fresh record. An id in the route's
 * parameters selects editing: the profile is read through a query, and the form is rendered from
 * its result. Without an id the form begins at once with a record made from the account holder's
 * data.
 */
import { useEffect, useState } from 'react';
import { analyticsAddFamilyMemberInitiation } from '@/base/analytics/events/family';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { readProfile } from '@/features/person/profile/logic/readProfile';
import { useQuery } from '@/server/network/useQuery';
import { MemberForm } from '../components/MemberForm';
import { createMemberRecord } from '../logic/createMemberRecord';
import type { MemberFormParams } from '../params';

const { CATEGORY_ZEKO } = GA_TABBAR_EVENT;

/**
 * The screen view is sent in both cases, the initiation event only when a member is added. The
 * category is set after the spread, so it replaces one that analyticsData may carry.
 */
function reportOpened({ userProfile, analyticsData }: MemberFormParams) {
  if (!userProfile) analyticsAddFamilyMemberInitiation({ ...analyticsData, pellioCategory: CATEGORY_ZEKO });
  analyticsScreenView({
    screenName: userProfile ? GA_SCREEN_VIEW.EDIT_FAMILY_MEMBER : '',
    pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
    category: CATEGORY_ZEKO,
  });
}

/** The screen that adds a member to the family, or edits one. */
export function AddEditFamilyMember({ route }: ScreenProps<'AddEditFamilyMember'>) {
  const t = useText();
  const params: MemberFormParams = route.params ?? {};
  const id = params.userProfile?.resource.id;
  const title = t(id ? 'EditProfile.EditProfile' : 'CompleteProfile.AddFamilyMember');
  // The initializer runs once per mount, so a later change in the store does not swap the record
  // under a form that is being filled in.
  const [newRecord] = useState(createMemberRecord);
  // Hooks cannot be called conditionally, so a new member passes null in place of an id.
  const query = useQuery(id ?? null, readProfile);
  // The empty dependency list reports the opening once per mount, not again when the parameters or
  // the form change.
  useEffect(() => reportOpened(params), []);
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      {id ? (
        <QueryBody query={query}>{patient => <MemberForm patient={patient} params={params} />}</QueryBody>
      ) : (
        <MemberForm patient={newRecord} params={params} />
      )}
    </Screen>
  );
}

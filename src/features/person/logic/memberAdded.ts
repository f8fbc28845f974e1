import type { Patient } from 'fhir/r4';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getLocalizedText } from '@/base/texts/text';
import { keepProfile } from '@/features/person/data/profileList';
import { leaveSteps } from '@/features/person/logic/leaveSteps';
import { successToast } from '@/server/network/toasts';
import type { AddedFrom } from './addedFrom';
import { memberEventsFrom } from './memberEvents';

/**
 * Called when the hospital has saved a new member. Continues with what they were added for, unless the user has left
 * the form.
 */
export function memberAdded(member: Patient, params: AddedFrom, isHere: boolean) {
  memberEventsFrom(params.analyticsData).added();
  keepProfile(member);
  const { refreshWhenAddProfile, fromSwitchProfile } = params;
  if (isHere) {
    leaveSteps();
    if (fromSwitchProfile) store.dispatch(sessionCreators.setProfileSwitch(member.id));
  }
  if (isHere && refreshWhenAddProfile)
    refreshWhenAddProfile(store.getState().userReducer.loggedInUser.userProfileList, member);
  else if (refreshWhenAddProfile !== null) successToast(getLocalizedText('FamilyMembers.AddMemberCompleted'));
}

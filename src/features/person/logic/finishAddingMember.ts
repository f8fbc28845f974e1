import type { Patient } from 'fhir/r4';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { storeProfile } from '@/features/person/data/profileList';
import { closeProfileForms } from '@/features/person/logic/closeProfileForms';
import { successToast } from '@/server/network/toasts';
import type { AddMemberContext } from './addMemberContext';
import { memberEventsFrom } from './memberEvents';

/**
 * Called when the hospital has saved a new member. Returns to the task for which the member was added, unless the user
 * has left the form.
 */
export function finishAddingMember(member: Patient, params: AddMemberContext, isOnForm: boolean) {
  memberEventsFrom(params.analyticsData).added();
  storeProfile(member);
  const { refreshWhenAddProfile, fromSwitchProfile } = params;
  if (isOnForm) {
    closeProfileForms();
    if (fromSwitchProfile) store.dispatch(sessionCreators.setProfileSwitch(member.id));
  }
  if (isOnForm && refreshWhenAddProfile)
    refreshWhenAddProfile(store.getState().userReducer.loggedInUser.userProfileList, member);
  else if (refreshWhenAddProfile !== null) successToast(getLocalizedText('FamilyMembers.AddMemberCompleted'));
}

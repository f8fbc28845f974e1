import type { Routes } from '@/base/navigation/routes';
import type { CommandCreator } from '@/server/network/requestRow';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import type { HospitalProfile } from '../data/profiles';
import type { AddMemberContext } from './addMemberContext';

interface SuggestionsAnswer {
  body?: HospitalProfile[];
}

interface Phone {
  mobileNumber?: string | number;
  /** The calling code, for a number that doesn't include one. */
  countryCode?: string | number;
}

type Target =
  | [route: 'FamilyProfileSuggestions', params: Routes['FamilyProfileSuggestions']]
  | [route: 'AddEditFamilyMember', params: Routes['AddEditFamilyMember']];

/**
 * Called before a member is added: looks for hospital profiles with this phone number, and opens the screen that offers
 * them, or else the empty form.
 */
export async function callFamilyMemberSuggestionsAPI(
  { mobileNumber, countryCode }: Phone,
  command: CommandCreator<{ mobile: string }, SuggestionsAnswer>,
  navigation: { navigate: (...to: Target) => void },
  extraParams?: AddMemberContext & { fromZekoFlow?: boolean },
  analyticsData?: AddMemberContext['analyticsData'],
) {
  const number = String(mobileNumber ?? '');
  const mobile = encodeURIComponent(number.includes('+') ? number : `${countryCode ?? ''}-${number}`);
  const params = { fromSwitchProfile: true, analyticsData, ...extraParams };
  let response: SuggestionsAnswer | undefined;
  try {
    response = await sendRequest(command, { mobile });
  } catch (error) {
    errorToast(error);
  }
  const body = response?.body;
  if (body?.length) navigation.navigate('FamilyProfileSuggestions', { response: { body }, ...params });
  else navigation.navigate('AddEditFamilyMember', params);
}

import type { Routes } from '@/base/navigation/routes';
import { errorToast } from '@/server/network/toasts';
import type { HospitalProfile } from '../data/profiles';
import type { AddedFrom } from './addedFrom';
import type { Creator } from '@/server/network/requestRow';
import { sendRequest } from '@/server/network/wrapper';

interface Found {
  body?: HospitalProfile[];
}

interface Phone {
  mobileNumber?: string | number;
  /** The calling code; it goes before a number that has none. */
  countryCode?: string | number;
}

type Target =
  | [route: 'FamilyProfileSuggestions', params: Routes['FamilyProfileSuggestions']]
  | [route: 'AddEditFamilyMember', params: Routes['AddEditFamilyMember']];

/**
 * Before a family member is added: looks for profiles that already have this phone number, and opens the screen to
 * choose among them, or the empty form.
 */
export async function callFamilyMemberSuggestionsAPI(
  { mobileNumber, countryCode }: Phone,
  command: Creator<{ mobile: string }, Found>,
  navigation: { navigate: (...to: Target) => void },
  extraParams?: AddedFrom & { fromZekoFlow?: boolean },
  analyticsData?: AddedFrom['analyticsData'],
) {
  const number = String(mobileNumber ?? '');
  const mobile = encodeURIComponent(number.includes('+') ? number : `${countryCode ?? ''}-${number}`);
  const params = { fromSwitchProfile: true, analyticsData, ...extraParams };
  let response: Found | undefined;
  try {
    response = await sendRequest(command, { mobile });
  } catch (error) {
    errorToast(error);
  }
  const body = response?.body;
  if (body?.length) navigation.navigate('FamilyProfileSuggestions', { response: { body }, ...params });
  else navigation.navigate('AddEditFamilyMember', params);
}

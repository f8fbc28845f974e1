import { failureToast } from '@/server/network/toasts';
import { velmoBaseInterceptorForAPI } from '@/server/network/wrapper';

interface Phone {
  mobileNumber?: string | number;
  /** The calling code; it goes before a number that has none. */
  countryCode?: string | number;
}

/**
 * Before a family member is added: looks for profiles that already have this phone number, and opens the screen to
 * choose among them, or the empty form.
 */
export async function callFamilyMemberSuggestionsAPI(
  { mobileNumber, countryCode }: Phone,
  /** Sends the question. */
  command: (options: any) => unknown,
  navigation: { navigate: (route: any, params?: any) => void },
  extraParams?: object,
  analyticsData?: unknown,
) {
  const number = String(mobileNumber ?? '');
  const mobile = encodeURIComponent(number.includes('+') ? number : `${countryCode ?? ''}-${number}`);
  const params = { fromSwitchProfile: true, analyticsData, ...extraParams };
  let response: any;
  try {
    response = await velmoBaseInterceptorForAPI(command, { mobile } as object);
  } catch (error) {
    failureToast(error);
  }
  if (response?.body?.length) navigation.navigate('FamilyProfileSuggestions', { response, ...params });
  else navigation.navigate('AddEditFamilyMember', params);
}

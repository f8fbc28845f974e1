/*
 * Says what is left of answers about signing in, confirming an e-mail address, and reading or
 * changing profiles. The rows are plain texts, so `keepBy` only picks fields by name and filters
 * no extensions. Braces decide how deep the picking goes: `body{ token }` lets a single field of
 * the body through, a bare `body` whatever the service puts there.
 */
import type { Promises } from './keep.ts';

/**
 * Stands alone for a single patient, and inside `resource` for a search. `extension` stays whole,
 * whatever addresses its entries have, because no row here uses `clinical`. Of a photo just the
 * `url` is kept, so a picture sent inline is dropped. A single record where a list is promised, as
 * for `name` or `telecom`, is left out.
 */
const patient =
  'resourceType id gender birthDate extension name[]{ text given family prefix } telecom[]{ system value } photo[]{ url } address[]{ text city country }';

/**
 * If the filter is called with `hasNulls`, an absent field becomes null on the level where it is
 * missing: an answer to `verifyOtp` without `loginOptions` gets `loginOptions: null`, not a record
 * full of nulls. Without `hasNulls` it simply stays absent.
 */
export const person: Promises = {
  'POST /api/auth/realms/:realm/v1/enable-biometric': 'status',
  'POST /api/auth/realms/:realm/v1/disable-biometric': 'status',
  'POST /api/auth/realms/:realm/v1/verifyBiometric': 'body{ token }',
  'GET /api/user-common-service/User/checkEmail': 'data{ isEmailExist } message',
  'POST /api/user-common-service/User/sendOTP': 'status',
  'GET /api/user-common-service/User/verifyOTP': 'verified emailAlreadyVerified',
  'POST /api/auth/realms/:realm/v1/verifyEmailPassword': 'body{ token }',
  'POST /api/auth/realms/:realm/v1/forgotEmailPassword': 'body{ otpTimer }',
  'POST /api/auth/realms/:realm/v1/resendPasswordCreationLink': 'body{ otpTimer resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v1/setEmailPassword': 'body{ token }',
  'POST /api/auth/realms/:realm/v1/sendEmailOtp': 'body{ otpLockTime }',
  'POST /api/auth/realms/:realm/v1/resendEmailOtp': 'body{ otpLockTime resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v1/verifyEmailOtp': 'body{ token }',
  'POST /api/auth/realms/:realm/v1/user/verify-attribute': 'body{ token }',
  'GET /api/patient-service-rest/patient':
    'body[]{ firstName gender nameInitials photo dateOfBirth hisSystemId }',
  'POST /api/patient-service-rest/patient/:id/associatedProfile': 'body[]{ id }',
  'GET /api/identity-service/v1/users/:id': 'body{ addresses wishListItems savedCards secureDetails }',
  'POST /api/user-common-service/v1/ocr': 'analyzeResult{ readResults[]{ lines[]{ words[]{ text } } } }',
  'POST /api/auth/realms/:realm/v1/setEmailPassword/internal': 'body{ message }',
  'POST /api/auth/realms/:realm/v1/updateEmailPassword': 'body{ message }',
  'GET /api/patient-service/Patient': `entry[]{ resource{ ${patient} } }`,
  'GET /api/patient-service/Patient/:id': patient,
  'POST /api/patient-service/Patient': patient,
  'PUT /api/patient-service/Patient/:id': patient,
  'DELETE /api/patient-service/Patient/:id': '',
  'GET /api/patient-service/his/Patient/:id': 'entry[]{ resource{ extension } }',
  'GET /api/patient-service/tavrin-his/Patient': 'userExistInTavrin message',
  'GET /api/auth/realms/:realm/v1/guestToken': 'body{ guestToken }',
  'POST /api/auth/realms/:realm/v1/guestToken': 'body{ guestToken }',
  'POST /api/auth/realms/:realm/v1/refreshToken': 'body',
  'POST /api/auth/realms/:realm/v1/logout': 'status',
  'POST /api/auth/realms/:realm/v1/sendOtp': 'body{ success otpLockTime }',
  'POST /api/auth/realms/:realm/v1/resendOtp': 'body{ success otpLockTime resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v2/verifyOtp':
    'body{ success otpLockTime message showRegistration authSessionId maskedEmail token loginOptions{ screenType resendPasswordLinkLockTime loginProviders[]{ providerName show social authUrl redirectUrl clientId scope acrValue } } }',
  'POST /api/auth/oauth/callback/:realm/v1/:provider':
    'body{ token showVerifyDOB errorCode errorMessage maskedEmail firstName lastName email provider userType birthYear nationality gender }',
  'POST /api/auth/realms/:realm/v1/registration': 'body',
};

/*
 * Describes the requests for sign-in, accounts, patient profiles and the lists of countries and
 * cities. A sign-in starts with a mobile number and a code. The answer to the code contains an
 * `authSessionId`, which the later steps, such as password, e-mail code, provider or registration,
 * send back together with the number, until an answer contains a token. Field lists and rules that
 * several requests share are constants, and the tables combine them when the module loads.
 */
import { withDuty, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { mobile } from './sharedFields.ts';

/**
 * Ties a later step to the sign-in that `verifyOtp` has begun. With it, `verifyEmailOtp` becomes
 * 'otpCode authSessionId' and then the fields of the number, whereas `verifyOtp` itself has only
 * the code and the number, because its session doesn't exist yet.
 */
const loginStep = `authSessionId ${mobile}`;

/**
 * Only steps within a sign-in contain `loginStep`. Setting a password from a link has a `tokenId`
 * instead, and changing a known password needs the current one. Patients can be requested in two
 * ways, by `mobile` or by `_query` and `userId`, and the `|` separates these. The names of the
 * biometric requests are exact, including `deviceID` for switching it off and `deviceId` for the
 * other two.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'POST /api/auth/realms/:realm/v1/sendOtp': mobile,
  'POST /api/auth/realms/:realm/v1/resendOtp': mobile,
  'POST /api/auth/realms/:realm/v2/verifyOtp': `otpCode ${mobile}`,
  'POST /api/auth/realms/:realm/v1/registration': `${loginStep} firstName lastName email roles gender nationality dob emailVerified`,
  'POST /api/auth/realms/:realm/v1/verifyEmailPassword': `password ${loginStep}`,
  'POST /api/auth/realms/:realm/v1/setEmailPassword': 'tokenId email password confirmPassword',
  'POST /api/auth/realms/:realm/v1/setEmailPassword/internal': 'email password confirmPassword',
  'POST /api/auth/realms/:realm/v1/updateEmailPassword': 'email currentPassword newPassword confirmPassword',
  'POST /api/auth/realms/:realm/v1/forgotEmailPassword': loginStep,
  'POST /api/auth/realms/:realm/v1/resendPasswordCreationLink': loginStep,
  'POST /api/auth/realms/:realm/v1/sendEmailOtp': loginStep,
  'POST /api/auth/realms/:realm/v1/resendEmailOtp': loginStep,
  'POST /api/auth/realms/:realm/v1/verifyEmailOtp': `otpCode ${loginStep}`,
  'POST /api/auth/realms/:realm/v1/user/verify-attribute': `attributeName value ${loginStep}`,
  'POST /api/auth/oauth/callback/:realm/v1/:provider': `provider code ${loginStep}`,
  'POST /api/auth/realms/:realm/v1/refreshToken': 'refreshToken',
  'POST /api/auth/realms/:realm/v1/logout': 'refreshToken',
  'POST /api/auth/realms/:realm/v1/enable-biometric': 'userId deviceId publicKey',
  'POST /api/auth/realms/:realm/v1/disable-biometric': 'deviceID',
  'POST /api/auth/realms/:realm/v1/verifyBiometric': 'deviceId signature',

  'GET /api/user-common-service/User/checkEmail': 'email',
  'POST /api/user-common-service/User/sendOTP': 'patientId phoneNumber email?',
  'GET /api/user-common-service/User/verifyOTP': 'code',
  'POST /api/user-common-service/v1/ocr': 'data',
  'GET /lists/v2/states': 'countryId',
  'GET /lists/v2/cities': 'countryId',

  'GET /api/patient-service/Patient': 'mobile | _query userId',
  'POST /api/patient-service/Patient':
    'resourceType name[]{ given family } gender birthDate telecom[]{ system value } extension{ visaStatus nationality }',
  'PUT /api/patient-service/Patient/:id': 'resourceType id',
  'GET /api/patient-service/tavrin-his/Patient': 'userId',
  'GET /api/patient-service-rest/patient': 'mobile',
  'POST /api/patient-service-rest/patient/:id/associatedProfile': '[]{ hisSystemId isSelectedProfile }',
};

/**
 * The profile as four answers contain it: directly for a single patient, and inside `entry[]{
 * resource{ } }` for the list. `address` has no `state` here, because the region is kept apart as
 * an added field.
 */
const patient =
  'resourceType id gender birthDate extension name[]{ text given family prefix } telecom[]{ system value } photo[]{ url } address[]{ text city country }';

/**
 * Has to be wrapped exactly like `patient`. In the list it becomes 'entry[]{ resource{ address[]{
 * state } } }', and for a single patient it stays at the top level. With another wrapper, the
 * region would belong to a different place than the rest of the address.
 */
const withRegion = 'address[]{ state }';
/**
 * Says what users see without `state`. City and district are lost too, although `city` is already
 * in the profile, so the region has to come back for the other two to be shown.
 */
const lostRegion =
  'When a user opens the profile again, the selected region is empty, and so are the city and the district.';

/**
 * Holds for creating and for changing a profile, since both can bring a new number. The proof is
 * the code that the service has sent, so a field in the request can't replace it.
 */
const confirmedNumber =
  'The service itself records that a user has confirmed another mobile number, when it gets the code that was sent to this number. A request that only claims it can be forged.';

/**
 * Belongs to the list only, where the members of a family come together in one answer. If a parent
 * and two children share a number, the parent alone has `isPrimary` with the value true, and the
 * sign-in can pick that entry.
 */
const profileStates =
  'The extension `status` is "verified", "pending verification", "incomplete profile", "under review" or "rejected", in any letter case. Otherwise the app doesn’t tell patients why they can’t book yet. In a family, only the account holder has the extension `isPrimary` with the value true, or nobody can sign in if several members have the same phone number.';

/**
 * Holds for the two requests that can add a person, `associatedProfile` and the creation of a
 * patient. Changing a patient doesn't need it, because its path already names the profile.
 */
const storedOnce =
  'A relative who is sent twice is stored once. Otherwise a lost answer adds the same person to the family again.';

/**
 * Used together with `confirmedNumber`. The code goes to the phone, not to the new address, so
 * access to a mailbox alone isn't enough to change the address of an account.
 */
const ownAddress =
  'A new e-mail address becomes valid after a code that was sent to the account’s phone, and the service informs the previous address.';

/**
 * Rules are joined with a space into one text: creating a patient has three, changing one has two.
 * Several answers only make sense with their request. `refreshToken` has to accept the same token
 * again until the new one is used, because the app can't know whether a lost answer contained a
 * successor. Registration solves the same problem with a session or the code AUTH-USR-0047, so a
 * repeated request doesn't end in a dead end. `resendOtp` adds `resendOtpLockTime` to what
 * `sendOtp` returns.
 */
export const answerFields = {
  'POST /api/auth/realms/:realm/v1/enable-biometric': 'status',
  'POST /api/auth/realms/:realm/v1/disable-biometric': 'status',
  'POST /api/auth/realms/:realm/v1/verifyBiometric': withDuty(
    'body{ token }',
    'The signature of a phone never changes. It becomes invalid when the user sets a new password.',
  ),
  'GET /api/user-common-service/User/checkEmail': 'data{ isEmailExist } message',
  'POST /api/user-common-service/User/sendOTP': 'status',
  'GET /api/user-common-service/User/verifyOTP': 'verified emailAlreadyVerified',
  'POST /api/auth/realms/:realm/v1/verifyEmailPassword': 'body{ token }',
  'POST /api/auth/realms/:realm/v1/forgotEmailPassword': withDuty(
    'body{ otpTimer }',
    'Links in e-mails begin with an address from the service’s own settings, and not with one from the request.',
  ),
  'POST /api/auth/realms/:realm/v1/resendPasswordCreationLink': 'body{ otpTimer resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v1/setEmailPassword': withDuty(
    'body{ token }',
    'A link is valid only for the account with the e-mail address in the link, because the user sees this address.',
  ),
  'POST /api/auth/realms/:realm/v1/sendEmailOtp': 'body{ otpLockTime }',
  'POST /api/auth/realms/:realm/v1/resendEmailOtp': 'body{ otpLockTime resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v1/verifyEmailOtp': 'body{ token }',
  'POST /api/auth/realms/:realm/v1/user/verify-attribute': withDuty(
    'body{ token }',
    'A birth date opens only the account of the number that has received the code, and the number of attempts is limited.',
  ),
  'GET /api/patient-service-rest/patient':
    'body[]{ firstName gender nameInitials photo dateOfBirth hisSystemId }',
  'POST /api/patient-service-rest/patient/:id/associatedProfile': withDuty('body[]{ id }', storedOnce),
  'GET /api/identity-service/v1/users/:id': 'body{ addresses wishListItems savedCards secureDetails }',
  'POST /api/user-common-service/v1/ocr': 'analyzeResult{ readResults[]{ lines[]{ words[]{ text } } } }',
  'POST /api/auth/realms/:realm/v1/setEmailPassword/internal': 'body{ message }',
  'POST /api/auth/realms/:realm/v1/updateEmailPassword': 'body{ message }',
  'GET /api/patient-service/Patient': withDuty(
    withAddedFields(`entry[]{ resource{ ${patient} } }`, `entry[]{ resource{ ${withRegion} } }`, lostRegion),
    profileStates,
  ),
  'GET /api/patient-service/Patient/:id': withAddedFields(patient, withRegion, lostRegion),
  'POST /api/patient-service/Patient': withDuty(
    withAddedFields(patient, withRegion, lostRegion),
    `${confirmedNumber} ${ownAddress} ${storedOnce}`,
  ),
  'PUT /api/patient-service/Patient/:id': withDuty(
    withAddedFields(patient, withRegion, lostRegion),
    `${confirmedNumber} ${ownAddress}`,
  ),
  'DELETE /api/patient-service/Patient/:id': '',
  'GET /api/patient-service/his/Patient/:id': 'entry[]{ resource{ extension } }',
  'GET /api/patient-service/tavrin-his/Patient': 'userExistInTavrin message',
  'GET /api/auth/realms/:realm/v1/guestToken': 'body{ guestToken }',
  'POST /api/auth/realms/:realm/v1/guestToken': 'body{ guestToken }',
  'POST /api/auth/realms/:realm/v1/refreshToken': withDuty(
    'body',
    'A backend on another origin exposes the `Date` header of its answers to POST requests to browsers. Without this header, the app doesn’t notice that the device’s clock is wrong. Held times, video calls and readings depend on the correct time. A refresh token can be sent again until its successor is used. Otherwise a lost answer signs the patient out.',
  ),
  'POST /api/auth/realms/:realm/v1/logout': 'status',
  'POST /api/auth/realms/:realm/v1/sendOtp': 'body{ success otpLockTime }',
  'POST /api/auth/realms/:realm/v1/resendOtp': 'body{ success otpLockTime resendOtpLockTime }',
  'POST /api/auth/realms/:realm/v2/verifyOtp': withDuty(
    'body{ success otpLockTime message showRegistration authSessionId maskedEmail token loginOptions{ screenType resendPasswordLinkLockTime loginProviders[]{ providerName show social authUrl redirectUrl clientId scope acrValue } } }',
    'The URL of each provider contains a `state` that can’t be guessed, so that forged answers are recognised. `providerName` is google, facebook, instagram or uaepass, or the button has no icon. `redirectUrl` is the app’s own page `/provider-sign-in` in browsers and `pellio://provider-sign-in` on phones, or users don’t return to the app.',
  ),
  'POST /api/auth/oauth/callback/:realm/v1/:provider': withDuty(
    'body{ token showVerifyDOB errorCode errorMessage maskedEmail firstName lastName email provider userType birthYear nationality gender }',
    'A provider’s code is valid only in the sign-in for which the provider’s page was opened.',
  ),
  'POST /api/auth/realms/:realm/v1/registration': withDuty(
    'body',
    'The id of an account is random, and answers to other users never contain it: the data that a sign-out leaves in a browser is encrypted with this id. An unconfirmed e-mail address leads to no account, and an e-mail to it lets nobody sign in. If a registration is sent again after a lost answer, the service answers with a session, or with the `errorCode` AUTH-USR-0047, after which the app asks for the password. Otherwise new users have to start again.',
  ),
  'GET /api/user-common-service/v1/countries': 'body[]{ countryId countryCode alphaCode2 flagPath en ar }',
  'GET /lists/v2/nationalities': 'body[]{ alphaCode2 flagPath en ar }',
  'GET /lists/v2/countries': 'data[]{ countryId countryName active }',
  'GET /lists/v2/states': 'data[]{ stateCode stateName }',
  'GET /lists/v2/cities': 'data[]{ cityId cityName active }',
  'GET /static/cities.json': '[]{ cityId en ar }',
} satisfies AnswerFields;

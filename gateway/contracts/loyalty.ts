/*
 * Describes the requests to the loyalty and referral services in two tables of strings, both keyed
 * by HTTP method and path. One table names the fields that a request contains, the other the
 * fields of its answer, in a small notation with braces for nested fields and `[]` for lists. The
 * first takes its type from the second, so a key that changes in one has to change in the other.
 */
import { withDuty, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

/**
 * `answerFields` is used here only as a type, so this table can stand above it. The questions and
 * the two referral GETs with `:userId` have an answer but no entry here, so an absent key is
 * normal.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/loyalty-service/v1/secure/eligibility': 'mobile userId',
  'GET /api/loyalty-service/v1/customer': 'patientId',
  'POST /api/loyalty-service/v1/customer/link': 'patientId',
  'GET /api/loyalty-service/v1/coupons': 'patientId',
  'GET /api/loyalty-service/v2/customer': 'userId mobile checkUserEligibility',
  'POST /api/loyalty-service/v1/secure/answers': 'userId mobile questionAnswers[]{ question answers }',
  'POST /api/loyalty-service/v1/support-tickets':
    'templateType hisSystemName? description? hisSystemId? userType userId subject',
  'POST /surveys/referral-service/v1/referral/referrer/code': 'userId mobile email?',
  'POST /surveys/referral-service/v1/referral/referred': 'userId email? mobile referralCode',
};

/**
 * Shared by the two referral answers that add `limitReached`. It tells what happens as long as an
 * answer lacks this field.
 */
const usedUpCode = 'Users continue to share a code that has already reached its maximum number of friends.';

/**
 * Shared by the customer and the coupons. The linking request has its own text, because there the
 * result is in the body: a `statusCode` of 409 comes with the HTTP status 200.
 */
const notLinkedYet =
  'The HTTP status is 200 even if the patient’s account isn’t linked to the programme. Otherwise the app shows an error in place of the button that links the account.';

/**
 * `satisfies` checks the entries but keeps their exact keys, from which the type of
 * `requiredFields` is made. An annotation would leave only the general type.
 */
export const answerFields = {
  'GET /api/loyalty-service/v1/secure/eligibility': 'body',
  'GET /api/loyalty-service/v1/customer': withDuty('availablePoints amount currency data', notLinkedYet),
  'POST /api/loyalty-service/v1/customer/link': withDuty(
    'statusCode data',
    'The HTTP status is 200 even if the programme knows the patient by another e-mail address: `statusCode` is then 409, or 6000 if the request contains a wrong address. Otherwise the app doesn’t ask for the right one.',
  ),
  'GET /api/loyalty-service/v1/coupons': withDuty('statusCode data', notLinkedYet),
  'GET /api/loyalty-service/v2/customer':
    'body{ userEligibility secureRewardsResponse{ bannerImageNative extraPointBanner onboarded defaultTitle templates message } }',
  'GET /api/loyalty-service/v1/secure/questions':
    'body{ bannerImage data[]{ question message type options validationText } }',
  'POST /api/loyalty-service/v1/secure/answers': 'success',
  'POST /api/loyalty-service/v1/support-tickets': '',
  'GET /surveys/referral-service/v1/referral/referrer/info/:userId': withAddedFields(
    'body{ referralCode referrerAmount totalEarn successfulReferral userData }',
    'body{ limitReached }',
    usedUpCode,
  ),
  'GET /surveys/referral-service/v1/referral/:userId': withAddedFields(
    'body{ referralCode referrerAmount referredAmount }',
    'body{ limitReached }',
    usedUpCode,
  ),
  'POST /surveys/referral-service/v1/referral/referrer/code': 'body{ referralCode }',
  'POST /surveys/referral-service/v1/referral/referred': '',
} satisfies AnswerFields;

/*
 * Builds the same two tables as the other contracts, but from a plain list of requests: each gets
 * an empty string as its answer, and none has required fields. A new request therefore needs only
 * one more line in the list.
 */
import type { AnswerFields } from './answerFilter.ts';

/** Requests that only pages outside this repository send. The services accept them, and promise no fields. */
const requests = [
  'POST /api/auth/realms/:realm/v1/verifyEmail',
  'POST /api/auth/realms/:realm/v1/resendTemporaryEmailPassword',
  'POST /api/auth/realms/:realm/v1/updateEmail',
  'POST /api/auth/realms/:realm/v1/verifyUaePass',
  'POST /api/auth/realms/:realm/v1/notYouRegistration',
  'GET /api/login-integration-service/uaepass/fetchRedirectUrl',
  'GET /api/login-integration-service/uaepass/fetchRedirectConfig',
  'GET /api/login-integration-service/uaepass/fetchLogoutRedirectUrl',
  'POST /api/login-integration-service/uaepass/upsertUserData',
  'POST /api/login-integration-service/uaepass/login',
  'POST /api/user-common-service/Keycloak/createBiomatric',
  'DELETE /api/user-common-service/Keycloak/deleteBiomatric',
  'GET /api/user-common-service/v1/email',
  'POST /pellio/identity-service/v1/guests',
  'PUT /pellio/identity-service/v1/users/:id',

  'GET /content/pages/token',
  'GET /api/cms/v1/onboarding',
  'GET /api/cms/v1/banners/home',
  'GET /api/cms/v1/banners/home-middle',
  'GET /api/cms/v1/banners/home-bottom',
  'GET /api/cms/v1/banners/quick-booking',
  'GET /api/cms/v1/banners/web/:id',

  'GET /api/user-common-service/rxpreorder',
  'GET /api/consultation-service/Questionnaire',
  'GET /api/consultation-service/QuestionnaireResponse',
  'POST /api/consultation-service/QuestionnaireResponse',
  'POST /api/consultation-service/v1/shadow-appointments',
  'POST /api/notification-service/v1/lab-reports',
  'POST /instore/v1/submit',
] as const;

/**
 * The request 'GET /content/pages/token' becomes a key of the same name with the value ''. A
 * request that is listed twice still gives one key. An annotation is enough here, because no other
 * type is made from the exact keys.
 */
export const answerFields: AnswerFields = Object.fromEntries(requests.map(request => [request, '']));
/**
 * Stays empty as long as no request in the list has a field to name.
 */
export const requiredFields = {};

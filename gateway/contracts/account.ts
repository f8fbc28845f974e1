/*
 * Lists what requests about the account page, notifications, language and related services must
 * contain, and which fields their answers keep. `gateway/contracts.ts` merges both tables with
 * those of the other features and finds a row by method and path, so a key has to match the route
 * without its market and id patterns.
 */
import { withDuty, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

/**
 * A question mark lets a field be empty, but it still has to be sent: `pnsHandle` may be blank,
 * `deviceId` may not. A bar separates alternatives, so a language or a country alone is enough.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /content/pages/NATIVE_ACCOUNT_PAGE/details': 'channel',
  'GET /api/notification-service/v1/settings/:id': 'userType',
  'POST /api/notification-service/v1/settings/:id': 'userType isInApp isEmail isSMS',
  'POST /api/notification-service/v1/push-tokens':
    'userId userType deviceId pnsHandle? deviceType mobileNumber?',
  'POST /api/notification-service/v1/user-data':
    'isNotificationsAllowed platform deviceId userId mobileNumber',
  'POST /api/record-service/v1/prescription-orders': 'templateType description subject',
  'PUT /api/identity-service/v1/locale/:id': 'languageCode | countryCode',
};

/** The fields of a component of the account page, and of the components inside it. */
const component =
  'componentType componentKey isLoginRequired requiredInTavrin isRenderAlways title subTitle text textColor txtColor backgroundColor image imageStyle enableBadge badgeUrl showNewBadge showRightIcon showBottomSeparator infoIcon button{ action } componentAutomationID imageAutomationID textAutomationID titleAutomationID subTitleAutomationID rightImageAutomationID infoIconAutomationID';

/**
 * `satisfies` checks the rows but keeps their exact keys in the type, which `requiredFields`
 * builds on. The page's components are listed for two levels only.
 */
export const answerFields = {
  'GET /content/pages/NATIVE_ACCOUNT_PAGE/details': withDuty(
    `data{ template[]{ ${component} components[]{ ${component} } banners } }`,
    'The actions have the names in `destinations.ts`. The app leaves out all others.',
  ),
  'GET /api/notification-service/v1/settings/:id': 'status data{ isInApp isEmail isSMS }',
  'POST /api/notification-service/v1/settings/:id': 'status data{ isInApp isEmail isSMS }',
  'POST /api/notification-service/v1/push-tokens': 'status',
  'POST /api/notification-service/v1/user-data': 'status',
  'PUT /api/identity-service/v1/locale/:id': 'status',
  'POST /api/user-common-service/v1/login-timestamp': 'status',
  'POST /api/user-common-service/v1/support-tickets/delete-account': '',
  'POST /api/record-service/v1/prescription-orders': 'status',
} satisfies AnswerFields;

/*
 * Describes the requests for notifications, the health profile, records and lab reports in two
 * tables, one for what a request has to contain and one for what its answer keeps. Notifications
 * and readings have the same form in several answers, so their texts stand between the tables and
 * are inserted when the module loads. The filter drops fields but converts and sorts nothing, so
 * the units, the order and the number formats in the duties are entirely up to the services.
 */
import { withDuty, fileLinks, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { appLinks, medicines } from './sharedFields.ts';

/**
 * Every request to `/api/notification-service/v1/notifications` has these two fields. Deleting
 * also needs `allProfile`, while `POST` has one form with it and one without.
 */
const patient = 'userId userType';

/**
 * Records can be asked for in two ways: by the `appointmentId` of a visit, or in pages, with
 * `requiredMonths`, `pageSize`, `pageNumber` and `serviceType`. `records/:patientId/count` has no
 * entry of its own: `offset` and `count` are listed for `:kind`.
 */
export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/notification-service/v1/notifications': patient,
  'POST /api/notification-service/v1/notifications': `${patient} allProfile | ${patient}`,
  'DELETE /api/notification-service/v1/notifications': `${patient} allProfile`,
  'POST /api/notification-service/v1/produce': 'resourceId resourceType eventType',

  'GET /health-profile/v1/profile/first-access': 'userId',
  'GET /health-profile/v2/profile/onboarding': 'userId',
  'GET /health-profile/v1/profile/all': 'userId',
  'POST /health-profile/v2/profile/entries': 'userId',
  'DELETE /health-profile/v1/profile/entries': 'userId',
  'POST /health-profile/v1/profile/update/view-config': 'userId viewConfig',
  'GET /health-profile/v2/profile/sync/timestamp': 'userId',
  'PUT /health-profile/v2/profile/sync/reset': 'userId timestampType',

  'GET /api/record-service/v1/record-details': '_query encounterId',
  'GET /api/record-service/v1/records':
    'patientId appointmentId | patientId requiredMonths pageSize pageNumber serviceType',
  'GET /api/appointment-service-rest/records/:patientId/:kind': 'offset count',
  'POST /api/record-service/v1/guest-lab-results': 'd',
};

/**
 * `additionalData` is cut down to three fields, but `custom` has no braces and passes whole, so
 * whatever a service puts into it reaches the app.
 */
const notification =
  'id message timePassedOrDate createdAt isRead additionalData{ serviceType notificationTitle imageUrl } custom';
/**
 * `*[]` applies to every field of `glucoseLevel` and `lipidProfile`, whatever its name. From `{
 * fasting: [{ value: 95, note: 'x' }], unit: 'mg/dL' }`, the filter keeps `fasting` with `value:
 * 95`. `note` isn't listed and `unit` isn't a list, so both lose their values. `bodyMeasurement`
 * and `bloodPressure` are lists themselves and need no star.
 */
const readings =
  'glucoseLevel{ *[]{ value timestamp syncStatus status } } lipidProfile{ *[]{ value timestamp syncStatus status } } bodyMeasurement[]{ height weight bmi status timestamp syncStatus } bloodPressure[]{ systolic diastolic status timestamp syncStatus }';

/**
 * Two rows fit the path `records/:patientId/count`, and they can't stand in for each other: the
 * one for `:kind` keeps only `records`, so `newRecordAvailable` would be lost. The onboarding
 * answer lists its fields without `readings`, and keeps `glucoseLevel` and `lipidProfile` whole. A
 * name without braces, such as `body` for the first access or `entry` for the details of a record,
 * lets through everything in it, including fields that a service adds later.
 */
export const answerFields = {
  'GET /health-profile/cms/onboarding': 'body{ data[]{ name title description values key url ctaText } }',
  'GET /health-profile/v1/profile/first-access': 'body',
  // We chose ourselves to add `skinAnalysis` here.
  'GET /health-profile/v2/profile/onboarding': withDuty(
    'body{ skinAnalysis historicalSyncStatus historicalSyncTimestamp age blood{ bloodGroup rhesusFactor } riskFactors otherRiskFactors pastSurgeries noRisk foodAllergies medicationAllergies otherAllergies noAllergy glucoseLevel lipidProfile bodyMeasurement[]{ height weight bmi status timestamp syncStatus } bloodPressure[]{ systolic diastolic status timestamp syncStatus } }',
    '`bodyMeasurement` and `bloodPressure` end with the latest reading, unlike in `GET /health-profile/v1/profile/all`. Otherwise the health profile shows the oldest reading as the current one.',
  ),
  'GET /health-profile/v1/profile/all': withDuty(
    `body{ historicalSyncStatus historicalSyncTimestamp reminder ${readings} }`,
    'The service converts blood sugar and blood fats to mg/dL, HbA1c to per cent, heights to centimetres and weights to kilograms, and puts the latest reading first. Otherwise the app shows wrong values and levels.',
  ),
  'GET /health-profile/v1/profile/summary/:userId': 'body[]{ item data }',
  'GET /health-profile/v2/profile/feed/:userId':
    'body{ config{ minCards title viewAll } data{ cards[]{ kind type title value status unit color timestamp iconUrl iconTopUrl overlayIconUrl syncStatus } } }',
  'GET /health-profile/v2/profile/onboarding/sync/:userId': 'body{ bodyMeasurement[]{ height weight } }',
  'POST /health-profile/v2/profile/entries': `body{ blood riskFactors otherRiskFactors pastSurgeries noRisk foodAllergies medicationAllergies otherAllergies noAllergy ${readings} }`,
  'DELETE /health-profile/v1/profile/entries': `body{ ${readings} }`,
  'GET /health-profile/v1/profile/view-config/:userId': 'body{ viewConfig }',
  'POST /health-profile/v1/profile/update/view-config': 'body{ viewConfig }',
  'PUT /health-profile/v1/skin-summary': '',
  'GET /api/notification-service/v1/notifications': withDuty(
    `data[]{ ${notification} }`,
    `\`isRead\` is a number, 0 or 1. Otherwise no notification is marked as new. ${appLinks}`,
  ),
  'POST /api/notification-service/v1/notifications': `data[]{ ${notification} }`,
  'DELETE /api/notification-service/v1/notifications': '',
  'POST /api/notification-service/v1/produce': '',
  'GET /health-profile/v2/profile/sync/timestamp': 'body',
  'PUT /health-profile/v2/profile/sync/reset': '',
  'GET /api/record-service/v1/record-details': withDuty('entry', `${fileLinks} ${medicines}`),
  'GET /api/record-service/v1/records': 'resourceType entry[]{ resource }',
  'GET /api/appointment-service-rest/records/:patientId/count':
    'newRecordAvailable count[]{ patientId lab prescription radiology }',
  'PUT /api/appointment-service-rest/:patientId/newRecordStatus': 'status',
  'GET /api/appointment-service-rest/records/:patientId/:kind':
    'records[]{ id viewed date recordType labTests meds nonMeds totalLabRecords completedLabRecords isCDP doctorDetails{ doctorName doctorId specialization doctorImage } serviceType location facilityType appointmentId chips }',
  'PUT /api/appointment-service-rest/:patientId/records/:id/report/viewed': 'status',
  'GET /api/appointment-service-rest/:patientId/lab-reports/summary':
    'body[]{ patientId appointments[]{ encounterId appointmentId doctorId speciality doctorName labResults{ userRecordId summary{ availableLabRecordsCount totalLabRecordsCount isLabReportsViewed } } } }',
  'PUT /api/appointment-service-rest/:patientId/lab-reports/:id': '',
  'GET /api/record-service/v1/patients/:patientId/sync-status': 'body{ status }',
  'POST /api/record-service/v1/patients/:patientId/sync': 'status',
  'POST /api/record-service/v1/guest-lab-results': withDuty(
    'body{ labUrl reportName existingUser labOrderDate userInitials profileUrl fullName }',
    fileLinks,
  ),
} satisfies AnswerFields;

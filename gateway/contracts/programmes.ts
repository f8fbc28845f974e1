import type { AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

export const requiredFields: RequiredFields<typeof answerFields> = {
  'PUT /api/consultation-service/v1/status/:cartId':
    'x-user-qmxid intents[]{ sku isPrescribed } isPrescribed consultationType consultationStatus appointment?',
};

export const answerFields = {
  'GET /api/appointment-service-rest/:userId/checkCdmAppointmentEligibility':
    'bookAppointmentEligibility newCdmPatient diagnoses cdmHomeScreenText',
  'GET /api/appointment-service-rest/:userId/cdmServices':
    'services[]{ title description imageLink } programValidityText bookAppointmentEligibility nextPossibleAppointmentDate nextPossibleAppointmentDays supportNumber header{ title1 title2 des }',
  'GET /api/appointment-service-rest/:userId/cdmAppointmentDetails':
    'body{ progressPercentage displayHealthFeed appointments[]{ appointmentQmxId doctorName doctorImageMobile speciality prescriptionId } }',
  'GET /api/consultation-service/v1/shadow-appointments/:id':
    'body{ patientName startTime isPrescritptionAllowed }',
  'PUT /api/consultation-service/v1/status/:cartId': '',
} satisfies AnswerFields;

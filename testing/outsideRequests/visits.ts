/*
 * Builds the list of request examples for doctors, clinics, appointments, consultations, documents
 * and notifications. Each data module goes through `createExamples` with the parameters of its
 * requests, and the results are spread into one array. Most entries share one patient, one of this
 * patient's appointments and one position, so the requests describe a consistent situation. The
 * parameters are computed while the module loads, including the current times.
 */
import { toExtensions } from '@/base/helpers/fhir';
import { appointments } from '@/features/appointments/data/appointments';
import { consultations } from '@/features/appointments/data/consultations';
import { documents } from '@/features/appointments/documents/data/documents';
import { clinics } from '@/features/doctors/data/clinics';
import { doctors } from '@/features/doctors/data/doctors';
import { search } from '@/features/doctors/data/search';
import { notifications } from '@/features/health/data/notifications';
import { records } from '@/features/health/data/records';
import { insurance } from '@/features/payment/data/insurance';
import { weight } from '@/features/programmes/data/weight';
import { appointments as booked } from '../../gateway/seed/appointments';
import { createExamples } from './examples';

/**
 * Kept as numbers. Most doctor requests take the two fields directly, `getDoctorListSpeciality`
 * takes the whole object under `params`, and the booking needs them as text.
 */
const position = { lat: 25.2, long: 55.27 };
const patientId = '9715010000000';
/** An appointment of this patient. */
const appointmentId = '400005';

/** The data of an existing appointment. Booking it again returns the same appointment. */
function getSameBooking() {
  // The seed is built anew with the present time, and only this one appointment is taken from it.
  // If the seed no longer contains the id, reading `visit.extension` below throws as soon as this
  // module is loaded.
  const visit = booked(Date.now())[appointmentId]!;
  const modeFields = { visitParticulars: 'Teleconsultation', appointmentCategory: 'regularBooking' };
  // Turns the coordinates into text, for example 25.2 into '25.2', before they become extensions
  // next to the other text fields.
  const positionFields = { lat: `${position.lat}`, long: `${position.long}` };
  // The order matters: the fields after `...visit` replace those of the seed. The extensions are
  // joined in a new array, so the appointment keeps the ones it had and the additional fields
  // follow them.
  return {
    ...visit,
    comment: 'New appointment',
    serviceCategory: [{ text: 'Consultation' }],
    extension: [...visit.extension!, ...toExtensions({ ...modeFields, ...positionFields })],
  };
}

/**
 * `getSameBooking()` is called here and not passed as a function, so its data is fixed at load
 * time. The date of the uploaded document is fixed in the same way.
 */
export const visits = [
  ...createExamples(doctors, {
    getDoctorDetails: { params: { doctorId: '1001' } },
    getSpecialityDoctorList: { params: { speciality: 'Cardiology', ...position } },
    getFacilityDoctorList: { params: { facility: 'Pellio Clinic', ...position } },
    getDoctorListSpeciality: { params: { speciality: 'Cardiology', params: position } },
    getPastDoctorsList: { params: { patientId, ...position } },
  }),
  ...createExamples(clinics, { getClinicDetails: { params: { id: '101', ...position } } }),
  ...createExamples(search, { getSearchAutoSuggestion: { params: 'heart' } }),
  ...createExamples(appointments, { quickBookingWithDoctor: { params: getSameBooking() } }),
  ...createExamples(consultations, {
    getQuestions: {},
    postAnswers: { params: { appointmentId, answers: ['No'] } },
    getQuestionsAns: { params: { appointmentId } },
    sendCallEndDuration: {
      params: {
        resourceType: 'Appointment',
        id: appointmentId,
        status: 'booked',
        extension: [{ url: 'callDuration', valueString: '600' }],
      },
    },
    callAppointmentStatus: { params: { appointmentId } },
  }),
  ...createExamples(documents, {
    uploadDocument: {
      params: {
        resourceType: 'DocumentReference',
        status: 'current',
        subject: { reference: patientId, type: 'Patient' },
        type: { coding: [{ display: 'waiting room' }] },
        date: new Date().toISOString(),
        content: [{ attachment: { data: 'JVBERi0=', title: 'report.pdf' } }],
        extension: toExtensions({ appointmentId, fileType: 'pdf' }),
      },
    },
  }),
  // This doctor belongs to no clinic.
  ...createExamples(insurance, {
    getFacilityInsuranceMapping: {
      params: { userId: patientId, consultationType: 'online', doctorId: '1001' },
    },
  }),
  ...createExamples(weight, { postShadowAppointmentDetails: { params: { appointmentId } } }),
  ...createExamples(records, { orderPrescriptionTicketNotification: { params: { userId: patientId } } }),
  ...createExamples(notifications, { sendLabReportNotification: { params: { userId: patientId } } }),
];

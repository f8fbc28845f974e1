import { appointments as booked } from '../../gateway/seed/appointments';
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
import { examplesOf } from './examples';

const here = { lat: 25.2, long: 55.27 };
const patientId = '9715010000000';
/** A visit of this patient. */
const appointmentId = '400005';

/** Booked again, which gives the same visit. */
function bookedAgain() {
  const visit = booked(Date.now())[appointmentId]!;
  const how = { visitParticulars: 'Teleconsultation', appointmentCategory: 'regularBooking' };
  const where = { lat: `${here.lat}`, long: `${here.long}` };
  return {
    ...visit,
    comment: 'New appointment',
    serviceCategory: [{ text: 'Consultation' }],
    extension: [...visit.extension!, ...toExtensions({ ...how, ...where })],
  };
}

export const visits = [
  ...examplesOf(doctors, {
    getDoctorDetails: { params: { doctorId: '1001' } },
    getSpecialityDoctorList: { params: { speciality: 'Cardiology', ...here } },
    getFacilityDoctorList: { params: { facility: 'Pellio Clinic', ...here } },
    getDoctorListSpeciality: { params: { speciality: 'Cardiology', params: here } },
    getPastDoctorsList: { params: { patientId, ...here } },
  }),
  ...examplesOf(clinics, { getClinicDetails: { params: { id: '101', ...here } } }),
  ...examplesOf(search, { getSearchAutoSuggestion: { params: 'heart' } }),
  ...examplesOf(appointments, { quickBookingWithDoctor: { params: bookedAgain() } }),
  ...examplesOf(consultations, {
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
  ...examplesOf(documents, {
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
  // A doctor who belongs to no clinic.
  ...examplesOf(insurance, {
    getFacilityInsuranceMapping: {
      params: { userId: patientId, consultationType: 'online', doctorId: '1001' },
    },
  }),
  ...examplesOf(weight, { postShadowAppointmentDetails: { params: { appointmentId } } }),
  ...examplesOf(records, { orderPrescriptionTicketNotification: { params: { userId: patientId } } }),
  ...examplesOf(notifications, { sendLabReportNotification: { params: { userId: patientId } } }),
];

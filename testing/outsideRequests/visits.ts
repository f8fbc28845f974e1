import { clinics } from '@/features/doctors/data/clinics';
import { doctors } from '@/features/doctors/data/doctors';
import { examplesOf } from './examples';

const here = { lat: 25.2, long: 55.27 };

export const visits = [
  ...examplesOf(doctors, {
    getDoctorDetails: { params: { doctorId: '1001' } },
    getSpecialityDoctorList: { params: { speciality: 'Cardiology', ...here } },
    getFacilityDoctorList: { params: { facility: 'Pellio Clinic', ...here } },
    getDoctorListSpeciality: { params: { speciality: 'Cardiology', params: here } },
    getPastDoctorsList: { params: { patientId: '9715010000000', ...here } },
  }),
  ...examplesOf(clinics, { getClinicDetails: { params: { id: '101', ...here } } }),
];

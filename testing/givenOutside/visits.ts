import type { GivenOutside } from './case';

export const visits: readonly GivenOutside[] = [
  {
    route: 'QuickBookingDoctorList',
    given: () => ({
      request: {
        patientId: '9715010000001',
        specialityName: 'General%20Medicine',
        appointmentMode: 'Video Consultation',
      },
    }),
    // The patient is a child.
    seen: ['General Medicine', /^General medicine is for patients aged 13 and over/, 'Video'],
  },
];

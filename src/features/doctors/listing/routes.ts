import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ForPatient } from '@/base/navigation/routes';
import type { SpecialityItem } from '../data/types';
import type { DoctorListingParams } from './logic/doctorQuery';

declare module '@/base/navigation/routes' {
  interface Routes {
    DoctorListing: DoctorListingParams & ForPatient;
    NewDoctorListing: DoctorListingParams & ForPatient;
    AllSpeciality:
      | {
          referrerPage?: string;
          mode?: DoctorListingParams['mode'];
          /** Called with the selected speciality, instead of opening the list of its doctors. */
          onChoose?: (speciality: SpecialityItem) => void;
        }
      | undefined;
    /** The same screen, by the name that links and other screens use. */
    Specialities: { referrerPage?: string; mode?: DoctorListingParams['mode'] } | undefined;
  }
}

export const listingRoutes: readonly ScreenEntry[] = [
  {
    name: 'DoctorListing',
    initialParams: { profileId: undefined },
    getContentId: ({ title, symptom, selectedSpeciality, facilityid, mode }) =>
      [title, symptom, selectedSpeciality, facilityid, mode].join(),
    screen: async () => (await import('./screens/DoctorListing')).DoctorListing,
  },
  {
    name: 'NewDoctorListing',
    initialParams: { profileId: undefined },
    screen: async () => (await import('./screens/DoctorListing')).NewDoctorListing,
  },
  {
    name: 'AllSpeciality',
    screen: async () => (await import('./screens/AllSpeciality')).AllSpeciality,
  },
  {
    name: 'Specialities',
    screen: async () => (await import('./screens/AllSpeciality')).AllSpeciality,
  },
];

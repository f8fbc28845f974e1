/*
 * Maps each kind of find to its picture, report category and screen, and opens that screen.
 * `navigateToRespectiveScreen` looks up the row by `type`, stores the recent-search flag in
 * `UserManager`, and only then opens the route with the parameters that the row builds.
 */
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import type { Picture } from '@/base/pictures/picture';
import { SearchImages } from '@/base/pictures/searchImages';
import { store } from '@/base/store/handle';
import { nextBookingPatientId } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';

/** What a search can find. */
export type FoundKind = 'speciality' | 'practitioner' | 'package' | 'facility';

interface Found {
  type: FoundKind;
  id: string;
  name: string;
}

interface Row {
  picture: Picture;
  /** As reports call it. */
  category: string;
  route: RouteName;
  /**
   * A function, so that the parameters are built at the moment of opening and not when the table
   * is created.
   */
  params: (found: Found) => object;
}

const previousScreen = GA_EVENT_SCREEN_NAMES.TELE_CONSULT_SEARCH_PAGE;

export const foundKinds: Record<FoundKind, Row> = {
  speciality: {
    picture: SearchImages.SPECIALITY,
    category: 'speciality',
    route: 'DoctorListing',
    params: ({ name }) => ({ title: name, from: 'search', isFromSpeciality: true }),
  },
  practitioner: {
    picture: SearchImages.DOCTOR,
    category: 'doctor',
    route: 'DoctorBookAppointment',
    // Reads the store on each call, so the profile matches the patient who is current when the
    // booking page opens.
    params: ({ id }) => ({ id, profileId: nextBookingPatientId(store.getState()), previousScreen }),
  },
  package: {
    picture: SearchImages.PACKAGE,
    category: '',
    route: 'PackageDetails',
    params: ({ id }) => ({ packageId: id, previousScreen }),
  },
  facility: {
    picture: SearchImages.FACILITY,
    category: 'facility',
    route: 'ClinicDetails',
    params: ({ id }) => ({ id }),
  },
};

/** Opens what somebody has chosen among suggestions or results. */
export function navigateToRespectiveScreen(found: Found, isFromRecentSearch = false) {
  const { route, params } = foundKinds[found.type];
  // The clinic's page reports it.
  UserManager.getInstance().setIsFromRecentSearch(isFromRecentSearch);
  // The two flags come last and win over parameters of the same name. A facility with the id `7`
  // opens with `{ id: '7', isFromSearch: true, isFromRecentSearch: false }` by default.
  openRoute(route, { ...params(found), isFromSearch: true, isFromRecentSearch });
}

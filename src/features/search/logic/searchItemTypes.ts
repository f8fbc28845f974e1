/*
 * Holds what the search needs to know about each type of item, and opens the matching screen.
 * Suggestions take their fallback picture from the table, while `navigateToRespectiveScreen` uses
 * the route and parameters of an entry. It passes the recent-search flag in two ways, through the
 * shared `UserManager` and as a route parameter.
 */
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import type { Picture } from '@/base/pictures/picture';
import { SearchImages } from '@/base/pictures/searchImages';
import { nextBookingPatientId } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';

/** The types of items that a search can find. */
export type SearchItemType = 'speciality' | 'practitioner' | 'package' | 'facility';

interface SearchItem {
  type: SearchItemType;
  id: string;
  name: string;
}

interface SearchItemEntry {
  picture: Picture;
  /** The name in analytics events. */
  category: string;
  route: RouteName;
  params: (item: SearchItem) => object;
}

const previousScreen = GA_EVENT_SCREEN_NAMES.TELE_CONSULT_SEARCH_PAGE;

/**
 * The `Record` type makes the compiler demand an entry for every `SearchItemType`, so a new type
 * can't be added without its picture and route.
 */
export const searchItemTypes: Record<SearchItemType, SearchItemEntry> = {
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
    // The patient is looked up on each call, so a change of patient since the search still reaches
    // the booking page.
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

/** Opens a suggestion or a result that the user has selected. */
export function navigateToRespectiveScreen(item: SearchItem, isFromRecentSearch = false) {
  // The type must have an entry, as destructuring `undefined` throws. Callers with a plain string
  // from the service have to check it first.
  const { route, params } = searchItemTypes[item.type];
  // The clinic's page reports this value.
  UserManager.getInstance().setIsFromRecentSearch(isFromRecentSearch);
  // Spreading the entry's parameters first means that they can't override the two flags.
  openRoute(route, { ...params(item), isFromSearch: true, isFromRecentSearch });
}
